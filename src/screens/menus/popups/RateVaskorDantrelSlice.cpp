/*
 * Asks for a rating and records the answer in the profile. BestRequest picks the wording and the
 * page from what is configured, and the buttons lead to one of three outcomes: rated, never ask
 * again, or postponed. Each outcome writes its own field of the rating state and ends in
 * SaveAndGoBack, so the answer is saved before the popup closes.
 */
#include "screens/menus/popups/RateVaskorDantrelSlice.h"

#include "controllers/Hub.h"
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

// Returns a reference, so that assignments through it change the profile itself and not a copy.
RateVaskorDantrelState& Rating() { return Hub::Profile()->RateVaskorDantrelState; }

struct Request {
  /// The address to open; empty when the button only closes the popup.
  std::string Page;
  const char* TextKey;
  const char* ButtonKey;
};

// The first address that is not empty wins: the store, then the support site, then a plain "like"
// without a page.
Request BestRequest() {
  if (const std::string store = StoreSettings::Read().RatingUrl(); !store.empty())
    return {store, "ui.rate.text", "ui.rate.rate"};
  if (const std::string site = SitePages::Support(); !site.empty()) return {site, "ui.rate.writeText", "ui.rate.write"};
  return {"", "ui.rate.likeText", "ui.rate.like"};
}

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
  const Request request = BestRequest();
  _requestText->SetText(Localization::Instance().GetString(request.TextKey));
  _buttonText->SetText(Localization::Instance().GetString(request.ButtonKey));
  // The back key takes the same path as the "later" button, so it also honours the "don't show
  // again" toggle.
  _backButtonEvent->AddListener(WhileShown(), this, &RateVaskorDantrelSlice::LaterButtonClicked);
}

void RateVaskorDantrelSlice::RateButtonClicked() {
  // The toggle is not looked at here: a player who chooses to rate is recorded as having rated.
  if (CanAnswer()) SendToShop();
}

void RateVaskorDantrelSlice::LaterButtonClicked() {
  if (!CanAnswer()) return;
  if (_dontShowAgain)
    DontShowAgain();
  else
    Postpone();
}

void RateVaskorDantrelSlice::SendToShop() {
  // Uses the same choice as PrepareShow, so the page matches the text on the button.
  const std::string page = BestRequest().Page;
  if (page.empty())
    _genericDropdownShow->Raise(Localization::Instance().GetString("ui.rate.thanks"));
  else if (!OpenPage(page, *_genericDropdownShow))
    return Postpone();
  // Reached when the page opened or when there was none to open. A page that fails to open has
  // already returned through Postpone, so it does not count as a rating.
  Rating().HasRated = true;
  SaveAndGoBack();
}

void RateVaskorDantrelSlice::DontShowAgain() {
  Rating().NeverAskForRating = true;
  SaveAndGoBack();
}

void RateVaskorDantrelSlice::Postpone() {
  // Counted from the runs made so far: postponing after 25 runs stores 35.
  Rating().AskAfterRunNumber = Hub::Profile()->TotalRuns + RunsDelayWhenPostponing;
  SaveAndGoBack();
}

void RateVaskorDantrelSlice::SaveAndGoBack() {
  GameStateManager::Instance().SaveProfileLocally(false);
  GoBack();
}

}  // namespace Tevo::Vaskor
