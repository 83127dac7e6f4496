// Vertex colour times "_Color" times the texture, under the light.

VARYING vec4 tint;
VARYING vec2 point;
VARYING float across;

#ifdef VERTEX
uniform vec4 _Color;
uniform vec4 _TintColor;

void main()
{
    tint = colour * _Color * vec4(lightOn(worldNormal()), 1.0);
#ifdef TINTED
    tint *= 2.0 * _TintColor;
#else
    tint.a = 1.0;
#endif
    point = texturePoint();
    place(worldPosition());
    across = 0.5 + dot(gl_Position.xy / gl_Position.w, vec2(0.42, 0.08));
}
#else
void main()
{
    pixel = withEffects(tint * texel(point), across);
}
#endif
