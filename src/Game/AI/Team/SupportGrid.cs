/*
 * Scores points on the pitch for one side, as places to shoot from and to receive a pass, and
 * answers lookups by position or by cell. UpdateSupportPositions refreshes a band of rows: it
 * collects the players near enough to support, writes the shot scores, then the pass scores that
 * read them. Cells outside the band keep their last scores, so a lookup may return an older value.
 * OnStart must have set the cell sizes before positions and cells are converted.
 */
namespace Fieldora;

// A coarse grid over the pitch that tells players off the ball where to run. Row 0 lies on the +z goal line.
public partial class Team
{
    public const int nSuppW = 8;
    public const int nSuppH = 15;

    private const float DefenderSupportRange = 45f;
    private const float AttackerSupportRange = 60f;
    private const float ShotValueLostPerMetre = 0.03f;
    private const float ShotCrowdingRange = 30f;
    private const float ShotCrowdingAllowance = 0.25f;
    private const float ShotMarkingRadius = 3f;
    private const float ThrowInRange = 50f;
    private const float IdealPassDistance = 20f;
    private const float PassMarkingRadius = 10f;

    /// <summary>
    /// Both sides share these sizes. Until OnStart sets them they are 0, and the index lookups
    /// would divide by zero.
    /// </summary>
    public static float suppRowSize;
    public static float suppColumnSize;

    [Transient]
    public SupportPosition[,] supportPositions = NewSupportGrid();

    /// <summary>The next row to refresh; it only grows, and is taken modulo the row count.</summary>
    public int suppRow;

    private readonly List<Player> supportingPlayers = new(OnPitch);

    /// <summary>
    /// Refreshes numRows rows from row on, wrapping past the last: row 13 with 4 rows covers 13,
    /// 14, 0 and 1. The count is capped at nSuppH so that no row is done twice. A negative row
    /// would give a negative index.
    /// </summary>
    public void UpdateSupportPositions(int row, int numRows)
    {
        CollectSupportingPlayers();
        bool offsideApplies = !GameManager.Instance.inCoroutineExt;
        int rows = Math.Min(numRows, nSuppH);

        for (int i = 0; i < rows; i++)
        {
            int zi = (row + i) % nSuppH;
            // Offside is judged on z alone, so one test at column 0 settles the whole row.
            bool offside = offsideApplies && IsOffside(CellPoint(0, zi).Z);
            for (int xi = 0; xi < nSuppW; xi++)
            {
                supportPositions[xi, zi].shotScore = offside ? 0f : CalcShotScore(CellPoint(xi, zi));
            }
        }

        // Pass values build on the shot values just written.
        for (int i = 0; i < rows; i++)
        {
            int zi = (row + i) % nSuppH;
            bool offside = offsideApplies && IsOffside(CellPoint(0, zi).Z);
            for (int xi = 0; xi < nSuppW; xi++)
            {
                supportPositions[xi, zi].passScore = offside ? 0f : CalcPassScore(CellPoint(xi, zi), supportingPlayers);
            }
        }
    }

    /// <summary>
    /// Starts from 1 at the goal and loses 0.03 a metre, so 10 m out gives 0.7, and beyond about 33
    /// m the result is 0 before any opponent is looked at.
    /// </summary>
    public float CalcShotScore(Vector3 pos)
    {
        float toGoal = AIHelp.FlatDistance(pos, OtherGoalPos());
        float value = 1f - ShotValueLostPerMetre * toGoal;
        if (value <= 0f)
        {
            return 0f;
        }

        // Once the coefficient reaches 0.75 the sum is 1, the weight is 0 and opponents take
        // nothing off.
        float markingWeight = 1f - MathF.Min(1f, AIHelp.ScaledCoeff(toGoal, ShotCrowdingRange) + ShotCrowdingAllowance);
        foreach (Player opponent in teamOther.players)
        {
            value -= markingWeight * AIHelp.ScaledCoeff(AIHelp.FlatDistance(pos, opponent.Position), ShotMarkingRadius);
        }

        return MathF.Max(0f, value);
    }

