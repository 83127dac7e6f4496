/*
 * Turns alert and prompt requests into SystemDialogs boxes and hands the player's choice back
 * through events. An alert's result passes through Answer, which raises either the clicked or the
 * cancelled event. Requests the desktop cannot serve end in a notice or a log line.
 */
namespace Fieldora;

/// <summary>Shows alerts and prompts inside the window, opens secure web pages in the browser and declines the rest.</summary>
public sealed class LocalNativeFeatures : StandIn, INativeFeatures
{
    public event Action<string>? AlertButtonClicked;

    public event Action? AlertCancelled;

    public event Action<string>? PromptFinished;

    public int AlertTheme { get; set; }

    public bool IsSmsAvailable => false;

    /// <summary>
    /// The negative button is listed first when there is one. Listeners receive the caption and no
    /// index, so two buttons with the same caption could not be told apart.
    /// </summary>
    public void ShowAlert(string title, string message, string positiveButton, string? negativeButton) => SystemDialogs.ShowMessage(
        title,
        message,
        negativeButton != null ? [negativeButton, positiveButton] : [positiveButton],
        caption => Answer(caption, AlertButtonClicked));

    public void ShowAlertPrompt(string title, string message, string hint, string text,
        string positiveButton, string negativeButton) =>
        SystemDialogs.ShowPrompt(
            title,
            message.Length > 0 ? message : Text("NOT SENT"),
            negativeButton,
            positiveButton,
            typed =>
            {
                // Null raises no event at all, while an empty text is still reported.
                if (typed != null)
                {
                    PromptFinished?.Invoke(typed);
                }
            },
            text);

    public void ShowWebView(string link)
    {
        bool isSecurePage = Uri.TryCreate(link, UriKind.Absolute, out Uri? page) && page.Scheme == Uri.UriSchemeHttps;
        // The checks run in this order because page is certain to be non-null only once
        // isSecurePage is true.
        if (Fails || !isSecurePage || !App.OpenUrl(page!.AbsoluteUri))
        {
            ShowNotAvailable();
        }
    }

    public void ShowSmsComposer(string message) => ShowNotAvailable();

    public void ShowEmailComposer(string recipient, string subject, string body, bool isHtml) => ShowNotAvailable();

    public void OpenReviewPage() => Log.Info("Offline: there is no review page to open.");

    private void Answer(string? caption, Action<string>? clicked)
    {
        if (caption != null)
        {
            clicked?.Invoke(caption);
        }
        else
        {
            AlertCancelled?.Invoke();
        }
    }
}
