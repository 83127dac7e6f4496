// Stands in front of every shader. Each file holds both stages; uniforms that start with "_" come from the material.

uniform float time;

#ifdef VERTEX
#define VARYING out

layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec2 uv2;
layout(location = 4) in vec4 colour;

uniform mat4 meshToWorld;
uniform mat4 worldToClip;
uniform vec4 textureScaleOffset;
uniform vec3 towardsLight;
uniform vec3 keyLight;
uniform vec3 shadeLight;
uniform vec3 viewDirection;

#ifdef SKINNED
// Bone numbers alternate with the bits of their weights.
layout(location = 5) in ivec4 firstBones;
layout(location = 6) in ivec4 lastBones;

// Three texels per bone, as a whole side has more bones than uniforms could hold.
uniform sampler2D bones;

mat3x4 weighted(ivec2 bone)
{
    return intBitsToFloat(bone.y) * mat3x4(
        texelFetch(bones, ivec2(0, bone.x), 0), texelFetch(bones, ivec2(1, bone.x), 0), texelFetch(bones, ivec2(2, bone.x), 0));
}

mat4x3 pose()
{
    mat3x4 sum = weighted(firstBones.xy);
#ifdef BLENDED_BONES
    sum += weighted(firstBones.zw) + weighted(lastBones.xy) + weighted(lastBones.zw);
#endif
    return transpose(sum);
}
#else
mat4x3 pose()
{
    return mat4x3(meshToWorld);
}
#endif

vec3 worldPosition()
{
    return pose() * vec4(position, 1.0);
}

// Cofactors in place of an inverse keep the normal finite at scale 0.
vec3 worldNormal()
{
    mat3 axes = mat3(pose());
    mat3 cofactors = mat3(cross(axes[1], axes[2]), cross(axes[2], axes[0]), cross(axes[0], axes[1]));
    vec3 turned = cofactors * normal * (dot(axes[0], cofactors[0]) < 0.0 ? -1.0 : 1.0);
    return turned * inversesqrt(max(dot(turned, turned), 1e-30));
}

vec2 texturePoint()
{
    return uv * textureScaleOffset.xy + textureScaleOffset.zw;
}

void place(vec3 world)
{
    gl_Position = worldToClip * vec4(world, 1.0);
}

vec3 lightOn(vec3 surface)
{
#ifdef TWO_SIDED
    surface = faceforward(surface, viewDirection, surface);
#endif
    float sky = 0.92 + 0.08 * surface.y;
    return shadeLight * sky + keyLight * max(dot(surface, towardsLight), 0.0);
}
#else
#define VARYING in

out vec4 pixel;

uniform sampler2D mainTexture;
uniform vec4 _LerpColor;
uniform vec4 _SheenColor;
uniform float _SheenScroll;

vec4 texel(vec2 point)
{
#ifdef TEXTURED
    return texture(mainTexture, point);
#else
    return vec4(1.0);
#endif
}

// The flash and the travelling highlight; "across" runs from 0 to 1 over the surface.
vec4 withEffects(vec4 base, float across)
{
#ifdef EFFECTS
    float sheen = 1.0 - smoothstep(0.06, 0.14, abs(across - (_SheenScroll * 1.4 - 0.2)));
    base.rgb = mix(base.rgb + _SheenColor.rgb * _SheenColor.a * sheen, _LerpColor.rgb, clamp(_LerpColor.a, 0.0, 1.0));
#endif
    return base;
}
#endif
