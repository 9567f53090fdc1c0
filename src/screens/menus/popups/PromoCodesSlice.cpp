/*
 * Redeems a typed code and reports the outcome. HandleEnterCode locks the button, takes the busy
 * overlay and starts the request; the answer comes back through one of two events, CodeAccepted or
 * CodeDeclined. Both handlers release the overlay, but only a refusal unlocks the button again.
 */
#include "screens/menus/popups/PromoCodesSlice.h"

#include <algorithm>

#include "account/records/ServiceResponse.h"
#include "controllers/Hub.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/social/BasePromoCodesMetaController.h"
#include "offers/rewards/RewardViewSystem.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {
namespace {

constexpr int CodeUsedAlready = 409;
/// And above.
constexpr int NobodyAnswered = 500;

}  // namespace

void PromoCodesSlice::Describe(TypeBuilder<PromoCodesSlice>& type) {
  type.Base<Slice>();
  type.Field("_rewardViewSystem", &PromoCodesSlice::_rewardViewSystem, UI::Required());
  type.Field("_inputField", &PromoCodesSlice::_inputField, UI::Required());
  type.Field("_buttonEnabled", &PromoCodesSlice::_buttonEnabled, UI::Required());
  type.Field("_buttonDisabled", &PromoCodesSlice::_buttonDisabled, UI::Required());
  type.Field("_errorGroup", &PromoCodesSlice::_errorGroup, UI::Required());
  type.Field("_errorText", &PromoCodesSlice::_errorText, UI::Required());
  type.Field("_busyOverlayEvent", &PromoCodesSlice::_busyOverlayEvent, UI::Required());
  type.Operation("HandleEnterCode", &PromoCodesSlice::HandleEnterCode);
}

void PromoCodesSlice::PrepareShow() {
  Slice::PrepareShow();
  _inputField->SetText("");
  _errorGroup->SetActive(false);
  AllowSending(true);
  // Both subscriptions are tied to the time the slice is shown, so showing it again does not stack
  // up handlers.
  Hub::PromoCodes().CodeAccepted.Add(WhileShown(), this, &PromoCodesSlice::HandleCodeAccepted);
  Hub::PromoCodes().CodeDeclined.Add(WhileShown(), this, &PromoCodesSlice::HandleCodeDeclined);
}

void PromoCodesSlice::PrepareHide() {
  Slice::PrepareHide();
  // Releases the overlay if the slice is hidden before an answer, as neither handler would then do
  // it.
  _busy.reset();
}

void PromoCodesSlice::HandleEnterCode() {
  // A held overlay means that a code is still on its way, so a second press is dropped.
  if (_busy) return;
  AllowSending(false);
  _errorGroup->SetActive(false);
  _busy = ThinkingOverlay::HoldOver(_busyOverlayEvent);
  Start(Hub::PromoCodes().Redeem(_inputField->Text()));
}

void PromoCodesSlice::HandleCodeAccepted(const std::vector<Meta::Data::RewardItemData>& rewards) {
  const auto canGrant = [](const auto& reward) { return Hub::Rewards().CanGrant(reward); };
  // An empty list counts as a refusal too, since none_of is true for it. One grantable reward is
  // enough to go on, and then the whole list is passed to the wallet.
  if (std::ranges::none_of(rewards, canGrant)) return HandleCodeDeclined(HttpStatusCode::BadRequest);
  // The send button stays disabled from here on; PrepareShow enables it for the next visit.
  _busy.reset();
  Hub::Rewards().AddRewardsToWallet(rewards, Meta::Data::RewardOrigin::Promocodes);
  Hub::ProfileController().SaveProfileOnline();
  _rewardViewSystem->ShowMultipleRewardViews(rewards, RewardPlacement::Default);
}

void PromoCodesSlice::HandleCodeDeclined(int status) {
  _busy.reset();
  AllowSending(true);
  _errorGroup->SetActive(true);
  const Localization& texts = Localization::Instance();
  // 503 gives the connection text and leaves the field alone. 409 gives "error_409" and 400 gives
  // "error_generic", and both put the player back into the field to correct the code.
  if (status >= NobodyAnswered) return _errorText->SetText(texts.GetString("ui.myData.connectionError"));
  _errorText->SetText(texts.GetString("ui", "promoCodes", status == CodeUsedAlready ? "error_409" : "error_generic"));
  _inputField->BeginEditing();
}

void PromoCodesSlice::AllowSending(bool isAllowed) {
  _buttonEnabled->SetActive(isAllowed);
  _buttonDisabled->SetActive(!isAllowed);
}

}  // namespace Tevo::Vaskor
