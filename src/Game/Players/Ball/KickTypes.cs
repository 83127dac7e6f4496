namespace Fieldora;

/// <summary>The ways a ball can be struck.</summary>
public enum KickTypes { None = -1, Pass, LongPass, Shoot, Clear, Volley, Scissor }
