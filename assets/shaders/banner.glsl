// Cloth in the wind. The first texture coordinate's u is the distance from where it is fixed.

VARYING vec3 tint;

#ifdef VERTEX
void main()
{
    vec3 world = worldPosition();
    float wave = 5.0 * uv.x - 6.0 * time + 0.3 * (meshToWorld[3].x + meshToWorld[3].z);
    tint = colour.rgb * lightOn(worldNormal()) * (1.0 + 0.12 * cos(wave));
    place(world + uv.x * sin(wave) * vec3(0.0, 0.06, 0.14));
}
#else
void main()
{
    pixel = vec4(tint, 1.0);
}
#endif
