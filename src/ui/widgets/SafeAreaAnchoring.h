#pragma once

#include "platform/maths/Rect.h"
#include "platform/ui/layout/RectanglePart.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

enum class SafeAreaAnchoringType {
  None,            ///< The whole range.
  Anchor,          ///< The safe area.
  AnchorMirrored,  ///< The larger of the two insets, at both ends.
};

/// Keeps a rectangle whose parent fills the screen clear of notches and round corners.
class SafeAreaAnchoring : public RectanglePart {
 public:
  static void Describe(TypeBuilder<SafeAreaAnchoring>& type);

  bool ShouldUpdateAnchoring() const;
  void UpdateAnchoring();

 private:
  void HandleWake() override { UpdateAnchoring(); }
  void HandleLateFrame() override;

  SafeAreaAnchoringType _verticalAnchoring = SafeAreaAnchoringType::None;
  SafeAreaAnchoringType _horizontalAnchoring = SafeAreaAnchoringType::None;
  Rect _lastSafeAreaRect;
};

}  // namespace Tevo::Components::UI
