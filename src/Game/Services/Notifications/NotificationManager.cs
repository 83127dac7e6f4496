namespace Fieldora;

/// <summary>Switches notifications on, and asks the player whether they are wanted.</summary>
public static class NotificationManager
{
    private const string Tag = "#<Notification># [NotificationManager] Permission Dialog : ";
    private const int DeclineButton = 1;
    private const int AcceptButton = 2;

    public static void EnableNotifications() => KivoNotificationManager.Instance.EnableScheduling(true);

    /// <summary>The callback is told whether there was an error, and the button: 1 for no, 2 for yes.</summary>
    public static void ShowAskPermissionNativeDialog(int dialogAskID, Action<bool, int>? del) => NativeDialog.MessageBox2(
        "AskNotifPerm",
        _Global.TextMsg("TXT_Notification_[Push Notifications Header]"),
        _Global.TextMsg("TXT_Notification_[Push Notifications Desc]"),
        NativeDialog.IconType.Alert,
        _Global.TextMsg("TXT_Notification_[No Thanks]"),
        _Global.TextMsg("TXT_Notification_[Yes Please]"),
        _ => Decline(del),
        _ => Accept(del));

    private static void Decline(Action<bool, int>? answered)
    {
        Log.Info(Tag + "Btn1 : No, Thanks");
        answered?.Invoke(false, DeclineButton);
    }

    private static void Accept(Action<bool, int>? answered)
    {
        Log.Info(Tag + "Btn2 : Yes, Please");
        Dlg box = _Global.GetDlg(Dlg.ID.Enabling_Notifications);

        // Registering ends within this frame, so a queued notice would show later with nothing left to close it.
        if (!box.IsActive)
        {
            box.Enqueue(Dlg.ID.Enabling_Notifications, Dlg.Type.Info, "", "TXT_Dlg_[PLEASE WAIT]", busy: true);
        }

        _Global.Instance.StartRoutine(_Global.RegisterNotificationFlow_Async(error =>
        {
            Log.Info(Tag + "RegisterNotificationFlow_Async : error=" + error);
            box.Hide(Dlg.ID.Enabling_Notifications);
            if (!error)
            {
                EnableNotifications();
            }

            answered?.Invoke(error, AcceptButton);
        }));
    }
}
