/*
 * Shows what the reward of the surrounding screen would become if it were multiplied, and reports
 * when the video for it was watched. The reward comes from the navigation context of the parent
 * slice and nothing is paid here. Double has a text of its own, while higher multipliers show the
 * resulting total.
 */
#include "screens/common/adverts/RewardMultiplierAdWatchingControl.h"

#include "offers/rewards/RewardStateInfos.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void RewardMultiplierAdWatchingControl::Describe(TypeBuilder<RewardMultiplierAdWatchingControl>& type) {
  using Control = RewardMultiplierAdWatchingControl;
  type.Base<RewardedAdWatchingControl>();
  type.Field("_parentSlice", &Control::_parentSlice, UI::Required());
  type.Field("_doubleMultiplierRoot", &Control::_doubleMultiplierRoot, UI::Required());
  type.Field("_highMultiplierRoot", &Control::_highMultiplierRoot, UI::Required());
  type.Field("_doubleMultiplierText", &Control::_doubleMultiplierText, UI::Required());
  type.Field("_highMultiplierText", &Control::_highMultiplierText, UI::Required());
  type.Field("_bonusAmountText", &Control::_bonusAmountText, UI::Required());
}

// Reads the context anew at each update, so the offer follows the reward that the slice holds at
// that time.
std::optional<Meta::Data::RewardItemData> RewardMultiplierAdWatchingControl::GetNextVideoReward() {
  const auto details = _parentSlice->NavigationContext()->TryGet<RewardDetailsStateInfo>();
  if (!details) return std::nullopt;
  return details->Reward;
}

void RewardMultiplierAdWatchingControl::UpdateVisuals() {
  RewardedAdWatchingControl::UpdateVisuals();
  // Without a reward the roots and texts stay as they were.
  if (!Reward) return;
  const auto& texts = Localization::Instance();
  const int multiplier = Reward->Multiplier;
  _doubleMultiplierRoot->SetActive(multiplier == 2);
  // Exactly one of the two roots is active. A multiplier of 3 on a value of 200 shows the high one
  // with 600, and a multiplier of 2 shows the double one without a total.
  _highMultiplierRoot->SetActive(multiplier != 2);
  if (multiplier == 2)
    _doubleMultiplierText->SetText(texts.GetString(DoubleUpTextKey));
  else
    _highMultiplierText->SetText(Format(texts.GetString(HighMultiplierTextKey), multiplier * Reward->Value));
  _bonusAmountText->SetText(Format(texts.GetString(MultiplierTextKey), multiplier));
}

// Does not call the base handler, so no reward view opens from here. Hiding and dismissing come
// before the event, or they would undo an offer that a listener starts. Dismiss leaves Reward in
// place, so it can still be raised afterwards.
void RewardMultiplierAdWatchingControl::WatchAdButton_OnWatchedAdSuccess() {
  SetVisualsActive(false);
  Dismiss();
  if (Reward) OnAdWatchedSuccess.Raise(*Reward);
}

}  // namespace Tevo::Vaskor
