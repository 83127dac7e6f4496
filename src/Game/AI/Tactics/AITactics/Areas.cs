namespace Fieldora;

// The player's area: a rectangle that slides up and down a band of the pitch with his side's attack depth.
public partial class AITactics
{
    public const float pitchHeight = TeamSetup.areaPitchHeight;
    public const float halfPitchHeight = TeamSetup.areaHalfPitchHeight;
    public const float pitchWidth = TeamSetup.areaPitchWidth;
    public const float halfPitchWidth = TeamSetup.areaHalfPitchWidth;

    // At a restart from deep the taker's side pushes up and the other drops back into a tighter shape.
    private const float PushedUpDepth = 0.7f;
    private const float DroppedBackDepth = 0.3f;
    private const float DroppedBackScale = 0.6f;

    private const float DepthTolerance = 0.005f;
    private const float DefenceLineScale = 0.975f;
    private const float PitchMargin = 1f;

    public InnerOuterAreas currIOA = new();

    /// <summary>+1 while the side should push up for a restart, -1 while it should drop back, otherwise 0.</summary>
    public int ShouldAjustArea(bool forMenu)
    {
        GameManager match = GameManager.Instance;
        if (forMenu || !match.inCoroutineExt || match.spPlr == null
            || match.matchState is not (MatchState.OutGoalkick or MatchState.OutIndirectFreekick or MatchState.OutGoalieHold))
        {
            return 0;
        }

        return match.spPlr.teamThis == plr.teamThis ? 1 : -1;
    }

    public static TeamSetup.FormationArea AdjustArea(TeamSetup.FormationArea formationArea, int adj) =>
        adj >= 0
            ? formationArea
            : new(
                formationArea.area * new Vector3(1f, 1f, DroppedBackScale),
                formationArea.clamp * new Vector3(1f, DroppedBackScale, 1f));

    public float AreaWidth(float depth) => EvalActionCoeff(AC.AreaWMult, TeamSetup.GetFormationArea(plr).area.Y);

    public InnerOuterAreas Area(float depth, bool force = false, bool forMenu = false)
    {
        Team team = plr.teamThis;
        int adjustment = ShouldAjustArea(forMenu);
        depth = adjustment switch
        {
            > 0 => PushedUpDepth,
            < 0 => DroppedBackDepth,
            _ => depth * plr.TempAggroVal(TeamSetup.TA.AH_AttackDepthScale),
        };

        if (force || !currIOA.IsCurrent(depth, team))
        {
            LayOutAreas(AdjustArea(TeamSetup.GetFormationArea(plr), adjustment), depth);
            currIOA.Stamp(depth, team);
        }

        return currIOA;
    }

    /// <summary>The start z and the length of the player's band, and his outer area's scale, for the formation screen.</summary>
    public Vector3 AreaClamp(bool forMenu)
    {
        TeamSetup.FormationArea slot = AdjustArea(TeamSetup.GetFormationArea(plr), ShouldAjustArea(forMenu));
        (float start, float length, _) = Band(slot);
        return new Vector3(plr.teamThis.endAttack == 1 ? -start - length : start, length, slot.clamp.Z);
    }

    /// <summary>The centre of the inner area, optionally scattered and kept on the own side of a defensive line.</summary>
    public Vector3 GetCentreOfAreaPos(
        bool recalc, float depth, float randXRange = 0f, float randZRange = 0f, float? defendNearGoalZ = null)
    {
        Vector4 inner = recalc ? Area(depth, force: true).inner : currIOA.inner;
        var centre = new Vector3((inner.X + inner.Z) * 0.5f, 0f, (inner.Y + inner.W) * 0.5f);
        if (randXRange <= 0f && randZRange <= 0f)
        {
            return centre;
        }

        centre += new Vector3(Rng.Range(-randXRange, randXRange), 0f, Rng.Range(-randZRange, randZRange));
        if (defendNearGoalZ * DefenceLineScale is { } line && Maths.Sign(centre.Z - line) == plr.teamThis.AttackSign)
        {
            float beyond = randZRange > 0f ? Rng.Value % randZRange : 0f;
            centre.Z = line + Maths.Sign(line - centre.Z) * beyond;
        }

        return AIHelp.ClampOnPitch(centre, PitchMargin);
    }

