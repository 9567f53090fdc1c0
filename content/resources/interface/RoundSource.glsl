// Cuts a whole texture to a disc.
#ifdef FRAGMENT
void main() {
  float radius = 2.0 * distance(uv, vec2(0.5));
  float inside = clamp((1.0 - radius) / fwidth(radius), 0.0, 1.0);
  Result = tint * inside * Premultiplied(texture(_MainTex, uv));
}
#endif
