// What everything in the world shares: the sun, the bend and the fog. Points are measured from the eye.

const vec3 Sun = normalize(vec3(0.03, 0.10, 1.0));

#ifdef VERTEX
uniform vec4 _Color;
uniform vec3 _Displacement, _FogColor, _SunGlow;
uniform vec2 _FogRange;
uniform float _Bend, _BendX, _BendY;

vec4 Tint() { return InstanceTint * _Color; }

vec4 Project(vec3 point) { return _ViewProjection * vec4(BendPoint(point, _Bend * vec2(_BendX, _BendY)), 1.0); }

// The fog's colour, and how much of the point it hides.
vec4 FogAt(vec3 point) {
  float away = length(point);
  float clear = 1.0 - clamp((away - _FogRange.x) * _FogRange.y, 0.0, 1.0);
  float sunward = max(dot(point, Sun), 0.0) / away, cubed = sunward * sunward * sunward, sixth = cubed * cubed;
  return vec4(mix(_FogColor, _SunGlow, 0.6 * sixth * sixth), 1.0 - clear * clear);
}
#endif
