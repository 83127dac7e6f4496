namespace Fieldora;

/// <summary>One user's line in the social score list.</summary>
public sealed record KivoFacebookScoreEntry(string name, long id, int score);
