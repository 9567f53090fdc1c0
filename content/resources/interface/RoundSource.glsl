// Cuts a whole texture to a disc.
VARYING vec2 uv;
VARYING vec4 tint;

#ifdef VERTEX
void main() {
  uv = Uv;
  tint = vec4(VertexTint.rgb * VertexTint.a, VertexTint.a);
  gl_Position = _ViewProjection * vec4(PlacePoint(Position), 1.0);
}
#else
uniform sampler2D _MainTex;
uniform float _MainTexPremultiplied;

void main() {
  vec4 texel = texture(_MainTex, uv);
  float radius = 2.0 * distance(uv, vec2(0.5));
  float inside = clamp((1.0 - radius) / fwidth(radius), 0.0, 1.0);
  Result = tint * inside * vec4(texel.rgb * max(texel.a, _MainTexPremultiplied), texel.a);
}
#endif
