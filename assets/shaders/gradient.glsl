// "_Color1" and "_Color2" are the bottom corners, "_Color3" and "_Color4" the top ones, left first.

VARYING vec2 point;

#ifdef VERTEX
void main()
{
    point = uv;
    place(worldPosition());
}
#else
uniform vec4 _Color1;
uniform vec4 _Color2;
uniform vec4 _Color3;
uniform vec4 _Color4;

void main()
{
    pixel = mix(mix(_Color1, _Color2, point.x), mix(_Color3, _Color4, point.x), point.y);
}
#endif
