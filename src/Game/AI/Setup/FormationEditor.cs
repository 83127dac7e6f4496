namespace Fieldora;

/// <summary>Marks the object under which the formations are authored.</summary>
public class FormationEditor : Component;
