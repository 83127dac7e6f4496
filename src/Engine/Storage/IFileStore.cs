namespace Engine;

/// <summary>A flat set of named text files.</summary>
internal interface IFileStore
{
    /// <summary>Null when there is no such file.</summary>
    string? Read(string name);

    bool Exists(string name);

    /// <summary>Returns only when the text would survive a power cut.</summary>
    void Write(string name, string text);

    /// <summary>Returns the file's new length.</summary>
    long Append(string name, string text);

    /// <summary>Replaces the target in one step.</summary>
    void Move(string from, string to);
}
