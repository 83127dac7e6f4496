// A font page holds the fill in red, the outline in green and the drop shadow in blue.
// Material colours are stored halved, vertex colours are not.

VARYING vec4 tint;
VARYING vec2 point;

#ifdef VERTEX
void main()
{
#ifdef VERTEX_COLOUR_ON
    tint = colour;
#else
    tint = vec4(1.0);
#endif
    point = texturePoint();
    place(worldPosition());
}
#else
uniform vec4 _TintColor;
uniform vec4 _OutlineColor;
uniform vec4 _ShadowColor;

vec4 over(vec4 below, vec3 paint, float coverage)
{
    return mix(below, vec4(paint, 1.0), clamp(coverage, 0.0, 1.0));
}

void main()
{
    vec3 glyph = texel(point).rgb;
    vec4 layers = vec4(0.0);
#ifdef OUTLINE_ON
    layers = over(layers, 2.0 * _ShadowColor.rgb, 2.0 * _ShadowColor.a * glyph.b);
    layers = over(layers, 2.0 * _OutlineColor.rgb, 2.0 * _OutlineColor.a * glyph.g);
#endif
    layers = over(layers, 2.0 * _TintColor.rgb * tint.rgb, glyph.r);
    pixel = withEffects(vec4(layers.rgb / max(layers.a, 0.001), layers.a * 2.0 * _TintColor.a * tint.a), 0.0);
}
#endif
