using static Kivo.TimelineAnimationProperty;

namespace Kivo;

/// <summary>A shader property. A texture's channels are its scale followed by its offset.</summary>
internal sealed class MaterialBinding(Material material, string name, PropertyReflectedTypes kind) : PropertyBinding(material)
{
    private readonly int id = Shader.PropertyId(name);

    public override Vector4 Read()
    {
        if (kind != PropertyReflectedTypes.MaterialTexEnv)
        {
            return material.GetVector(id);
        }

        Vector2 offset = material.GetTextureOffset(name);
        return new Vector4(material.GetTextureScale(name), offset.X, offset.Y);
    }

    public override void Write(Vector4 channels)
    {
        if (kind != PropertyReflectedTypes.MaterialTexEnv)
        {
            material.SetVector(id, channels);
            return;
        }

        material.SetTextureScale(name, channels.AsVector2());
        material.SetTextureOffset(name, new Vector2(channels.Z, channels.W));
    }
}
