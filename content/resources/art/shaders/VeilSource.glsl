// Unlit and see-through: shadows and streaks where _Covering is 1, added light where it is 0.

VARYING vec4 colour;
VARYING float opacity;

#ifdef VERTEX
uniform float _Covering;

void main() {
  vec3 point = PlacePoint(Position) + _Displacement;
  gl_Position = Project(point);
  vec4 tint = VertexTint * Tint();
  colour = vec4(tint.rgb, _Covering);
  opacity = tint.a * (1.0 - FogAt(point).a);
}
#else
void main() { Result = colour * opacity; }
#endif
