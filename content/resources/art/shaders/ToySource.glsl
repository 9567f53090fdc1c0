// Soft vinyl in the light of a low sun. A vertex's alpha is its glow. Whatever changes slowly is worked out for each
// vertex, for machines without a graphics card pay for every pixel. With simple shading that is all of it, and there
// are neither highlights nor rim light.

#if defined(SIMPLE) && !defined(COASTS)
#define LIT_BY_VERTEX
#endif

const vec3 Light = normalize(vec3(-0.55, 0.80, -0.62));
const vec3 Key = vec3(1.03, 0.96, 0.87);

uniform vec3 _Shade;

vec3 LightOn(vec3 normal) {
  return mix(_Shade, Key, smoothstep(-0.45, 0.85, dot(normal, Light))) +
         vec3(0.05, 0.07, 0.10) * (normal.y * 0.5 + 0.5) + vec3(0.10, 0.05, 0.02) * max(-normal.y, 0.0);
}

#ifdef LIT_BY_VERTEX
VARYING vec3 colour;
#else
VARYING vec3 normal, halfway;
VARYING vec3 paint;  // What light is multiplied with.
VARYING vec4 added;  // Glow, rim light and fog; then the strength of the highlight.
#endif

#ifdef VERTEX
uniform vec3 _SkyLow, _Eye;
uniform float _FogShare, _MistHeight;

#if defined(GLANCING) || defined(TEXTURED)
uniform vec2 _MainTexOffset;
#endif
#ifdef TEXTURED
uniform sampler2D _MainTex;
uniform float _Offset, _Radiance;
#endif

#ifdef LIVELY
uniform float _Spin, _RotationTime, _Deflation, _Shyness, _Folding, _Vanishing;

// Neighbours along the track turn a little apart, so that a row of coins ripples.
vec3 Spun(vec3 point) {
  float angle = _Spin * (_RotationTime - 0.01 * (_Eye.z + PlacePoint(vec3(0.0)).z));
  return vec3(point.x * cos(angle) + point.z * sin(angle), point.y, point.z * cos(angle) - point.x * sin(angle));
}

// 1 for what the runner has just passed under, which would hide him. He runs 37 or more ahead of the eye.
float Passed(vec3 centre) {
  return (1.0 - smoothstep(27.0, 35.0, centre.z)) * (1.0 - smoothstep(9.0, 14.0, abs(centre.x)));
}

// What is near and level with the eye covers the very point where the next obstacle appears.
float Size(vec3 centre) {
  float size = 1.0 - _Shyness * (1.0 - smoothstep(6.0, 17.0, abs(centre.y))) * (1.0 - smoothstep(90.0, 300.0, centre.z));
  return size * (1.0 - _Vanishing * Passed(centre));
}

vec3 Moved(vec3 point, float tintAlpha) {
  vec3 centre = PlacePoint(vec3(0.0));
  point.y *= 1.0 - _Folding * Passed(centre);
  return Spun(point * Size(centre) - Normal * _Deflation * (1.0 - tintAlpha));
}
#else
vec3 Spun(vec3 point) { return point; }
vec3 Moved(vec3 point, float tintAlpha) { return point; }
#endif

void main() {
  vec4 tint = Tint();
  vec3 point = PlacePoint(Moved(Position, tint.a)) + _Displacement;
#ifdef GLANCING  // Eyes are painted on and have a u of 1. The offset slides them over the face, as it is seen.
  point += Uv.x * (normalize(vec3(-point.z, 0.0, point.x)) * _MainTexOffset.x - vec3(0.0, _MainTexOffset.y, 0.0));
#endif
#ifdef TEXTURED  // One colour of the texture tints each vertex, and _Offset swells the thing.
  tint.rgb *= textureLod(_MainTex, Uv + _MainTexOffset, 0.0).rgb;
  point += normalize(PlaceDirection(Normal)) * _Offset;
#endif
  gl_Position = Project(point);

  vec3 facing = normalize(PlaceDirection(Spun(Normal)));
  vec3 toEye = -normalize(point);
#ifdef ORBITED  // The camera goes round the thing and takes the light along, so directions count as it sees them.
  vec3 ahead = normalize(transpose(_ViewProjection)[3].xyz), right = normalize(vec3(ahead.z, 0.0, -ahead.x));
  mat3 view = mat3(right, cross(ahead, right), ahead);
  facing *= view;
  toEye *= view;
#endif
#ifdef COASTS
  inland = Uv.x;
#endif

  float glow = VertexTint.a;
  vec4 fog = FogAt(point);
  if (_MistHeight > 0.0) {  // The far city rises out of the mist, and its lights and clouds shine through the fog.
    float mist = 1.0 - smoothstep(-0.4 * _MistHeight, _MistHeight, point.y + _Eye.y);
    fog.a = mix(fog.a * _FogShare * (1.0 - glow * glow), 1.0, mist);
  }
  vec3 own = VertexTint.rgb * tint.rgb;
#ifdef TEXTURED
  own = mix(own, tint.rgb, _Radiance);
  glow = mix(glow, 1.0, _Radiance);
#endif

#ifdef LIT_BY_VERTEX
  colour = mix(own * mix(LightOn(facing), vec3(1.0), glow), fog.rgb, fog.a);
#else
  normal = facing;
  halfway = Light + toEye;
  float rim = pow(1.0 - clamp(dot(facing, toEye), 0.0, 0.999), 3.0) *
              smoothstep(-0.2, 0.9, 0.6 * dot(facing, Sun) + 0.6 * facing.y) * (1.0 - smoothstep(0.85, 0.98, facing.y));
  float lit = (1.0 - glow) * (1.0 - fog.a);
  paint = own * lit;
  added = vec4(mix(own * glow, fog.rgb, fog.a) + 0.55 * rim * lit * mix(_SkyLow, vec3(1.0), 0.2), lit);
#endif
}

#elif defined(LIT_BY_VERTEX)
void main() { Result = vec4(colour, 1.0); }

#else
void main() {
  vec3 n = normalize(normal);
  float facing = max(dot(n, normalize(halfway)), 0.0);
  float squared = facing * facing, fourth = squared * squared;
  float broad = fourth * fourth * squared, cubed = broad * broad * broad;
#ifdef COASTS
  vec3 surface = Coasted(paint);
#else
  vec3 surface = paint;
#endif
  Result = vec4(surface * LightOn(n) + added.rgb + Key * (added.a * (0.20 * cubed * cubed + 0.04 * broad)), 1.0);
}
#endif