    /// <summary>Pulls a point into the inner area, whose edges are drawn in towards the centre of the pitch.</summary>
    public Vector3 GetWithinAreaPos(Vector3 pos, float within)
    {
        Vector4 inner = currIOA.inner;
        var point = new Vector2(pos.X, pos.Z);
        if (MathMisc.DistanceToRect(point, inner) <= -within)
        {
            return pos;
        }

        float scaleX = AIHelp.ScaledCoeff(within, inner.Z - inner.X);
        float scaleZ = AIHelp.ScaledCoeff(within, inner.Y - inner.W);
        point = MathMisc.ClosestPointToRect(point, inner * new Vector4(scaleX, scaleZ, scaleX, scaleZ));
        return new Vector3(point.X, 0f, point.Y);
    }

    public Vector3 GetNormWithinAreaPos(Vector3 pos, float norm)
    {
        Vector4 inner = currIOA.inner;
        return GetWithinAreaPos(pos, norm * new Vector2(inner.Z - inner.X, inner.Y - inner.W).Length());
    }

    private void LayOutAreas(TeamSetup.FormationArea slot, float depth)
    {
        (float bandStart, float bandLength, float length) = Band(slot);
        float x = EvalActionCoeff(AC.AreaXMult, slot.area.X);
        float z = (bandStart + Maths.Clamp01(depth) * (bandLength - length) + length * 0.5f) * plr.teamThis.AttackSign;
        float width = EvalActionCoeff(AC.AreaWMult, slot.area.Y);

        var centre = new Vector4(x, z, x, z);
        Vector4 edges = new Vector4(-width, length, width, -length) * 0.5f;
        currIOA.inner = centre + edges * MathF.Min(slot.clamp.Z, 1f);
        currIOA.outer = centre + edges * MathF.Max(slot.clamp.Z, 1f);
        currIOA.border = currIOA.inner.X - currIOA.outer.X;
    }

    /// <summary>The band for a side attacking +z, shifted by its aggression and cut where it would leave the pitch.</summary>
    private (float Start, float Length, float AreaLength) Band(TeamSetup.FormationArea slot)
    {
        float length = slot.clamp.Y * pitchHeight;
        float areaLength = MathF.Min(EvalActionCoeff(AC.AreaZMult, slot.area.Z), length);
        float start = slot.clamp.X * pitchHeight - halfPitchHeight;

        float shift = plr.TempAggroVal(TeamSetup.TA.AH_AreaZOffsScale);
        if (!Maths.Approximately(shift, 0f))
        {
            start += shift * pitchHeight;
            float overhang = start <= -halfPitchHeight ? -halfPitchHeight - start : MathF.Max(start + length - halfPitchHeight, 0f);
            length = MathF.Max(length - overhang, areaLength);
        }

        return (Maths.Clamp(start, -halfPitchHeight, halfPitchHeight - length), length, areaLength);
    }

    /// <summary>A player's two rectangles, each as (smallest x, largest z, largest x, smallest z).</summary>
    public class InnerOuterAreas
    {
        private const float Unset = -999f;

        public Vector4 inner;
        public Vector4 outer;

        /// <summary>The width of the strip between them.</summary>
        public float border;

        // What they were worked out for.
        public float depth = Unset;
        public float tempo = Unset;
        public float aggro = Unset;
        public int updateCount = -1;

        public bool IsCurrent(float forDepth, Team team) =>
            updateCount == GameManager.Instance.UpdateCount && MathF.Abs(forDepth - depth) <= DepthTolerance
            && Maths.Approximately(tempo, team.tempo) && Maths.Approximately(aggro, team.aggro);

        public void Stamp(float forDepth, Team team) =>
            (depth, tempo, aggro, updateCount) = (forDepth, team.tempo, team.aggro, GameManager.Instance.UpdateCount);

        public void Invalidate() => (depth, tempo, aggro, updateCount) = (Unset, Unset, Unset, -1);
    }
}
