namespace Fieldora;

/// <summary>
/// The operating system's own user interface: alerts, a prompt, the web view, composers and the store's review page.
/// </summary>
public interface INativeFeatures
{
    /// <summary>Gives the caption of the button.</summary>
    event Action<string>? AlertButtonClicked;

    event Action? AlertCancelled;

    event Action<string>? PromptFinished;

    int AlertTheme { get; set; }

    bool IsSmsAvailable { get; }

    void ShowAlert(string title, string message, string positiveButton, string? negativeButton);

    void ShowAlertPrompt(string title, string message, string hint, string text, string positiveButton, string negativeButton);

    void ShowWebView(string link);

    void ShowSmsComposer(string message);

    void ShowEmailComposer(string recipient, string subject, string body, bool isHtml);

    void OpenReviewPage();
}
