namespace Fieldora;

/// <summary>Hears of every screen's start and of each of its activations.</summary>
public interface IFEMenuNotify
{
    void OnStartMenu(FEMenu menu);

    void OnActivateMenu(FEMenu menu);
}
