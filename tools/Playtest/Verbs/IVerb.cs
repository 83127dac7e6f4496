namespace Fieldora.Playtest;

/// <summary>One command of the tool. Every class that implements this is found at start.</summary>
internal interface IVerb
{
    /// <summary>The command's name, followed by all the options that it takes.</summary>
    string Usage { get; }

    /// <summary>Answers whether all went well.</summary>
    bool Run(Arguments arguments);
}
