// Unlit, times twice "_TintColor". The UI stores its vertex colours halved as well.

VARYING vec4 tint;
VARYING vec2 point;

#ifdef VERTEX
uniform vec4 _TintColor;
uniform float _Pressed;

void main()
{
    tint = 2.0 * _TintColor;
#if !defined(GUI)
    tint *= colour;
#elif defined(VERTEX_COLOUR_ON)
    tint *= 2.0 * colour;
#endif
    tint.rgb *= 1.0 - 0.2 * _Pressed;
    point = texturePoint();
    place(worldPosition());
}
#else
void main()
{
#ifdef SOLID
    pixel = tint;
#else
    pixel = tint * texel(point);
#endif
    pixel = withEffects(pixel, dot(point, vec2(0.75, 0.25)));
}
#endif
