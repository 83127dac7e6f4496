namespace Fieldora;

/// <summary>An evaluator that keeps its whole ranking, so that the side can stop two players covering the same man.</summary>
public interface ICoverEvaluator
{
    /// <summary>Best first.</summary>
    List<CoverTarget> targets { get; }
}
