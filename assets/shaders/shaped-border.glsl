// A rounded box, filled when "_LineWeight" is 0. Radii run clockwise from the top left.

VARYING vec4 tint;
VARYING vec2 point;

#ifdef VERTEX
void main()
{
    tint = colour;
    point = uv - 0.5;
    place(worldPosition());
}
#else
uniform float _Width;
uniform float _Height;
uniform vec4 _Radius;
uniform float _LineWeight;

// The element scales its size by the UI's definition once more than its radii and line.
uniform float definitionScalar;

void main()
{
    vec2 size = vec2(_Width, _Height) / definitionScalar;
    vec2 radii = point.y > 0.0 ? _Radius.xy : _Radius.wz;
    float radius = min(point.x < 0.0 ? radii.x : radii.y, 0.5 * min(size.x, size.y));
    vec2 beyond = (abs(point) - 0.5) * size + radius;
    float outside = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - radius;
    float softness = max(fwidth(point.x * size.x), 0.001);
    float coverage = clamp(0.5 - outside / softness, 0.0, 1.0);
    if (_LineWeight > 0.0)
    {
        coverage *= clamp(0.5 + (outside + _LineWeight) / softness, 0.0, 1.0);
    }

    pixel = vec4(tint.rgb, tint.a * coverage);
}
#endif
