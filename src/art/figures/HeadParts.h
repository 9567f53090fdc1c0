#pragma once

#include "art/kit/Shape.h"

// What every head is made of. All is modelled around the centre of the head, with the face towards +z.
namespace Tevo::Art {

/// One for each bone. A roll flattens the crest, so whatever stands high belongs to it.
struct HeadParts {
  Shape Skull, Crest, Eyes, Mouth;
};

HeadParts BareHead(Rgb skin);
/// A head whose ears show.
HeadParts HeadWithHair(Rgb skin, const Shape& hair);
/// Reaches down to `fringe` above the face and to `nape` at the back.
Shape Hair(Rgb paint, float fringe, float nape);
Shape Tuft(Rgb paint, Vector3 radii, Vector3 centre, int segments = 12);
/// Cuts an oval window for the face out of a hood.
Shape WithWindow(Shape hood, Vector2 centre, Vector2 radii);

}  // namespace Tevo::Art
