/*
 * Holds the one backdrop that static calls show or hide: Init registers it switched off, Enable
 * does nothing before that, and OnStart destroys a different copy.
 */
namespace Fieldora;

/// <summary>The backdrop that all menus share.</summary>
public sealed class FEBackground : Component
{
    private static FEBackground? instance;

    public static void Init(FEBackground inst)
    {
        instance = inst;
        Enable(false);
    }

    public static void Enable(bool on)
    {
        if (instance != null)
        {
            instance.SceneObject.SetActive(on);
        }
    }

    protected override void OnStart()
    {
        if (instance != null && instance != this)
        {
            SceneObject.Destroy();
        }
    }
}
