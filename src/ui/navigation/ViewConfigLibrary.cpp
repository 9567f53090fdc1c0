/*
 * Looks views up by asset name or by popup type, with a linear search through each list in which
 * the first match wins.
 */
#include "ui/navigation/ViewConfigLibrary.h"

#include "platform/types/TypeBuilder.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {

void PopupViewConfigMapping::Describe(TypeBuilder<PopupViewConfigMapping>& type) {
  type.Field("PopupType", &PopupViewConfigMapping::PopupType);
  type.Field("ViewConfig", &PopupViewConfigMapping::ViewConfig);
}

void ViewConfigLibrary::Describe(TypeBuilder<ViewConfigLibrary>& type) {
  type.Base<Asset>();
  type.Field("_allViewConfigs", &ViewConfigLibrary::_allViewConfigs);
  type.Field("_popupViewConfigs", &ViewConfigLibrary::_popupViewConfigs);
}

// Unset entries are skipped, so a gap in the list does no harm.
Handle<UI::ViewConfig> ViewConfigLibrary::GetViewConfig(std::string_view name) const {
  for (const Handle<UI::ViewConfig>& view : _allViewConfigs)
    if (view && view->Name() == name) return view;
  return nullptr;
}

// The first mapping of the type decides even if its view is unset; a later one for the same type
// is not tried.
Handle<UI::ViewConfig> ViewConfigLibrary::GetViewForPopup(std::string_view popupType) const {
  for (const PopupViewConfigMapping& mapping : _popupViewConfigs)
    if (mapping.PopupType == popupType) return mapping.ViewConfig;
  return nullptr;
}

}  // namespace Tevo::Vaskor
