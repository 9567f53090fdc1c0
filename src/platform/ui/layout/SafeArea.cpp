/*
 * Anchors the rectangle to the safe area as fractions of the screen, on enabling and in
 * HandleFrame.
 */
#include "platform/ui/layout/SafeArea.h"

#include "platform/rendering/Screen.h"

namespace Platform {

void SafeArea::HandleEnable() {
  RectanglePart::HandleEnable();
  HandleFrame();
}

void SafeArea::HandleFrame() {
  const Rect safe = Screen::SafeArea();
  // At least one pixel each way, so nothing below divides by zero.
  const Vector2 screen = glm::max(Screen::Size(), 1.f);
  Area().SetAnchors({safe.Min() / screen, safe.Max() / screen, Area().Pivot()});
}

}  // namespace Platform
