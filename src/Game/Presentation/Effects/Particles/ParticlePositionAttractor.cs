namespace Fieldora;

/// <summary>Puts the particles of its first child on a voxel shape, and freezes them there until they are let go.</summary>
public sealed class ParticlePositionAttractor : Behaviour
{
    private const int Idle = -1;
    private const int FramesOnShape = 2;

    public string testObjName = "Half";

    /// <summary>Set to spawn in the next frame, for instance from a timeline.</summary>
    public bool testSpawn;
    public bool testUnpause;

    private ParticleEmitter myParticles = null!;
    private int timer = Idle;

    public void Pause(bool val)
    {
        if (val)
        {
            myParticles.Pause();
        }
        else
        {
            myParticles.Play();
            timer++;
        }
    }

    /// <summary>An empty name stands for the object's own. An unknown shape changes nothing.</summary>
    public void Spawn(string name, bool fromUpdate)
    {
        if (GetComponent<VoxelUtil>()?.GetObjPositions(name.Length > 0 ? name : Name) is not { } shape)
        {
            return;
        }

        myParticles.MaxParticles = shape.Length;
        if (!fromUpdate)
        {
            myParticles.SceneObject.SetActive(false);
            myParticles.SceneObject.SetActive(true);
            timer = 0;
        }

        var particles = new Particle[shape.Length];
        myParticles.GetParticles(particles);
        for (int i = 0; i < shape.Length; i++)
        {
            particles[i].Position = shape[i];
        }

        myParticles.SetParticles(particles);
    }

    protected override void OnStart()
    {
        myParticles = Transform.GetChild(0).GetComponent<ParticleEmitter>()!;
        Pause(true);
    }

    protected override void OnFrame()
    {
        if (testSpawn)
        {
            Spawn(testObjName, fromUpdate: false);
        }

        if (testUnpause)
        {
            Pause(false);
        }

        testSpawn = testUnpause = false;
    }

    protected override void OnLateFrame()
    {
        if (timer == Idle)
        {
            return;
        }

        if (timer < FramesOnShape)
        {
            Spawn(testObjName, fromUpdate: true);
        }
        else if (timer == FramesOnShape)
        {
            Pause(true);
        }

        timer++;
    }
}
