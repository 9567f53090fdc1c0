/*
 * Builds the pieces that heads share: skull, eyes, mouth, hair, tufts and the window in a hood.
 * HeadWithHair starts from BareHead and adds ears and hair to its skull. The crest is left empty
 * for the caller to fill.
 */
#include "art/figures/HeadParts.h"

#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

Shape Egg(float bottomScale, float topScale) {
  return RoundedBox({4.9f, 4.4f, 4.5f}, 2.05f, 3).Taper(-2.2f, 2.2f, bottomScale, topScale);
}

Shape Eyes() {
  // The glints join after the mirror and are both shifted by +.14, to x = -.94 and 1.18, so the
  // light seems to come from one side.
  const auto glint = [](float x) { return Ball({.15f, .2f, .08f}, 8).Paint(Cream, 1).Move(x + .14f, .14f, 2.38f); };
  return Ball({.45f, .78f, .2f}, 14)
      .Paint(Ink)
      .Dip(-.3f, glm::mix(Ink, Violet, .75f))
      .Rotate(Y, 14)
      .Move(1.1f, -.18f, 2.18f)
      .Mirror()
      .Add(glint(-1.08f))
      .Add(glint(1.04f));
}

Shape Smile() {
  Outline open{{.25f, .06f}, {-.25f, .06f}};
  // The arc runs from (-.6, .17) down to y = -.49 and up to (.6, .17), and closes against the two
  // points of the upper edge.
  AppendArc(open, {0, .17f}, {.6f, .66f}, 180, 360, 10);
  return Extrude(open, .2f, .03f).Paint(Hex(0x8E2F3C)).Dip(-.24f, Coral).Rotate(X, 30).Move(0, -1.16f, 2.04f);
}

}  // namespace

HeadParts BareHead(Rgb skin) {
  const Shape cheeks =
      Ball({.5f, .34f, .12f}, 10).Paint(glm::mix(skin, Coral, .42f)).Rotate(Y, 36).Move(1.66f, -1.02f, 1.8f).Mirror();
  const Shape nose = Ball({.27f, .22f, .24f}, 8).Paint(skin * Rgb(.96f, .8f, .78f)).Move(0, -.66f, 2.3f);
  return {
      .Skull =
          Egg(1.05f, .93f).Gradient(skin * Rgb(.93f, .84f, .84f), Lite(skin, .1f), -2.2f, 1.6f).Add(cheeks).Add(nose),
      .Eyes = Eyes(),
      .Mouth = Smile()};
}

HeadParts HeadWithHair(Rgb skin, const Shape& hair) {
  HeadParts head = BareHead(skin);
  head.Skull.Add(Ball({.5f, .62f, .55f}, 10).Paint(skin * Rgb(.96f, .88f, .86f)).Move(2.52f, -.4f, .1f).Mirror());
  head.Skull.Add(hair);
  return head;
}

Shape Hair(Rgb paint, float fringe, float nape) {
  // The shell is 9% larger than the skull, to lie outside it. Its lower edge is at `nape` behind z
  // = -.9 and at `fringe` before z = 1.3. With -1.6 and 1 it is halfway, at -.3, where z = .2.
  return Egg(1.04f, .95f)
      .Scale(1.09f)
      .Move(0, .16f, -.12f)
      .Gradient(Dark(paint, .8f), Lite(paint, .14f), -1.8f, 2.4f)
      .Carve([=](Vector3 point) { return point.y - glm::mix(nape, fringe, glm::smoothstep(-.9f, 1.3f, point.z)); });
}

Shape Tuft(Rgb paint, Vector3 radii, Vector3 centre, int segments) {
  return Ball(radii, segments).Gradient(Dark(paint, .93f), Lite(paint, .2f), -radii.y, radii.y).Move(centre);
}

Shape WithWindow(Shape hood, Vector2 centre, Vector2 radii) {
  // The comparison counts as 1 in front and 0 behind. At the centre of the oval the value is -1 in
  // front, which is carved away, and 0 behind, which stays.
  return hood.Carve([=](Vector3 point) { return glm::length((Vector2(point) - centre) / radii) - (point.z > 0); });
}

}  // namespace Tevo::Art
