/*
 * Handles typing of the club's name, its short name and the footballers' names with the on-screen
 * keyboard. EditText opens the keyboard for one field, OnOSKDisplayText copies the typed text into
 * it, and FinishTextEdit checks the result and closes the keyboard. currentEditTextObject tells
 * them which text is being edited, so at most one edit is open at a time. The back button stays
 * disabled from the start of an edit to its end.
 */
namespace Fieldora;

public sealed partial class GameMenuCustomiseClub
{
    public enum EditTextObject
    {
        None,
        ClubName,
        ShortName,
        PlayerName,
    }

    private const int ShortNameLength = 3;
    private const int NameLength = 10;
    private const string BlankNameKey = @"TXT_Dlg_[YOU ENTERED A BLANK NAME! \n\n PLEASE TRY AGAIN!]";
    private const string TakenNameKey = @"TXT_Dlg_[THE NAME YOU ENTERED IS ALREADY TAKEN! \n\n PLEASE TRY ANOTHER.]";

    /// <summary>Closing the keyboard calls back into the check that closed it.</summary>
    private static bool finalising;

    public int currPlrIndex;

    private readonly XUITextOption optionClubName = new();
    private readonly XUITextOption optionShortName = new();
    /// <summary>
    /// None means that no edit is open, and FinishTextEdit then returns at once, so it can be
    /// called at any time.
    /// </summary>
    private EditTextObject currentEditTextObject;

    public void OnEditPlayerName(UIControl control) => EditText(EditTextObject.PlayerName, control, plrNames[currPlrIndex]);

    /// <summary>The club's record is stored as text with this separator between its fields.</summary>
    private static string WithoutSeparator(string text) =>
        text.Replace($"{Countries.CountryData.Separator}", "", StringComparison.Ordinal);

    /// <summary>
    /// The caller has to pass the name in upper case. Only the records before ClubIndex are
    /// compared, so the club never clashes with its own name.
    /// </summary>
    private static bool IsTaken(string name) =>
        Enumerable.Range(0, ClubIndex).Select(index => Countries.GetData(index))
            .Any(nation => name == nation.DisplayName.ToUpperInvariant() || name == nation.codeName.ToUpperInvariant());

    private void BindNameFields()
    {
        Countries.CountryData club = Countries.userCountryData;
        Bind(optionClubName, "Option:ClubName", EditTextObject.ClubName, club.DisplayName.ToUpperInvariant());
        Bind(optionShortName, "Option:ShortName", EditTextObject.ShortName, club.codeName);

        void Bind(XUITextOption field, string name, EditTextObject edits, string text)
        {
            field.Bind(Part<UIElement>(name).SceneObject, text);
            field.SetPressEditHandler(control => EditText(edits, control, field.GetText()));
        }
    }

    private void EditText(EditTextObject textObject, UIControl uiControl, string initialText)
    {
        // A second tap on the field being edited accepts the text and closes the keyboard, except
        // from "Button:Text", which leaves it open.
        if (currentEditTextObject == textObject && OSKHelper.Instance.IsActive)
        {
            if (uiControl.Name != "Button:Text")
            {
                FinishTextEdit(true);
            }

            return;
        }

        // An edit of another field is settled first. If its name is refused a notice opens, and
        // the dialog test below then stops the new edit.
        FinishTextEdit(true);
        if (_Global.IsAnyDlgActive)
        {
            return;
        }

        // Set before the keyboard opens, because the keyboard's callbacks look here for their
        // target.
        currentEditTextObject = textObject;
        int maxLength = textObject == EditTextObject.ShortName ? ShortNameLength : NameLength;
        OSKHelper.Instance.BeginEdit(initialText, initialText, true, false, maxLength, OnOSKDisplayText, OnOSKFinalise);
        buttonBack.Enable(false);
    }

    private void OnOSKDisplayText(string displayText)
    {
        XUITextOption? field = currentEditTextObject switch
        {
            EditTextObject.ClubName => optionClubName,
            EditTextObject.ShortName => optionShortName,
            _ => null,
        };
        field?.SetText(WithoutSeparator(displayText));
    }

    private void OnOSKFinalise(string finalText)
    {
        // Ends the edit when the keyboard closes by itself; during FinishTextEdit the flag stops a
        // second round.
        if (!finalising)
        {
            FinishTextEdit(true);
        }
    }

    private void FinishTextEdit(bool accept)
    {
        if (currentEditTextObject == EditTextObject.None)
        {
            return;
        }

        OSKHelper keyboard = OSKHelper.Instance;
        // When the edit is being cancelled the check is skipped, so no notice appears.
        accept = accept && CheckName(WithoutSeparator(keyboard.Text).ToUpperInvariant());
        // A refused or cancelled edit goes back to the cancel text, so an empty one is replaced
        // first.
        if (!accept && string.IsNullOrEmpty(keyboard.CancelText))
        {
            keyboard.CancelText = currentEditTextObject == EditTextObject.ShortName ? "ALL*" : "ALL-STARS";
        }

        finalising = true;
        keyboard.Finish(accept);
        finalising = false;
        // Cleared only after Finish, so that text callbacks made while closing still find their
        // field.
        currentEditTextObject = EditTextObject.None;
        buttonBack.Enable(true);
    }

    /// <summary>Tells the player why a name is refused.</summary>
    private bool CheckName(string name)
    {
        bool blank = string.IsNullOrWhiteSpace(name);
        // The blank test covers all three kinds of name: "   " is refused even for a footballer.
        // The test for taken names leaves footballers out, so one may share a name with a country.
        if (!blank && (currentEditTextObject == EditTextObject.PlayerName || !IsTaken(name)))
        {
            return true;
        }

        ShowNotice(blank ? Dlg.ID.CustomiseClub_BlankName : Dlg.ID.CustomiseClub_DupName, "TXT_Dlg_[INVALID NAME]",
            blank ? BlankNameKey : TakenNameKey);
        return false;
    }
}