    public float CalcPassScore(Vector3 pos, List<Player> offensivePlayers)
    {
        GameManager match = GameManager.Instance;
        if (match.matchState == MatchState.OutThrowin)
        {
            return AIHelp.ScaledCoeff(AIHelp.FlatDistance(pos, Globals.ball.Position), ThrowInRange);
        }

        float depth = MathF.Sqrt(Maths.Clamp01(AIHelp.GetDepthCoeff(this, pos)));
        float value = depth * (match.inCoroutineExt ? GetShotScoreAt(pos) : ValueForPassersBehind(pos, offensivePlayers));
        foreach (Player opponent in teamOther.players)
        {
            float distance = AIHelp.FlatDistance(pos, opponent.Position);
            if (distance < PassMarkingRadius)
            {
                // Each opponent within 10 m multiplies the value again. At depth 0.5 the first
                // factor is 0.5; at depth 1 it is 0, so a single opponent wipes the value out.
                value *= (1f - depth) * AIHelp.ScaledCoeff(distance, PassMarkingRadius);
            }
        }

        return Maths.Clamp01(value);
    }

    /// <summary>
    /// The cast drops the fraction, and the clamp sends points off the pitch to the edge column.
    /// </summary>
    public int GetSupportXIndex(float x) => Math.Clamp((int)((x - Globals.pitchDatumCorner.X) / suppColumnSize), 0, nSuppW - 1);

    public int GetSupportZIndex(float z) => Math.Clamp((int)((-Globals.pitchDatumCorner.Z - z) / suppRowSize), 0, nSuppH - 1);

    public void GetSupportPosIndexes(Vector3 pos, out int x, out int z)
    {
        x = GetSupportXIndex(pos.X);
        z = GetSupportZIndex(pos.Z);
    }

    public SupportPosition GetSupportPosition(Vector3 pos)
    {
        GetSupportPosIndexes(pos, out int x, out int z);
        return supportPositions[x, z];
    }

    public float GetShotScoreAt(Vector3 pos) => GetSupportPosition(pos).shotScore;

    public float GetPassScoreAt(Vector3 pos) => GetSupportPosition(pos).passScore;

    public float GetShotScore(int xi, int zi) => supportPositions[xi, zi].shotScore;

    public float GetPassScore(int xi, int zi) => supportPositions[xi, zi].passScore;

    private static Vector3 CellPoint(int xi, int zi) =>
        new(Globals.pitchDatumCorner.X + xi * suppColumnSize, 0f, -Globals.pitchDatumCorner.Z - zi * suppRowSize);

    /// <summary>
    /// A new array of a class type holds only nulls, so the cells are created here;
    /// ResetSupportGrid later clears these same objects.
    /// </summary>
    private static SupportPosition[,] NewSupportGrid()
    {
        var grid = new SupportPosition[nSuppW, nSuppH];
        for (int xi = 0; xi < nSuppW; xi++)
        {
            for (int zi = 0; zi < nSuppH; zi++)
            {
                grid[xi, zi] = new SupportPosition();
            }
        }

        return grid;
    }

    private void ResetSupportGrid()
    {
        foreach (SupportPosition cell in supportPositions)
        {
            cell.Reset();
        }
    }

    private void CollectSupportingPlayers()
    {
        supportingPlayers.Clear();
        Vector3 goal = OtherGoalPos();
        foreach (Player player in players)
        {
            bool attacks = player.formationPlrType is PlayerSetup.PlayerTypes.Forward or PlayerSetup.PlayerTypes.Midfielder;
            if (player.canPlay && AIHelp.FlatDistance(player.Position, goal) < (attacks ? AttackerSupportRange : DefenderSupportRange))
            {
                supportingPlayers.Add(player);
            }
        }
    }

    /// <summary>
    /// Adds the shot value once per passer behind pos: 0.4 with two passers gives 0.8 before the
    /// distance terms, and no passers give 0. The sum can pass 1, which CalcPassScore clamps.
    /// </summary>
    private float ValueForPassersBehind(Vector3 pos, List<Player> passers)
    {
        float shotValue = GetShotScoreAt(pos);
        float value = 0f;
        foreach (Player passer in passers)
        {
            if ((passer.Position.Z <= pos.Z) == (endAttack == 0))
            {
                value += shotValue + AIHelp.ScaledDist(AIHelp.FlatDistance(pos, passer.Position), IdealPassDistance);
            }
        }

        return value;
    }
}
