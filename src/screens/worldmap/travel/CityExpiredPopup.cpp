/*
 * Puts the city name from the navigation context into the label before the popup shows; without
 * that context it logs an error and leaves the label's text as it was.
 */
#include "screens/worldmap/travel/CityExpiredPopup.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

void CityExpiredPopup::Describe(TypeBuilder<CityExpiredPopup>& type) {
  type.Base<MapPanelPart>();
  type.Field("_label", &CityExpiredPopup::_label, UI::Required());
}

void CityExpiredPopup::HandlePrepareShow() {
  if (const auto context = _slice->NavigationContext()->TryGet<CityExpirationContext>())
    _label->SetText(context->CityName);
  else
    Console::WriteError("CityExpirationPopup didn't get name of expired city!");
}

}  // namespace Tevo::Vaskor
