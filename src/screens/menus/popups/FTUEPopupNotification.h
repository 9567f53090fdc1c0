#pragma once

#include "platform/objects/Component.h"
#include "screens/fwd.h"

namespace Tevo::Vaskor {

class FTUEPopupItem;

/// Its object shows while a first-time popup is due, and lets the player open it.
class FTUEPopupNotification : public Component {
 public:
  static void Describe(TypeBuilder<FTUEPopupNotification>& type);

  void ShowView();

 private:
  void HandleEnable() override;

  Handle<FTUEPopupItem> _ftuePopupItem;
};

}  // namespace Tevo::Vaskor
