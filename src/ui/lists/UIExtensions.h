#pragma once

#include "platform/maths/Rect.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI::UIExtensions {

void CopyLayout(LayoutElement& target, const LayoutElement& source);
/// From its bottom left to its top right corner, in x and y.
Rect GetWorldRect(const Rectangle& rectangle);
Rect GetLocalRectRelativeTo(const Rectangle& source, const Rectangle& target);

}  // namespace Tevo::Components::UI::UIExtensions
