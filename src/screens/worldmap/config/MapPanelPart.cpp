/*
 * Connects a component to the lifecycle events of its slice, so that derived parts merely override
 * the handlers they need.
 */
#include "screens/worldmap/config/MapPanelPart.h"

#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

void MapPanelPart::Describe(TypeBuilder<MapPanelPart>& type) {
  type.Base<Component>();
  type.Field("_slice", &MapPanelPart::_slice, UI::Required());
}

void MapPanelPart::HandleWake() {
  // A pointer to a virtual method calls the override of the actual object. A derived class that
  // overrides HandleWake must call this one, or none of its handlers are connected.
  _slice->OnInitialize.Add(this, &MapPanelPart::HandleInitialize);
  _slice->OnPrepareShow.Add(this, &MapPanelPart::HandlePrepareShow);
  _slice->OnShow.Add(this, &MapPanelPart::HandleShow);
  _slice->OnUpdateSlice.Add(this, &MapPanelPart::HandleUpdateSlice);
  _slice->OnPrepareHide.Add(this, &MapPanelPart::HandlePrepareHide);
  _slice->OnHide.Add(this, &MapPanelPart::HandleHide);
}

}  // namespace Tevo::Vaskor
