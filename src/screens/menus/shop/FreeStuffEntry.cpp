/*
 * Turns a tap on a free offer into a call of the action its owner supplied, and shows the reward
 * beforehand. The social media variant passes everything to the base entry and adds the amount as
 * a price. Initialize has to come before the first tap, since ButtonPressed calls the stored
 * action directly.
 */
#include "screens/menus/shop/FreeStuffEntry.h"

#include "offers/products/PriceDisplay.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void FreeStuffEntry::Describe(TypeBuilder<FreeStuffEntry>& type) {
  type.Base<Component>();
  type.Field("_rewardVisuals", &FreeStuffEntry::_rewardVisuals);
  type.Field("_debug", &FreeStuffEntry::_debug);
  type.Operation("ButtonPressed", &FreeStuffEntry::ButtonPressed);
}

void FreeStuffEntry::Initialize(Action<> completedCallback, const std::optional<Meta::Data::RewardItemData>& reward) {
  _completedCallback = std::move(completedCallback);
  // Without a reward, or without visuals in the scene, the action is still stored and the entry
  // works as a plain button.
  if (reward && _rewardVisuals) _rewardVisuals->SetData(*reward, false, true);
}

void FreeStuffEntry::ButtonPressed() {
  if (_debug) Console::WriteInfo("Button pressed name: {0}", Name());
  _completedCallback();
}

void FreeStuffSocialMediaEntry::Describe(TypeBuilder<FreeStuffSocialMediaEntry>& type) {
  type.Base<FreeStuffEntry>();
  type.Field("_priceDisplay", &FreeStuffSocialMediaEntry::_priceDisplay, UI::Required());
}

void FreeStuffSocialMediaEntry::Initialize(Action<> completedCallback,
                                           const std::optional<Meta::Data::RewardItemData>& reward) {
  FreeStuffEntry::Initialize(std::move(completedCallback), reward);
  // Only a currency has an amount to show as a price; for other rewards the display keeps what it
  // had.
  if (reward && reward->Type == Meta::Data::RewardType::Currency)
    _priceDisplay->SetPrice({reward->GetCurrencyType(), reward->Value}, "{0}");
}

}  // namespace Tevo::Vaskor
