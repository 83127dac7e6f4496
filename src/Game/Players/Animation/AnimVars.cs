namespace Fieldora;

/// <summary>The parameters of a footballer's animator.</summary>
public enum AnimVars { Speed, Blend0, Trigger0, Curve0 }
