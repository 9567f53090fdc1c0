// The sky, with the huge low sun that every line runs into.

VARYING vec3 view;

#ifdef VERTEX
uniform mat4 _InverseViewProjection;

void main() {
  vec4 seen = _InverseViewProjection * vec4(Position.xy, 0.0, 1.0);
  view = seen.xyz / seen.w;
  gl_Position = vec4(Position.xy, 1.0, 1.0);
}
#else
uniform vec3 _SkyTop, _SkyLow, _Horizon, _SunGlow;

void main() {
  vec3 direction = normalize(view);
  float sunward = dot(direction, Sun);
  vec3 colour = mix(_SkyLow, _SkyTop, smoothstep(0.02, 0.62, direction.y));
  colour = mix(_Horizon, colour, smoothstep(-0.06, 0.12, direction.y));
  float squared = max(sunward, 0.0) * sunward, fourth = squared * squared, eighth = fourth * fourth;
  colour = mix(colour, _SunGlow, 0.55 * eighth * eighth * squared);
  colour = mix(colour, _SunGlow, 0.22 * smoothstep(0.9890, 0.9893, sunward));
  Result = vec4(mix(colour, _SunGlow + 0.04, smoothstep(0.9960, 0.9962, sunward)), 1.0);
}
#endif
