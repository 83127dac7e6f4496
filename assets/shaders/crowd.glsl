// Spectators who sway and hop. The second texture coordinate holds each one's phase and how far a part moves.

VARYING vec3 tint;

#ifdef VERTEX
void main()
{
    float phase = 6.2832 * uv2.x;
    float keenness = smoothstep(0.1, 0.9, sin(0.6 * time + 7.0 * phase));
    float hop = abs(sin((3.5 + 2.0 * uv2.x) * time + phase)) * mix(0.04, 0.3, keenness);
    float sway = 0.05 * sin(1.7 * time + phase);
    tint = colour.rgb * lightOn(worldNormal());
    place(worldPosition() + uv2.y * vec3(sway, hop, sway));
}
#else
void main()
{
    pixel = vec4(tint, 1.0);
}
#endif
