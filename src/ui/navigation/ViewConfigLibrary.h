#pragma once

#include <vector>

#include "platform/objects/Asset.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

struct PopupViewConfigMapping {
  static void Describe(TypeBuilder<PopupViewConfigMapping>& type);

  std::string PopupType;
  Handle<UI::ViewConfig> ViewConfig;
};

/// Finds the views that the game data names. Case counts; what it does not hold is missing.
class ViewConfigLibrary : public Asset {
 public:
  static void Describe(TypeBuilder<ViewConfigLibrary>& type);

  Handle<UI::ViewConfig> GetViewConfig(std::string_view name) const;
  Handle<UI::ViewConfig> GetViewForPopup(std::string_view popupType) const;

 private:
  std::vector<Handle<UI::ViewConfig>> _allViewConfigs;
  std::vector<PopupViewConfigMapping> _popupViewConfigs;
};

}  // namespace Tevo::Vaskor
