/*
 * Supplies the game's texts and switches its language. ChangeLanguage stores the choice, updates
 * LanguageManager and TextManager, rereads the text blocks that have a key, and last calls the
 * registered callbacks, which can then rebuild other texts in the new language.
 */
namespace Fieldora;

public sealed partial class _Global
{
    /// <summary>What stands in for a text that is empty.</summary>
    public const string EmptyText = "....";

    private static delChangeLanguage? onChangeLanguage;

    public delegate void delChangeLanguage();

    public static bool IsDuringChangeLanguage { get; private set; }

    public static string TextMsg(string key) => OrEmptyText(TextManager.Msg(key));

    public static string TextMsg(string key, params object?[] args) => OrEmptyText(TextManager.Msg(key, args));

    public static bool IsLanguageSupported(string? lang) => lang is "en" or "fr" or "it" or "de" or "es" or "pt-br" or "nl" or "tr";

    public static void RegisterOnChangeLanguageCB(delChangeLanguage cb)
    {
        // Removing first keeps a callback that registers twice from being called twice.
        onChangeLanguage -= cb;
        onChangeLanguage += cb;
    }

    public static void ChangeLanguage(string lang, bool forceUpdate = false)
    {
        Anal.Post(Anal.Event.Language_Change, "Lang", lang);
        if (!IsLanguageSupported(lang))
        {
            // The default must itself be supported, or this call would repeat without end.
            ChangeLanguage(DeviceLanguage.Default);
            return;
        }

        // Both the options and TextManager must already hold the language; if either differs, the
        // full change runs.
        if (!forceUpdate && lang == GameOptions.lang && lang == TextManager.GetLanguage())
        {
            return;
        }

        IsDuringChangeLanguage = true;
        GameOptions.lang = lang;
        LanguageManager.Instance.SetLanguage(lang, true);
        TextManager.SetLanguage(lang);
        StoreOptions();
        RereadKeyedTexts();
        onChangeLanguage?.Invoke();
        IsDuringChangeLanguage = false;
    }

    private static string OrEmptyText(string text) => text.Length > 0 ? text : EmptyText;

    private static void RereadKeyedTexts()
    {
        foreach (UITextBlock block in SceneObject.FindComponents<UITextBlock>(true))
        {
            if (string.IsNullOrEmpty(block.TextManagerMessage))
            {
                continue;
            }

            block.Initialise();
            // Only enabled blocks are toggled, so a language change does not switch on a disabled
            // one.
            if (block.Enabled)
            {
                block.Enabled = false;
                block.Enabled = true;
            }
        }
    }
}
