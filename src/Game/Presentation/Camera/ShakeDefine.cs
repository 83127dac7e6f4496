namespace Fieldora;

/// <summary>
/// A named preset for the <see cref="Shake"/> on the same object. During a match it shakes the match camera instead.
/// </summary>
public sealed class ShakeDefine : Component
{
    public string id = "";
    public float duration = 0.4f;
    public float speed = 4;
    public float magnitude = 3;
    public float delay;
    public float sleep;
    public bool xz = true;

    public static void Play(string id) => Shake.GetDefine(id)?.Play();

    public static void Play(Shake? shake, ShakeDefine def)
    {
        if (shake == null)
        {
            return;
        }

        if (GameCameraManager.ValidInstance())
        {
            GameCameraManager.Instance.PlayShake(def, scaleForHud: def.xz);
        }
        else
        {
            shake.Play(def, def.xz, 1);
        }
    }

    public void Play() => Play(GetComponent<Shake>(), this);
}
