/*
 * Runs the small command scripts that steer a celebration. Clip events, path segments, the watched
 * point and Conclude all end in handleEvent, which parses a script and passes each command in
 * order to handleCmd. Commands mostly set fields that ManagerUpdate reads, but some call back into
 * Conclude or handleEvent, so two guards, runningEvents and concluding, stop scripts from
 * re-entering themselves.
 */
using System.Globalization;

namespace Fieldora;

public partial class PlayerCelebration
{
    public const string ConcludeFollowersEvent = "ConcludeFollowers";

    private const float JustBeforeEnd = 0.0001f;

    /// <summary>
    /// Indexes of the events now being run, outermost first; empty between scripts.
    /// </summary>
    private readonly List<int> runningEvents = [];
    private int eventIndex;
    private bool concluding;

    /// <summary>The n-th event of his clips runs the n-th script, and the first one past the last script concludes.</summary>
    public void OnCelebrationAnimEvent(AnimationEvent animationEvent)
    {
        // Init sets this to -1, so the first clip event gets index 0. A ConcludeFollowers event
        // uses up an index too. With two scripts, the third event passes -1 below and concludes.
        eventIndex++;
        if (animationEvent.Text == ConcludeFollowersEvent)
        {
            concludeFollowers();
        }

        handleEvent(eventIndex < events.Length ? eventIndex : -1);
    }

    /// <summary>Ends the active part; only running out of time completes the celebration.</summary>
    public void Conclude()
    {
        if (Plr.playerSubState >= ConcludedSubState || concluding)
        {
            return;
        }

        // The sub-state changes only after the script has run, so this flag is what stops a
        // "conclude" inside that script from starting it again.
        concluding = true;
        handleEvent(concludeEvent.Length > 0 ? concludeEvent : CelebrationManager.DefaultConcludeEvent);
        concluding = false;
        Plr.playerSubState = ConcludedSubState;
        if (animStates[^1] == AnimStates.CelebrateCheer)
        {
            concludeFollowers();
        }
    }

    private void concludeFollowers()
    {
        if (Plr == CelebrationManager.PrimaryPlr)
        {
            // Only the primary footballer gets here. The flag is added and never cleared, so
            // repeated signals do no harm, and his own stays as it was.
            CelebrationManager.ActiveCelebrations.ForEach(other => other.followerConclude |= other != this);
        }
    }

    private void onPathSegChanged()
    {
        // With no scripts the comparison with null is false, and segments past the last script run
        // nothing.
        if (pathSeg < pathSegCmds?.cmds.Length)
        {
            handleEvent(pathSegCmds.cmds[pathSeg]);
        }
    }

    private void handleEvent(int index)
    {
        // A negative index means conclude, which is how clip events and watches ask for it; an
        // index past the last script does nothing.
        if (index < 0)
        {
            Conclude();
        }
        else if (runningEvents.Contains(index))
        {
            Log.Warning($"{Name}: event {index} leads back to itself and is skipped");
        }
        else if (index < events.Length)
        {
            // Listed only while its script runs: event 0 going to 1 and back to 0 stops there, yet
            // either can run again later.
            runningEvents.Add(index);
            handleEvent(events[index]);
            runningEvents.Remove(index);
        }
    }

    private void handleEvent(string script)
    {
        CmdParser.Output commands = CmdParser.Parse(script);
        for (int i = 0; i < commands.NumCmds; i++)
        {
            handleCmd(commands.cmds[i], new Arguments(commands.prams[i]));
        }
    }

    private void handleCmd(string command, Arguments args)
    {
        switch (command)
        {
            // Without both speed and seconds no case matches, and the command is dropped like an
            // unknown one.
            case "accel" when args.Count >= 2:
                Accelerate(args.Float(0, 1), args.Float(1, 1), args.Float(2, -1));
                break;
            case "skid" when args.Int(0, 1) != 0:
                Skids.AttachSkid(Plr, allowNonUser: true);
                break;
            case "skid":
                Skids.DetachSkid(Plr);
                break;
            case "steer":
                steer = args.Int(0, 1) != 0;
                break;
            case "move":
                move = args.Int(0, 1) != 0;
                break;
            case "duration":
                // T is worked out again at the next update, so a duration of 0 ends the path time
                // then.
                duration = args.Float(0, 0);
                break;
            case "timer":
                Timer = args.Float(0, 0);
                break;
            case "durationandtimer":
                (duration, Timer) = (args.Float(0, 0), args.Float(1, 0));
                break;
            case "runtoseg":
                // The point becomes the target only after steering ends, by time or by the "steer"
                // command.
                runToSeg = OnPath(args.Float(0, 0));
                // An endless share is never reached, so the timed clip change and its slowdown
                // cannot halt the run to the point.
                tAnimStateChange = Endless;
                break;
            case "whennearseg":
                StartWatch(args);
                break;
            case "changeanimstate":
                changeAnimState(args.Int(0, 1));
                break;
            case "conclude":
                Conclude();
                break;
            case "gotoevent" when args.Text(0) is { } destination:
                GoTo(destination);
                break;
            case "concludefollowers":
                concludeFollowers();
                break;
        }
    }

    /// <summary>
    /// Keeps a place inside the last segment: on three segments, 3 becomes 2.9999, which is segment
    /// 2 near its end. Negative values pass through and mean none.
    /// </summary>
    private float OnPath(float place) => MathF.Min(place, SegmentCount - JustBeforeEnd);

    private void Accelerate(float target, float seconds, float delay)
    {
        decelDuration = seconds;
        EaseSpeedAfter(delay, target);
        // A negative delay starts the ease now, from the present speed. This must follow
        // EaseSpeedAfter, which would otherwise set the state back to waiting.
        if (delay < 0)
        {
            BeginSpeedEase();
        }
    }

    private void StartWatch(Arguments args)
    {
        float distance = args.Float(1, 1);
        whenNearSeg = OnPath(args.Float(0, 0));
        // There is one watch at a time, so this replaces the last one. A negative distance stands
        // for concludeDist, and an event of -1 concludes.
        whenNearSegDist = distance < 0 ? concludeDist : distance;
        whenNearSegEvent = args.Int(2, -1);
        whenBeyondSeg = args.Int(3, -1);
    }

    private void GoTo(string destination)
    {
        // A number from 0 up selects an event; any other text is itself run as a script.
        if (int.TryParse(destination, CultureInfo.InvariantCulture, out int index) && index >= 0)
        {
            handleEvent(index);
        }
        else
        {
            handleEvent(destination);
        }
    }

    private readonly struct Arguments(string?[] texts)
    {
        public int Count => texts.Length;

        /// <summary>
        /// Null past the end lets the number readers fall back on the caller's value.
        /// </summary>
        public string? Text(int index) => index < Count ? texts[index] : null;

        public int Int(int index, int missing) => CmdParser.ParseInt(Text(index), missing);

        public float Float(int index, float missing) => CmdParser.ParseFloat(Text(index), missing);
    }
}
