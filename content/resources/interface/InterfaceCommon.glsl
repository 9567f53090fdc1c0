// What the shaders of interface images share, with their whole vertex half.
VARYING vec2 uv;
VARYING vec2 place;  // In the image, from 0 at the bottom left to 1.
VARYING vec4 tint;   // Its colour is multiplied by its alpha.

#ifdef VERTEX
void main() {
  uv = Uv;
  place = Normal.xy;
  tint = vec4(VertexTint.rgb * VertexTint.a, VertexTint.a);
  gl_Position = _ViewProjection * vec4(PlacePoint(Position), 1.0);
}
#else
uniform sampler2D _MainTex;
uniform float _MainTexPremultiplied;

vec4 Premultiplied(vec4 texel) { return vec4(texel.rgb * max(texel.a, _MainTexPremultiplied), texel.a); }
#endif
