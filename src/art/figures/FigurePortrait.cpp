/*
 * Turns a figure's look into a picture of its head, using the four look fields described here.
 */
#include "art/figures/FigurePortrait.h"

#include "art/figures/Heads.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void FigurePortrait::Describe(TypeBuilder<FigurePortrait>& type) {
  type.Base<Sprite>();
  type.Field("Head", &FigureLook::Head);
  type.Field("Skin", &FigureLook::Skin);
  type.Field("HeadPaints", &FigureLook::HeadPaints);
  type.Field("Hair", &FigureLook::Hair);
}

std::function<Shape()> FigurePortrait::Recipe() const {
  // At 180 the face would point to -z; 166 leaves it 14 degrees off that line.
  constexpr float Turn = 166;  // A figure looks towards +z.
  // The closure holds its own copy of the look, not a pointer to this portrait.
  return [look = FigureLook(*this)] { return FigureHead(look).Rotate(Y, Turn); };
}

}  // namespace Tevo::Art
