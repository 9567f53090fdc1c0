// Two effects on an interface image, driven by _MaskProgress. Both sweep from the bottom left to the top right.
#ifdef FRAGMENT
uniform sampler2D _IconMap;
uniform float _MaskProgress;
uniform float _Shines;
uniform vec3 _Silhouette;

const float Edge = 0.08;
const float ShineWidth = 0.2;

// From 0, a silhouette, to 1, in full colour.
vec3 Revealed(vec4 texel, float along) {
  float front = _MaskProgress * (1.0 + Edge);
  return mix(texel.rgb, _Silhouette * texel.a, smoothstep(front - Edge, front, along));
}

// A band of light has crossed at 2.
vec3 Shining(vec4 texel, float along) {
  float middle = mix(-ShineWidth, 1.0 + ShineWidth, _MaskProgress / 2.0);
  return mix(texel.rgb, vec3(texel.a), 0.8 * (1.0 - smoothstep(0.0, ShineWidth, abs(along - middle))));
}

void main() {
  float along = (place.x + place.y) / 2.0;
  vec4 texel = Premultiplied(_Shines > 0.5 ? texture(_IconMap, uv, -0.5) : texture(_MainTex, uv, -0.5));
  Result = tint * vec4(_Shines > 0.5 ? Shining(texel, along) : Revealed(texel, along), texel.a);
}
#endif
