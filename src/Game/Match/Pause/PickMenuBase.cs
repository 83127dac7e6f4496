namespace Fieldora;

/// <summary>The base of screens on which players are picked during a match.</summary>
public class PickMenuBase : Behaviour
{
    public GameManager gm = null!;
    public SceneObject parentGo = null!;
    public UIRoot uiRoot = null!;
    public Player? plr;
    public Player? plr2;
    public bool selected;
    public bool select;
    public bool cancel;
    public bool exit;
    public bool hasFocus;

    public void Reset(bool focus)
    {
        plr = plr2 = null;
        selected = select = cancel = exit = false;
        hasFocus = focus;
    }

    /// <summary>Closes the whole screen, not only this component.</summary>
    public new void Destroy()
    {
        Reset(false);
        gm.OnPickMenuDestroy(this);
        parentGo.Destroy();
    }
}
