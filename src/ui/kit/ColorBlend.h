#pragma once

#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Colours the graphic on its object between two colours, so that a shared clip need not know them.
class ColorBlend : public Component {
 public:
  static void Describe(TypeBuilder<ColorBlend>& type);
  void HandleFieldsChanged() override;

 private:
  void HandleEnable() override { HandleFieldsChanged(); }

  Color _from, _to;
  float _share = 0;
};

}  // namespace Tevo::Components::UI
