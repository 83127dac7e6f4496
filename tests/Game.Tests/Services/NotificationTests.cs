/*
 * Schedules notifications through the manager and reads what reaches the local plugin when the app
 * is paused, then tests the answers to the permission prompt.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>Scheduling notifications and asking leave for them.</summary>
public sealed class NotificationTests
{
    private static KivoNotificationManager Manager => KivoNotificationManager.Instance;

    [Fact]
    public void TheTwoSoonestAreHandedOverWithTheTimeLeftAndReportedWhenDue() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        var plugin = (LocalNotifications)PlatformServices.Notifications;
        List<string?> received = [];
        Manager.AddNotificationListener(notification => received.Add(notification.ID));
        int Schedule(string id, double seconds) => Manager.ScheduleLocalNotification(id, seconds, "body", "", null, 0, true);

        Assert.Equal(-1, Schedule("past", 0));
        Assert.All([Schedule("second", 100.5), Schedule("first", 50.5), Schedule("dropped", 200)], number => Assert.True(number > 0));
        game.Wait(20f);
        App.SetPaused(true);
        // After 20 seconds, 50.5 leaves 30 whole seconds and 100.5 leaves 80. They come sorted by
        // time, not in the order scheduled; the later one carries the group summary, and the third
        // is not handed over.
        Assert.Equal([(30L, false), (80L, true)],
            plugin.Scheduled.Select(request => (request.SecondsFromNow, request.IsGroupSummary)));

        // A minute away is past the 30 seconds of the first but short of the 80 of the second, so
        // only one is reported.
        game.Host.StartTime += TimeSpan.FromSeconds(60);
        App.SetPaused(false);
        game.Step(3);
        Assert.Equal(["first"], received);
        Assert.Empty(plugin.Scheduled);
    });

    [Fact]
    public void ThePermissionPromptTakesADismissalForYes() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Manager.EnableScheduling(false);
        List<int> answers = [];

        NotificationManager.ShowAskPermissionNativeDialog(0, (_, button) => answers.Add(button));
        game.AnswerSystemDialog("No Thanks");
        // The same button arrives again after the prompt is answered, and must not add a second
        // answer to the list.
        NativeDialog.OnMessageBoxButton("No Thanks");
        Assert.False(Manager.SchedulingEnabled);

        NotificationManager.ShowAskPermissionNativeDialog(0, (_, button) => answers.Add(button));
        // Escape answers with button 2 rather than 1, and scheduling is switched on.
        game.PressKey(Key.Escape);
        Assert.Equal([1, 2], answers);
        Assert.True(Manager.SchedulingEnabled && !Session.Box.IsActive);
    });
}
