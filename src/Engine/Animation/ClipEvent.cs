namespace Engine;

/// <summary>A method that a state calls on the animator's object each time it passes a normalised time.</summary>
public readonly record struct ClipEvent(float Time, string Method, string Text);
