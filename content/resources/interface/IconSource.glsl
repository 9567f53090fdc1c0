// Two effects on an interface image, driven by _MaskProgress. Both sweep from the bottom left to the top right.
VARYING vec2 uv;
VARYING vec4 tint;
VARYING float along;

#ifdef VERTEX
void main() {
  uv = Uv;
  tint = vec4(VertexTint.rgb * VertexTint.a, VertexTint.a);
  along = (Normal.x + Normal.y) / 2.0;
  gl_Position = _ViewProjection * vec4(PlacePoint(Position), 1.0);
}
#else
uniform sampler2D _MainTex;
uniform sampler2D _IconMap;
uniform float _MainTexPremultiplied;
uniform float _MaskProgress;
uniform float _Shines;
uniform vec3 _Silhouette;

const float Edge = 0.08;
const float ShineWidth = 0.2;

// From 0, a silhouette, to 1, in full colour.
vec3 Revealed(vec3 colour, float alpha) {
  float front = _MaskProgress * (1.0 + Edge);
  return mix(colour, _Silhouette * alpha, smoothstep(front - Edge, front, along));
}

// A band of light has crossed at 2.
vec3 Shining(vec3 colour, float alpha) {
  float middle = mix(-ShineWidth, 1.0 + ShineWidth, _MaskProgress / 2.0);
  return mix(colour, vec3(alpha), 0.8 * (1.0 - smoothstep(0.0, ShineWidth, abs(along - middle))));
}

void main() {
  vec4 texel = _Shines > 0.5 ? texture(_IconMap, uv, -0.5) : texture(_MainTex, uv, -0.5);
  vec3 colour = texel.rgb * max(texel.a, _MainTexPremultiplied);
  Result = tint * vec4(_Shines > 0.5 ? Shining(colour, texel.a) : Revealed(colour, texel.a), texel.a);
}
#endif
