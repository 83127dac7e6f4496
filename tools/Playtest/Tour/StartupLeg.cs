namespace Fieldora.Playtest;

/// <summary>The logo, the title screen, the wipes, the message boxes and the offline stand-ins.</summary>
internal sealed class StartupLeg : ITourLeg
{
    public void Play(Driver game, Action<string> picture)
    {
        game.Wait(1.3f);
        picture("logo");
        game.WaitUntil(() => Intro.IsActive);
        game.Wait(1f);
        picture("intro");
        game.ReachMainMenu();

        ShowWipes(game, picture);
        ShowMessageBoxes(game, picture);
        ShowStandIns(game, picture);
    }

    private static void ShowWipes(Driver game, Action<string> picture)
    {
        // Steps through the enum by value, so it takes in whatever lies between these two, and a
        // type added outside them gets no picture.
        for (ScreenWiper.Type wipe = ScreenWiper.Type.Wipe01; wipe <= ScreenWiper.Type.Wipe01Goal; wipe++)
        {
            // The wipe stops by itself once the screen is covered, so that picture needs no exact
            // timing. PauseWipe(false) then lets it open again.
            ScreenWiper.StartWipe(wipe, pauseOnObscured: true);
            game.Wait(0.25f);
            picture($"{wipe}-closing".ToLowerInvariant());
            game.WaitUntil(() => ScreenWiper.IsPaused);
            picture($"{wipe}-covered".ToLowerInvariant());
            ScreenWiper.PauseWipe(false);
            game.WaitUntil(() => !ScreenWiper.IsWipeInProgress(true));
        }
    }

    private static void ShowMessageBoxes(Driver game, Action<string> picture)
    {
        void Show(string name, Dlg.ID id, Dlg.Type type, string title, string text)
        {
            // Of the boxes below, only the restoring one is of type Info and so shown as busy.
            _Global.GetDlg(id).Enqueue(id, type, title, text, busy: type == Dlg.Type.Info);
            game.Wait(0.5f);
            picture("box-" + name);
            _Global.GetDlg(id).Hide();
        }

        // Two boxes share these texts and differ in their buttons.
        const string NoCoins = "TXT_Dlg_[NOT ENOUGH COINS]";
        const string NoCoinsDetail = "TXT_Dlg_[NOT ENOUGH COINS DETAIL]";
        Show("log-in", Dlg.ID.Facebook_LoginFail, Dlg.Type.Okay, "TXT_Menu_[FACEBOOK SIGN IN CANCELLED]",
            "TXT_Menu_[FACEBOOK SIGN IN CANCELLED DESC]");
        Show("restore", Dlg.ID.Cloud_Restore, Dlg.Type.Cancel_Okay, "", "TXT_[CLOUD RESTORE LOAD]");
        Show("restoring", Dlg.ID.Cloud_Restoring, Dlg.Type.Info, "", "TXT_[CLOUD RESTORE RESTORING]");
        Show("special-buttons", Dlg.ID.TEST, Dlg.Type.MyTeam_GetCards_Cancel, NoCoins, NoCoinsDetail);
        Show("no-coins", Dlg.ID.Purchase_Sticker_NotEnoughCoins, Dlg.Type.Null_Null_NotNow, NoCoins, NoCoinsDetail);
    }

    private static void ShowStandIns(Driver game, Action<string> picture)
    {
        (string Name, Action Open)[] standIns =
        [
            ("advert", () => KivoAdManager.Instance.ShowVideoAd("")),
            ("leaderboards", GameOptions.ShowLeaderboardUI),
            ("log-in", () => KivoFacebookManager.Login(() => { })),
        ];
        foreach ((string name, Action open) in standIns)
        {
            open();
            game.Wait(0.5f);
            picture("offline-" + name);
            game.PressKey(Key.Escape);
        }
    }
}
