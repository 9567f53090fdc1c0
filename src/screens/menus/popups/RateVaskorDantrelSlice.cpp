#include "screens/menus/popups/RateVaskorDantrelSlice.h"

#include "controllers/GameStateManager.h"
#include "core/channels/EventChannel.h"
#include "meta/profile/ProfileState.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/menus/popups/StoreSettings.h"
#include "screens/menus/settings/SitePages.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {
namespace {

RateVaskorDantrelState& Rating() { return GameStateManager::Instance().Profile()->RateVaskorDantrelState; }

}  // namespace

void RateVaskorDantrelSlice::Describe(TypeBuilder<RateVaskorDantrelSlice>& type) {
  type.Base<StepReportingSlice>();
  type.Field("_backButtonEvent", &RateVaskorDantrelSlice::_backButtonEvent, UI::Required());
  type.Field("_genericDropdownShow", &RateVaskorDantrelSlice::_genericDropdownShow, UI::Required());
  type.Field("_requestText", &RateVaskorDantrelSlice::_requestText, UI::Required());
  type.Field("_buttonText", &RateVaskorDantrelSlice::_buttonText, UI::Required());
  type.Operation("ToggleDontShowAgain", &RateVaskorDantrelSlice::ToggleDontShowAgain);
  type.Operation("RateButtonClicked", &RateVaskorDantrelSlice::RateButtonClicked);
  type.Operation("LaterButtonClicked", &RateVaskorDantrelSlice::LaterButtonClicked);
}

void RateVaskorDantrelSlice::PrepareShow() {
  StepReportingSlice::PrepareShow();
  const bool hasStore = !StoreSettings::Read().RatingUrl().empty();
  _requestText->SetText(Localization::Instance().GetString(hasStore ? "ui.rate.text" : "ui.rate.writeText"));
  _buttonText->SetText(Localization::Instance().GetString(hasStore ? "ui.rate.rate" : "ui.rate.write"));
  _backButtonEvent->AddListener(this, &RateVaskorDantrelSlice::LaterButtonClicked);
}

void RateVaskorDantrelSlice::PrepareHide() {
  StepReportingSlice::PrepareHide();
  _backButtonEvent->RemoveListener(this, &RateVaskorDantrelSlice::LaterButtonClicked);
}

void RateVaskorDantrelSlice::RateButtonClicked() {
  if (CanAnswer()) SendToShop();
}

void RateVaskorDantrelSlice::LaterButtonClicked() {
  if (CanAnswer()) _dontShowAgain ? DontShowAgain() : Postpone();
}

void RateVaskorDantrelSlice::SendToShop() {
  const std::string store = StoreSettings::Read().RatingUrl();
  if (!OpenPage(store.empty() ? SitePages::Support() : store, *_genericDropdownShow)) return Postpone();
  Rating().HasRated = true;
  SaveAndGoBack();
}

void RateVaskorDantrelSlice::DontShowAgain() {
  Rating().NeverAskForRating = true;
  SaveAndGoBack();
}

void RateVaskorDantrelSlice::Postpone() {
  Rating().AskAfterRunNumber = GameStateManager::Instance().Profile()->TotalRuns + RunsDelayWhenPostponing;
  SaveAndGoBack();
}

void RateVaskorDantrelSlice::SaveAndGoBack() {
  GameStateManager::Instance().SaveProfileLocally(false);
  GoBack();
}

}  // namespace Tevo::Vaskor
