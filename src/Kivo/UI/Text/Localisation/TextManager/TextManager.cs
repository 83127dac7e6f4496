using System.Globalization;

namespace Kivo;

/// <summary>Holds every text the player reads, in every language, and answers look-ups in the selected one.</summary>
public sealed partial class TextManager : MonoSingletonAuto<TextManager>
{
    private const string English = "en";
    private const string KeyPrefix = "TXT_";

    private static readonly Dictionary<string, TokenDelegate> tokenDelegates = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, string> dicMsgKeyRemap = new(StringComparer.Ordinal);
    private static string selectedLanguageId = "";
    private static bool gameTextLoaded;

    /// <summary>Gives the text that stands in for a token in the message with the given key.</summary>
    public delegate string TokenDelegate(string token, string key);

    public static Dictionary<string, Dictionary<string, string>>? AllLocalisedMessages { get; private set; }

    /// <summary>The selected language's table; null when no language is set.</summary>
    public static Dictionary<string, string>? LocalisedMessages { get; set; }

    public static string GetLanguage() => selectedLanguageId;

    public static void SetLanguage(string languageId)
    {
        if (AllLocalisedMessages != null && AllLocalisedMessages.TryGetValue(languageId, out var table))
        {
            selectedLanguageId = languageId;
            LocalisedMessages = table;
        }
    }

    public static bool GetHasMessage(string msgKey) => LocalisedMessages?.ContainsKey(msgKey) ?? false;

    /// <summary>The text of a key, or the key itself when it has none, so a ready-made text passes through.</summary>
    public static string Msg(string msgKey)
    {
        if (LocalisedMessages == null)
        {
            return $"TextManager.Msg(\"{msgKey}\") : no language set!";
        }

        string key = dicMsgKeyRemap.GetValueOrDefault(msgKey, msgKey);
        if (LocalisedMessages.TryGetValue(key, out string? text))
        {
            return text;
        }

        if (gameTextLoaded && key.StartsWith(KeyPrefix, StringComparison.Ordinal))
        {
            Log.Missing("text", key);
        }

        return key;
    }

    public static string Msg(string msgKey, params ReadOnlySpan<object?> args)
    {
        string format = Msg(msgKey);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }
        catch (FormatException)
        {
            Log.Error($"The text of \"{msgKey}\" does not fit its {args.Length} argument(s): {format}");
            return format;
        }
    }

    public static string TokenisedMsg(string msgKey)
    {
        string text = Msg(msgKey);
        foreach (var (token, replacer) in tokenDelegates)
        {
            if (token.Length > 0 && text.Contains(token, StringComparison.Ordinal))
            {
                text = text.Replace(token, replacer(token, msgKey), StringComparison.Ordinal);
            }
        }

        return text;
    }

    public static void RegisterTokenDelegate(string token, TokenDelegate del) => tokenDelegates[token] = del;

    public static void RemoveTokenDelegate(string token, TokenDelegate? del) => tokenDelegates.Remove(token);

    /// <summary>Replaces the key substitutions by the given pairs: from, to, from, to and so on.</summary>
    public static void SetMsgKeyRemaps(string[]? keys)
    {
        if (keys == null)
        {
            return;
        }

        dicMsgKeyRemap.Clear();
        for (int i = 0; i + 1 < keys.Length; i += 2)
        {
            dicMsgKeyRemap[keys[i]] = keys[i + 1];
        }
    }

    protected override void OnSingletonCreated()
    {
        if (AllLocalisedMessages == null)
        {
            Init();
        }
    }

    protected override void OnStart() => LoadFromNamedResource();
}
