// "_Color" as it is: alone when FLAT, else times the vertex colour and the texture.

uniform vec4 _Color;

#ifndef FLAT
VARYING vec4 tint;
VARYING vec2 point;
#endif

#ifdef VERTEX
void main()
{
#ifndef FLAT
    tint = _Color * colour;
    point = texturePoint();
#endif
    place(worldPosition());
}
#else
void main()
{
#ifdef FLAT
    pixel = _Color;
#else
    pixel = tint * texel(point);
#endif
}
#endif
