/*
 * Builds, once, the animation graph that the menu footballer plays. Build turns each motion into a
 * named clip through the local Add, which also sets the state's settling time and, if given an
 * event, raises it near the end; Idle and Reveal wrap Add for two families of states. State and
 * event names are plain strings, so code that plays a state or listens for its end has to use
 * exactly the same text.
 */
namespace Fieldora.Scenes;

/// <summary>The menu footballer's animator: breathing, idles, warm-ups, being picked up, levelling up and card reveals.</summary>
internal static class MenuAnimator
{
    private const string Breathing = "IdleSticker0";
    private const string EndEvent = "OnAnimEnd";
    /// <summary>
    /// A fraction of the clip, not seconds, as clips of only 0.5 seconds use it too: a reveal of
    /// 1.5 seconds raises its event after 1.455.
    /// </summary>
    private const float EndTime = 0.97f;
    private const float ShowSeconds = 1.5f;
    private const float SettleSeconds = 0.1f;

    public static AnimatorGraph Graph => field ??= Build();

    private static AnimatorGraph Build()
    {
        var graph = new AnimatorGraph { Name = "MenuFootballer" };
        Add(Breathing, Showing.Breathe, 2.2f, EndEvent);
        Idle(1, Showing.LookAround, 3);
        Idle(2, Showing.SayHello, 2);
        Idle(4, Showing.TapFoot, 2.8f);
        Idle(5, Showing.Yawn, 3);
        Idle(6, Showing.Limber, 2);

        Add("WarmUp_Ankle_Stretch", WarmUps.AnkleStretch, 2, EndEvent);
        Add("WarmUp_Butt_Kicks", WarmUps.ButtKicks, 0.55f, EndEvent);
        Add("WarmUp_High_Knee_Run", WarmUps.HighKnees, 0.5f, EndEvent);
        Add("WarmUp_Open_Chest", WarmUps.OpenChest, 1.1f, EndEvent);
        Add("WarmUp_Stretching", WarmUps.Stretching, 2, EndEvent);

        // The null leaves this state without an end event, so nothing announces that it is over,
        // unlike the drop that follows.
        Add("Select_Dangle", Showing.Dangle, 0.9f, null);
        Add("Select_Dangle_Drop", Showing.Drop, 0.5f, "OnDangleDropEnd");
        Add("Sticker_Level_Up", Showing.LevelUp, ShowSeconds, "OnStickerLevelUpEnd");

        Reveal("Common_01", Showing.Nod);
        Reveal("Uncommon_01", Showing.Salute);
        Reveal("Rare_01", Showing.Pump);
        Reveal("Rare_02", Showing.Swagger);
        Reveal("Epic_01", Showing.Flex);
        Reveal("Epic_02", Showing.StarJump);
        Reveal("Legendary_01", Showing.BackFlip);
        return graph;

        AnimatorState Add(string name, Motion motion, float seconds, string? endEvent)
        {
            AnimatorState state = graph.Add(name, motion.ToClip(name, seconds));
            state.SettleSeconds = SettleSeconds;
            return endEvent is null ? state : state.Raise(EndTime, endEvent);
        }

        // Each idle exits to the breathing state rather than to another idle.
        void Idle(int number, Motion motion, float seconds) =>
            Add($"IdleSticker{number}", motion, seconds, EndEvent).ExitTo(Breathing);

        void Reveal(string card, Motion motion) => Add($"Sticker_Reveal_{card}", motion, ShowSeconds, "OnStickerRevealEnd");
    }
}
