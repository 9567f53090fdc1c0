/*
 * Takes the city to reveal from the navigation context and plays it as a chain of callbacks.
 * Preparing fills the widget and hides OK, showing starts the unlock, and the end of the unlock
 * brings in the button and the back key. Either of these starts the dismissal, whose end notifies
 * the opener and closes the slice.
 */
#include "screens/worldmap/reveal/MapCityRevealPopup.h"

#include "core/channels/EventChannel.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/config/MapConfig.h"
#include "screens/worldmap/reveal/CityRevealWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/Slice.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Vaskor {

void MapCityRevealPopup::Describe(TypeBuilder<MapCityRevealPopup>& type) {
  type.Base<MapPanelPart>();
  type.Field("_cityRevealWidget", &MapCityRevealPopup::_cityRevealWidget, UI::Required());
  type.Field("_mapConfig", &MapCityRevealPopup::_mapConfig, UI::Required());
  type.Field("_okButton", &MapCityRevealPopup::_okButton, UI::Required());
  type.Field("_backHandlingEvent", &MapCityRevealPopup::_backHandlingEvent, UI::Required());
}

void MapCityRevealPopup::HandlePrepareShow() {
  _cityRevealContext = _slice->NavigationContext()->TryGet<CityRevealContext>();
  // The context is fetched anew for each showing, so a null one also keeps HandleShow from
  // starting the unlock. OK is left unbound in that case, and Close can therefore rely on a
  // context.
  if (!_cityRevealContext) {
    return Console::WriteError(
        "Opened city reveal popup without sending data about which city to reveal, should never happen!");
  }
  _cityRevealWidget->Initialize(_cityRevealContext->CityID);
  _okButton->Owner()->SetActive(false);
  _okButton->OnClick.Add(_slice->WhileShown(), this, &MapCityRevealPopup::HandleOk);
  _isDismissed = false;
}

void MapCityRevealPopup::HandleShow() {
  if (_cityRevealContext)
    _cityRevealWidget->DoCityUnlockRoutine({_slice->WhileShown(), this, &MapCityRevealPopup::ShowOkButton});
}

// The back key is bound only now, so it cannot cut the unlock short.
void MapCityRevealPopup::ShowOkButton() {
  StartRoutine(AnimationCurveTweens::DoScale(_okButton->Owner(), _mapConfig->OkButtonScaleAnimation));
  _backHandlingEvent->AddListener(_slice->WhileShown(), this, &MapCityRevealPopup::HandleOk);
}

void MapCityRevealPopup::HandleOk() {
  // The button and the back key both lead here. The exchange lets the first press through and
  // ignores the rest, so the dismissal is not started twice in one showing.
  if (std::exchange(_isDismissed, true)) return;
  StopAllRoutines();
  _cityRevealWidget->DoDismissRoutine({this, &MapCityRevealPopup::Close});
}

void MapCityRevealPopup::Close() {
  _cityRevealContext->OnPopupClosing();
  UI::CloseWhenReady(*_slice);  // A failed download of another city may have put its message on top.
}

}  // namespace Tevo::Vaskor
