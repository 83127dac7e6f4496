/*
 * Scripts the slides' films as lists of cues, in seconds and (x, z) places. Each method builds a
 * new FilmSet under the shared Projectionist and returns its picture, so calling one twice makes
 * two sets. A cue's act lasts until the next cue, while the part travels to that cue's place. The
 * parts of a film keep separate cue lists, so their times have to be matched by hand, and must
 * stay below FilmPart.FilmSeconds to be seen.
 */
using System.Runtime.CompilerServices;
using static Fieldora.Scenes.Cue.Acts;

namespace Fieldora.Scenes;

/// <summary>The slides' pictures: short films in which a hand shows a gesture, and footballers show what it does.</summary>
internal sealed class SlideFilms(Transform parent)
{
    private readonly Projectionist projectionist =
        new SceneObject("Slides", parent) { Layer = Layers.UI3D }.AddComponent<Projectionist>();

    public Texture Dribble() => Set()
        .User(new(0, -2.5f, -4.5f), new(0.6f, -2.5f, -4.5f, Run), new(1.8f, 1.8f, -0.8f, Run), new(3, -1.4f, 3.2f))
        .Ball(new(0, -2.1f, -3.9f), new(0.6f, -2.1f, -3.9f), new(1.7f, 2.2f, -0.3f), new(1.9f, 1.2f, 0.3f), new(3, -2.1f, 3.7f))
        .Hand(new(0, 3, -3), new(0.4f, 2.4f, -0.2f, Press), new(0.8f, 2.4f, -0.2f),
            new(1.5f, -2.1f, 3.9f, Press), new(1.9f, -2.1f, 3.9f), new(2.6f, 2, 3))
        .Picture;

    /// <summary>
    /// The ball leaves at 0.9, a tenth after the kick starts, and arrives at 1.7; the receiver
    /// cheers from 2. Move these times together.
    /// </summary>
    public Texture Pass() => Set()
        .User(new(0, -2.6f, -3.8f), new(0.8f, -2.6f, -3.8f, Kick), new(1.3f, -2.4f, -3.5f))
        .User(new(0, 2.4f, 2.2f), new(2, 2.4f, 2.2f, Cheer))
        .Ball(new(0, -2.1f, -3.2f), new(0.9f, -2.1f, -3.2f), new(1.7f, 2, 1.6f))
        .Hand(new(0, 2, -3), new(0.6f, 2.5f, 2.2f, Press), new(1, 2.5f, 2.2f), new(1.6f, 3, -2))
        .Picture;

    /// <summary>
    /// Two Press cues in a row make a hold and then a swipe: the hand rests from 0.4 to 0.75, then
    /// moves with the button down until 1.
    /// </summary>
    public Texture Shoot() => Set().Goal(4.2f)
        .User(new(0, -0.8f, -4.6f), new(0.95f, -0.8f, -4.6f, Kick), new(1.4f, -0.75f, -4.3f), new(1.9f, -0.75f, -4.3f, Cheer))
        .Ball(new(0, -0.3f, -3.7f), new(1.05f, -0.3f, -3.7f), new(1.5f, 1.2f, 4.8f))
        .Hand(new(0, 2, -3), new(0.4f, 0.9f, -3, Press), new(0.75f, 0.9f, -3, Press),
            new(1, 1.7f, 1.6f), new(1.15f, 1.9f, 2.4f), new(2.2f, 3, -1))
        .Picture;

    public Texture ThroughBall() => Set()
        .User(new(0, -2.8f, -4.2f), new(1.3f, -2.8f, -4.2f, Kick), new(1.8f, -2.7f, -4))
        .User(new(0, 3.2f, -2.5f), new(1.4f, 3.2f, -2.5f, Run), new(2.5f, 1.6f, 3.2f, Cheer))
        .Opponent(new Cue(0, -2.2f, 1))
        .Ball(new(0, -2.4f, -3.5f), new(1.4f, -2.4f, -3.5f), new(2.5f, 0.9f, 3.4f))
        .Hand(new(0, 0, 0), new(0.4f, 0.9f, 3.5f, Press), new(1.5f, 0.9f, 3.5f), new(2.2f, -0.5f, 5.5f))
        .Picture;

    /// <summary>
    /// User and opponent meet at 1.4, when the stagger starts and the ball changes direction.
    /// </summary>
    public Texture Jostle() => Set()
        .User(new(0, -3, -4.5f), new(0.8f, -3, -4.5f, Run), new(1.4f, 0, 0.2f, Run), new(2.7f, -1, 3.6f))
        .Opponent(new(0, 3.4f, 3, Run), new(1.4f, 0.7f, 0.6f, Stagger), new(2.1f, 2.2f, 0.4f))
        .Ball(new(0, 2.8f, 2.4f), new(1.4f, 0.1f, 0.1f), new(1.6f, -0.6f, 1.5f), new(2.7f, -1.6f, 4.2f))
        .Hand(new(0, 3, -3), new(0.6f, 2.1f, 1.9f, Press), new(0.95f, 2.1f, 1.9f), new(1.5f, 3, -2.5f))
        .Picture;

    /// <summary>
    /// The slide lasts from 1 to 1.6. At 1.5, just before it ends, the opponent staggers and the
    /// ball starts to roll away.
    /// </summary>
    public Texture SlideTackle() => Set()
        .User(new(0, -2.8f, -3.6f), new(1, -2.8f, -3.6f, Slide), new(1.6f, 0, 0, Stand), new(2.1f, 0, 0, Cheer))
        .Opponent(new(0, 2.8f, 4.6f, Run), new(1.5f, 1.3f, 1, Stagger), new(2.2f, 2.2f, -0.4f))
        .Ball(new(0, 2.4f, 3.8f), new(1.5f, 0.6f, 0.4f), new(2.1f, -0.4f, 3.6f))
        .Hand(new(0, -1, -4), new(0.4f, -2.2f, -3.4f, Press), new(0.75f, -2.2f, -3.4f, Press), new(1, 0.8f, 0.4f), new(1.6f, 3, -3))
        .Picture;

    public Texture Zoom()
    {
        FilmSet set = Set()
            .User(new Cue(0, -2, -3)).User(new Cue(0, -6, 6)).User(new Cue(0, 6, -8))
            .Opponent(new Cue(0, 2.4f, 2.4f)).Opponent(new Cue(0, 6, 8))
            .Ball(new Cue(0, -1.4f, -2.4f));
        Camera camera = set.Camera;
        // The cast stands still on single cues; the movement is the camera's size, looped on a
        // timeline of its own rather than on the film's length.
        Timeline.Loop(camera.SceneObject, MathF.Tau, loop => loop.Wave(Track.Of(camera, camera.OrthographicSize), 9, 4));
        return set.Picture;
    }

    /// <summary>
    /// The calling method's name becomes the name of the stage, as in "Film:Dribble".
    /// </summary>
    private FilmSet Set([CallerMemberName] string name = "") => new(name, projectionist);
}
