// Grass mown in "_Color" and "_Color2". "_Mowing" weighs bands across, bands along, diamonds and rings.

VARYING vec3 light;
VARYING vec2 point;

#ifdef VERTEX
void main()
{
    light = colour.rgb * lightOn(vec3(0.0, 1.0, 0.0));
    point = uv;
    place(worldPosition());
}
#else
uniform vec4 _Color;
uniform vec4 _Color2;
uniform vec4 _Mowing;

const float TuftsPerBand = 10.0;

float band(float along)
{
    return clamp(0.5 + (abs(fract(0.5 * along + 0.25) - 0.5) - 0.25) * 120.0, 0.0, 1.0);
}

float noise(vec2 cell)
{
    vec2 mixed = fract(cell * vec2(0.1731, 0.2973));
    mixed += dot(mixed, mixed.yx + 19.19);
    return fract(mixed.x * mixed.y);
}

void main()
{
    float diamonds = 0.5 * (band(0.5 * (point.x + point.y)) + band(0.5 * (point.x - point.y)));
    float mown = dot(_Mowing, vec4(band(point.y), band(point.x), diamonds, band(length(point))));
    float tuft = noise(floor(point * TuftsPerBand));
    pixel = vec4(mix(_Color.rgb, _Color2.rgb, mown) * light * (0.98 + 0.04 * tuft), 1.0);
}
#endif
