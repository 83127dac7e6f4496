/*
 * Builds the two full-screen alerts that follow a match, each as a tree of elements with one
 * timeline to move it. FinalScore and TournamentWon make their own layers, have Skippable stack
 * them between a dimming backdrop and a tap area, and then script their moves through Play, which
 * adds the fades of the hint. The times must fit together: the entries have to end before the
 * repeated stretch begins, and the outward moves start at an exit time taken from Hud.
 */
using static Fieldora.Scenes.Kit;
using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>The final score and the won tournament. Each holds on a backward jump until the HUD seeks to its way out.</summary>
public static class ResultAlerts
{
    /// <summary>
    /// The outward moves start at the exit time, and the timeline runs on for this long after it to
    /// give them room.
    /// </summary>
    private const float ExitSeconds = 0.35f;

    public static UIElement FinalScore()
    {
        const float exit = Hud.FinalScoreExitTime;
        UIElement[] lines = [TeamLine(0, out UIElement homeGoals), TeamLine(1, out UIElement awayGoals)];
        UIGrid board = Dialog(
            "Grid:Board", Title("TextBlock:Title", "TXT_HUD_[FINAL SCORE]", 1.34f), Stack("Stack:Teams", Gap, lines), width: 592);
        UIElement glow = Festive.StarGlow("Grid:Glow", 620, Palette.Sky.WithAlpha(0.8f));
        UIGrid alert = Skippable("HUD_TextPrompt_FinalScore", 0.55f, out UIElement backdrop, glow, board);
        // The last entry, the away goals, ends at 0.45 + 0.25 = 0.7 seconds. The stretch repeated
        // from 0.75 therefore shows a board at rest, and the jump back goes unseen.
        Play(alert, exit, script => script
            .FadeIn(backdrop, 0, 0.25f).PopIn(glow, 0, 0.4f).PopIn(board, 0, 0.3f)
            .PopIn(homeGoals, 0.3f, 0.25f).PopIn(awayGoals, 0.45f, 0.25f)
            .Repeat(0.75f, 0.2f)
            .FadeOut(backdrop, exit).PopOut(glow, exit).PopOut(board, exit));
        return alert;
    }

    public static UIElement TournamentWon()
    {
        const float exit = Hud.CongratsExitTime;
        const float settled = 0.9f;
        const float hold = 4;
        UIElement view = View3D("Viewport:Trophy", out Transform stage, Vector3.Up * 0.46f, 1.45f, 768)
            .Sized(560, 560).At(Anchor.Centre);
        // The cups go under the turntable, which the timeline spins, but the lettering goes under
        // the stage, so it stays put while they turn.
        Transform turntable = new SceneObject("Turntable", stage).Transform;
        Shapes.Show("TRO_Trophy_WorldA", turntable, Props.Trophy);
        Shapes.Show("TRO_Trophy_PremierA", turntable, Props.LeagueCup);
        Transform inscription = LetterSet.Spell(stage, "FIELDORA").Transform;
        (inscription.LocalPosition, inscription.LocalScale) = (new Vector3(0, 0.04f, -0.5f), new Vector3(0.4f));
        UIElement glow = Festive.StarGlow("Grid:Glow", 620, Palette.Gold);
        UIElement confetti = Festive.Fountain("Grid:Confetti").At(Anchor.Bottom | Anchor.CentreX);
        UIElement title = Prompts.Shadowed("Champions", 2.67f, Palette.Gold, "TXT_HUD_[CHAMPIONS]").At(Anchor.Top).Spaced(top: 110);
        UIElement won = Prompts.Shadowed("YouWon", 1.34f, Colour.White, "TXT_[YOU WON CUP]").At(Anchor.Bottom).Spaced(bottom: 160);
        UIGrid alert =
            Skippable("HUD_TextPrompt_CongratsWorldTrophy", 0.85f, out UIElement backdrop, glow, confetti, view, title, won);
        // The last entry ends at 0.6 + 0.3 = 0.9, which is the settled time. During the hold the
        // turntable makes one whole turn and the title four whole waves, so both end as they began
        // and the repeat shows no jump; keep these numbers whole.
        Play(alert, exit, script => script
            .FadeIn(backdrop, 0, 0.3f).PopIn(glow, 0.2f, 0.5f).PopIn(view, 0.1f, 0.6f)
            .SlideIn(title, new Vector2(0, -300), 0.2f, 0.6f, EaseType.BounceEaseOut).PopIn(won, 0.6f, 0.3f)
            .Spin(turntable, Vector3.Up * 360, settled, hold)
            .Wave(Track.Scale(title), Vector2.One, new Vector2(1.06f), cycles: 4, at: settled, seconds: hold)
            .Repeat(settled, hold)
            .FadeOut(backdrop, exit).FadeOut(confetti, exit)
            .PopOut(glow, exit).PopOut(view, exit).PopOut(title, exit).PopOut(won, exit));
        return alert;
    }

    private static void Play(UIGrid alert, float exit, Action<Stretch> moves)
    {
        // Skippable gives the grid this name, so the two must change together.
        UIGrid hint = alert.Part<UIGrid>("Grid:Hint");
        Timeline.Once(alert.SceneObject, exit + ExitSeconds, script => moves(script.FadeIn(hint, 0.4f, 0.3f).FadeOut(hint, exit)));
    }

    private static UIElement TeamLine(int side, out UIElement goals)
    {
        UIBorder flag = FramedFlag("Image:Flag", 84);
        flag.Part<UIImage>("Image:Flag").SceneObject.AddComponent<TeamFlag>().side = side;
        goals = Prompts.Shadowed($"Score{side + 1}", 2.67f, Palette.Gold, room: 96);
        UIElement name = Prompts.Shadowed($"{side + 1}", 1.34f, Colour.White, room: 304).At(Anchor.Left).Spaced(left: Gap);
        return Well($"Border:Team{side + 1}", Columns("Grid:Team", "auto * 96", flag, name, goals).Spaced(SmallGap, 0, 0, 0))
            .High(120);
    }

    private static UIGrid Skippable(string name, float dimming, out UIElement backdrop, params UIElement[] layers)
    {
        UIElement hint = Text("TextBlock:Hint", "TXT_HUD_[CLICK TO CONTINUE]", 1).At(Anchor.Bottom).Spaced(bottom: 72);
        // The pulse loops on the text itself while Play fades the grid around it, so the two
        // timelines drive different elements.
        Timeline.Loop(hint.SceneObject, 1.2f, script => script.Pulse(hint));
        backdrop = Scrim(alpha: dimming);
        return Layered(name, [backdrop, .. layers, Layered("Grid:Hint", hint), TapArea("Button:Skip")]);
    }
}
