#include "screens/events/missions/MissionDisplay.h"

#include <utility>

#include "ads/AdManager.h"
#include "ads/AdsButtonWidget.h"
#include "ads/YelkoAdPlacements.h"
#include "controllers/GameStateManager.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "meta/profile/ProfileState.h"
#include "offers/products/PriceDisplay.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {
namespace {

BaseMissionMetaController& Missions() { return GameStateManager::Instance().MissionController(); }
Wallet& PlayersWallet() { return GameStateManager::Instance().Profile()->Wallet; }

}  // namespace

void MissionDisplay::Describe(TypeBuilder<MissionDisplay>& type) {
  type.Base<Component>();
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
  if (_activeMission) _activeMission->OnMissionProgressUpdated.Remove(this, &MissionDisplay::RefreshMissionProgress);
  _activeMission = std::move(mission);
  _activeMission->OnMissionProgressUpdated.Add(this, &MissionDisplay::RefreshMissionProgress);

  _missionDescription->SetText(
      Format(LocalizationHelper::GetMissionDescription(_activeMission->MissionTarget, _activeMission->MissionCondition),
             UIHelper::ColorText(std::to_string(_activeMission->MissionGoal), _missionTargetColor)));
  RefreshMissionProgress();
  const bool hasAdvert = _activeMission->IsCompletionWithAdsValid && !_activeMission->IsCompleted &&
                         !AdManager::Instance().IsRewardedAdCapped(YelkoAdPlacements::SkipMission);
  hasAdvert ? OfferAdvert() : OfferPurchase();
}

void MissionDisplay::ReleaseOnDestroy() {
  if (_watchAdsButton) DismissAdRequests();
  Component::ReleaseOnDestroy();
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
  const Currency cost = Missions().GetMissionSkipCost();
  _watchAdsButton->Owner()->SetActive(false);
  _purchaseMissionCompleteButton->Owner()->SetActive(true);
  _missionCompletePriceDisplay->SetPrice(cost, "{0}");
}

void MissionDisplay::PurchaseMissionComplete() {
  if (!_activeMission || _activeMission->IsCompleted) return;
  const Currency cost = Missions().GetMissionSkipCost();
  if (!PlayersWallet().CanAfford(cost)) {
    return _notEnoughCoinsOrKeysSystem->Show(cost.CurrencyType, PlayersWallet().GetMissingCurrency(cost).Value,
                                             {this, &MissionDisplay::HandleOfferEnded});
  }
  PlayersWallet().RemoveCurrency(cost);
  Missions().CompleteMission(_activeMission, MissionCompletion::Purchase);
  _skipMissionEvent->Raise();
}

void MissionDisplay::HandleOfferEnded(bool) { _notEnoughCoinsOrKeysSystem->Dismiss(); }

// Skipping for an advert

void MissionDisplay::OfferAdvert() {
  _purchaseMissionCompleteButton->Owner()->SetActive(false);
  _watchAdsButton->Owner()->SetActive(true);
  if (std::exchange(_isAdInitialized, true)) return;
  _watchAdsButton->OnWatchedAdSuccess.Add(this, &MissionDisplay::WatchAdMissionComplete);
  _watchAdsButton->OnWatchedAdFailure.Add(this, &MissionDisplay::OfferPurchase);
  _watchAdsButton->OnAdRequestFailure.Add(this, &MissionDisplay::OfferPurchase);
  _watchAdsButton->Initialize(YelkoAdPlacements::SkipMission, RewardedAdRequest::RequestType::Single);
}

void MissionDisplay::WatchAdMissionComplete() {
  _skipMissionEvent->Raise();
  DismissAdRequests();
  Missions().SetMissionSetAsCompletedWithAds();
  Missions().CompleteMission(_activeMission, MissionCompletion::Video);
}

void MissionDisplay::DismissAdRequests() {
  if (!std::exchange(_isAdInitialized, false)) return;
  _watchAdsButton->OnWatchedAdSuccess.Remove(this, &MissionDisplay::WatchAdMissionComplete);
  _watchAdsButton->OnWatchedAdFailure.Remove(this, &MissionDisplay::OfferPurchase);
  _watchAdsButton->OnAdRequestFailure.Remove(this, &MissionDisplay::OfferPurchase);
  _watchAdsButton->Dismiss();
}

}  // namespace Tevo::Vaskor
