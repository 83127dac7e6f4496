// The footballers' surfaces. Cloth reads the vertex colour as a mask of shirt, shorts and socks.

VARYING vec3 tint;
#ifdef CLOTH
VARYING vec3 patternTint;
VARYING vec2 point;
#endif

#ifdef VERTEX
uniform vec4 _Color1;
uniform vec4 _Color2;
uniform vec4 _Color3;
uniform vec4 _Color4;
uniform vec4 _Color5;
uniform vec4 _Color6;

vec3 rampStep(vec3 sofar, vec4 next, float start)
{
    return mix(sofar, next.rgb, clamp((colour.r - start) / 0.06, 0.0, 1.0));
}

vec3 surface()
{
#if defined(CLOTH)
    return mat3(_Color1.rgb, _Color2.rgb, _Color3.rgb) * colour.rgb;
#elif defined(SHOES)
    return _Color1.rgb * colour.rgb;
#elif defined(SKIN)
    return _Color2.rgb;
#elif defined(EYES)
    return colour.r == 1.0 ? vec3(1.0) : _Color1.rgb;
#elif defined(HAIR)
    vec3 dark = rampStep(rampStep(_Color1.rgb, _Color2, 0.5), _Color3, 0.56);
    return rampStep(rampStep(rampStep(dark, _Color4, 0.62), _Color5, 0.68), _Color6, 0.74);
#else
    return colour.rgb;
#endif
}

// Pure black would take no light and lose its shape.
vec3 lifted(vec3 paint)
{
    return max(paint, vec3(0.13, 0.13, 0.16) * (1.0 - max(paint.r, max(paint.g, paint.b))));
}

void main()
{
    vec3 light = lightOn(worldNormal());
    tint = lifted(surface()) * light;
#ifdef CLOTH
    patternTint = lifted(mat3(_Color4.rgb, _Color2.rgb, _Color3.rgb) * colour.rgb) * light;
    point = texturePoint();
#endif
    place(worldPosition());
}
#else
void main()
{
#if defined(_DEBUGMODE_PERM1)
    pixel = vec4(0.03, 0.05, 0.11, 1.0);
#elif defined(CLOTH) && defined(TEXTURED)
    pixel = vec4(mix(tint, patternTint, texel(point).r), 1.0);
#else
    pixel = vec4(tint, 1.0);
#endif
}
#endif
