#include "screens/events/missions/MissionDisplay.h"

#include <algorithm>
#include <utility>

#include "ads/AdManager.h"
#include "ads/AdsButtonWidget.h"
#include "ads/YelkoAdPlacements.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "meta/profile/ProfileState.h"
#include "offers/products/PriceDisplay.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {
namespace {

constexpr double DoubleTapSeconds = .6;

Wallet& PlayersWallet() { return Hub::Profile()->Wallet; }

}  // namespace

void MissionIcon::Describe(TypeBuilder<MissionIcon>& type) {
  type.Field("_icon", &MissionIcon::Icon);
  type.Field("_targets", &MissionIcon::Targets);
}

void MissionDisplay::Describe(TypeBuilder<MissionDisplay>& type) {
  type.Base<Component>();
  type.Field("_missionIcon", &MissionDisplay::_missionIcon, UI::Required());
  type.Field("_icons", &MissionDisplay::_icons);
  type.Field("_missionDescription", &MissionDisplay::_missionDescription, UI::Required());
  type.Field("_missionTargetColor", &MissionDisplay::_missionTargetColor);
  type.Field("_missionProgressBar", &MissionDisplay::_missionProgressBar, UI::Required());
  type.Field("_missionProgressText", &MissionDisplay::_missionProgressText, UI::Required());
  type.Field("_inProgressGroup", &MissionDisplay::_inProgressGroup, UI::Required());
  type.Field("_completedGroup", &MissionDisplay::_completedGroup, UI::Required());
  type.Field("_watchAdsButton", &MissionDisplay::_watchAdsButton, UI::Required());
  type.Field("_purchaseMissionCompleteButton", &MissionDisplay::_purchaseMissionCompleteButton, UI::Required());
  type.Field("_missionCompletePriceDisplay", &MissionDisplay::_missionCompletePriceDisplay, UI::Required());
  type.Field("_skipMissionEvent", &MissionDisplay::_skipMissionEvent, UI::Required());
  type.Field("_notEnoughCoinsOrKeysSystem", &MissionDisplay::_notEnoughCoinsOrKeysSystem, UI::Required());
  type.Operation("PurchaseMissionComplete", &MissionDisplay::PurchaseMissionComplete);
}

void MissionDisplay::InitializeDisplay(std::shared_ptr<ActiveMission> mission) {
  if (!mission) return;
  _activeMission = std::move(mission);
  _activeMission->OnMissionProgressUpdated.Add(&_whileSameMission.emplace(), this,
                                               &MissionDisplay::RefreshMissionProgress);

  const int goal = _activeMission->MissionGoal;
  _missionDescription->SetText(
      LocalizationHelper::GetMissionDescription(_activeMission->MissionTarget, _activeMission->MissionCondition, goal,
                                                UIHelper::ColorText(std::to_string(goal), _missionTargetColor)));
  ShowIcon();
  RefreshMissionProgress();
  const bool hasAdvert = _activeMission->IsCompletionWithAdsValid && !_activeMission->IsCompleted &&
                         !AdManager::Instance().IsRewardedAdCapped(YelkoAdPlacements::SkipMission);
  if (hasAdvert)
    OfferAdvert();
  else
    OfferPurchase();
}

void MissionDisplay::ShowIcon() {
  for (const MissionIcon& icon : _icons)
    if (&icon == &_icons.back() || std::ranges::count(icon.Targets, _activeMission->MissionTarget) > 0)
      return _missionIcon->SetSprite(icon.Icon);
}

void MissionDisplay::RefreshMissionProgress() {
  _inProgressGroup->SetActive(!_activeMission->IsCompleted);
  _completedGroup->SetActive(_activeMission->IsCompleted);
  if (_activeMission->IsCompleted) return;
  _missionProgressBar->SetValue(_activeMission->NormalizedProgress());
  _missionProgressBar->UpdateVisualsImmediate();
  _missionProgressText->SetText(std::to_string(_activeMission->MissionProgress));
}

// Skipping for coins

void MissionDisplay::OfferPurchase() {
  const Currency cost = Hub::Missions().GetMissionSkipCost();
  _watchAdsButton->Owner()->SetActive(false);
  _purchaseMissionCompleteButton->Owner()->SetActive(true);
  _missionCompletePriceDisplay->SetPrice(cost, "{0}");
}

void MissionDisplay::PurchaseMissionComplete() {
  if (!_activeMission || _activeMission->IsCompleted || Time::UnscaledNow() < _ignoresTapsUntil) return;
  const Currency cost = Hub::Missions().GetMissionSkipCost();
  if (!PlayersWallet().CanAfford(cost)) {
    return _notEnoughCoinsOrKeysSystem->Show(cost.CurrencyType, PlayersWallet().GetMissingCurrency(cost).Value,
                                             {_notEnoughCoinsOrKeysSystem, &NotEnoughCoinsOrKeysSystem::Dismiss});
  }
  _ignoresTapsUntil = Time::UnscaledNow() + DoubleTapSeconds;
  // Spending can itself finish the set, and so give this row a mission of the next.
  const std::shared_ptr<ActiveMission> mission = _activeMission;
  PlayersWallet().RemoveCurrency(cost);
  Hub::Missions().CompleteMission(mission, MissionCompletion::Purchase);
  _skipMissionEvent->Raise();
}

// Skipping for an advert

void MissionDisplay::OfferAdvert() {
  _purchaseMissionCompleteButton->Owner()->SetActive(false);
  _watchAdsButton->Owner()->SetActive(true);
  if (_whileRequesting) return;
  Common::Subscriptions* const my = &_whileRequesting.emplace();
  _watchAdsButton->OnWatchedAdSuccess.Add(my, this, &MissionDisplay::WatchAdMissionComplete);
  _watchAdsButton->OnWatchedAdFailure.Add(my, this, &MissionDisplay::OfferPurchase);
  _watchAdsButton->OnAdRequestFailure.Add(my, this, &MissionDisplay::OfferPurchase);
  _watchAdsButton->Initialize(YelkoAdPlacements::SkipMission, RewardedAdRequest::RequestType::Single);
}

void MissionDisplay::WatchAdMissionComplete() {
  _ignoresTapsUntil = Time::UnscaledNow() + DoubleTapSeconds;
  DismissAdRequests();
  Hub::Missions().SetMissionSetAsCompletedWithAds();
  Hub::Missions().CompleteMission(_activeMission, MissionCompletion::Video);
  // Last, because this event can complete a mission that counts skips, and with it the set.
  _skipMissionEvent->Raise();
}

void MissionDisplay::DismissAdRequests() {
  if (!_whileRequesting) return;
  _whileRequesting.reset();
  _watchAdsButton->Dismiss();
}

}  // namespace Tevo::Vaskor
