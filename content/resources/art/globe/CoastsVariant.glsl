// Lays the sea, its shallows and the beaches over the land's paint.
#define COASTS
VARYING float inland;  // Degrees from the coast, negative at sea.

#ifdef FRAGMENT
uniform vec3 _Sea, _Shelf, _Shallows, _Beach;

vec3 Coasted(vec3 land) {
  float pixel = max(fwidth(inland), 0.001);
  vec3 beyond = clamp((inland - vec3(-1.1, 0.0, 0.5)) / pixel + 0.5, 0.0, 1.0);
  vec3 colour = mix(_Sea, _Shelf, smoothstep(-6.5, 0.0, inland));
  return mix(mix(mix(colour, _Shallows, beyond.x), _Beach, beyond.y), land, beyond.z);
}
#endif
