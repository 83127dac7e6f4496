// A goal net of one cord per texture unit. A hit pushes it out over "_tA" and lets it swing back over "_tD";
// the vertex colour's red is how free a point is to move.

VARYING vec2 point;

#ifdef VERTEX
uniform float _Amp;
uniform vec4 _BallPos;
uniform vec4 _BallDir;
uniform float _dt;
uniform float _tA;
uniform float _tD;

const float Bulge = 0.8;
const float Reach = 2.4;

void main()
{
    vec3 world = worldPosition();
    float settled = clamp((_dt - _tA) / _tD, 0.0, 1.0);
    float swing = sin(1.5708 * min(_dt / _tA, 1.0)) * cos(11.0 * settled) * (1.0 - settled) * (1.0 - settled);
    float near = 1.0 - smoothstep(0.0, Reach, distance(world, _BallPos.xyz));
    vec3 breeze = vec3(0.0, 0.02, 0.03) * sin(2.0 * time + world.x);
    point = uv;
    place(world + colour.r * (breeze + _BallDir.xyz * (Bulge * _Amp * swing * near)));
}
#else
uniform vec4 _Color;

const float HalfCord = 0.07;
const float Haze = 0.06;

// Thin enough for the near keeper to show through the roof.
const float Cord = 0.6;

void main()
{
    vec2 fromCord = abs(fract(point + 0.5) - 0.5);
    vec2 cords = clamp(0.5 + (HalfCord - fromCord) / fwidth(point), 0.0, 1.0);
    pixel = vec4(_Color.rgb, _Color.a * mix(Haze, Cord, max(cords.x, cords.y)));
}
#endif
