/*
 * Declares game controllers with which things can be had without paying and goals start from fixed
 * entries. The aliases are the ordinary classes under a second name, so they behave exactly as
 * those do. The classes derive from a base and change only some of its methods, and whatever else
 * the base does stays in force. Purchases answer through the callback they are given, hunts put
 * their first entries into the state at each refresh, and missions are rebuilt when a profile or
 * new game data arrives.
 */
#pragma once

#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/notifications/BasePushNotificationsMetaController.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"

namespace Tevo::Vaskor {

// Offline versions of the controllers that hold the game's own rules, for trying out screens: they return fixed values
// and grant nothing.

// These have nothing to leave out.
using DummyBreadcrumbNotificationsMetaController = BreadcrumbNotificationsMetaController;
using DummyFreeStuffMetaController = FreeStuffMetaController;
using DummyLiveEventsMetaController = LiveEventsMetaController;
using DummySchedulerMetaController = SchedulerMetaController;

/// Without sales and promotions.
class DummyShopMetaController final : public BaseShopMetaController {
 public:
  using BaseShopMetaController::BaseShopMetaController;
};

// Characters, boards and cities are given away.

class DummyCharactersMetaController final : public BaseCharactersMetaController {
 public:
  using BaseCharactersMetaController::BaseCharactersMetaController;

  // Calls onPurchaseConcluded before it returns, and in no case with a failure.
  void TryPurchaseCharacter(CharacterOutfitIdentifier id, Action<PurchaseEventData> onPurchaseConcluded) override;
};

class DummyBoardsMetaController final : public BaseBoardsMetaController {
 public:
  using BaseBoardsMetaController::BaseBoardsMetaController;

  // Handles a board and an upgrade alike: either is added and taken into use before the callback
  // runs.
  void TryPurchaseBoardOrUpgrade(BoardUpgradeIdentifier id, Action<PurchaseEventData> onPurchaseConcluded) override;
};

// Unlike a character or a board, a city can be refused, namely when its id is not found.
class DummyCityMetaController final : public BaseCityMetaController {
 public:
  using BaseCityMetaController::BaseCityMetaController;

  void TryPurchaseCity(std::string cityId, Action<PurchaseEventData> onPurchaseConcluded) override;

 protected:
  // Adds to the base's handler instead of replacing it: the base runs first, then newYork is
  // looked up and offered as the selection.
  void HandleOnNewGameDataLoaded() override;
};

/// Every box holds 100 coins.
class DummyRewardsMetaController final : public BaseRewardsMetaController {
 public:
  using BaseRewardsMetaController::BaseRewardsMetaController;
  using BaseRewardsMetaController::OpenLootBox;

 protected:
  // The box's id makes no difference. Declaring this overload would hide others of the same name
  // in the base, which is why the using-declaration above brings them back.
  RewardList OpenLootBox(const std::string&) override { return {{Meta::Data::RewardType::Currency, "Coins", 100}}; }
};

/// Always the first word and the first character, which pay nothing.
class DummyHuntsMetaController final : public BaseHuntsMetaController {
 public:
  using BaseHuntsMetaController::BaseHuntsMetaController;

  void RefreshWordHunt() override;
  void WordHuntLetterPickedUp() override;
  std::vector<std::string> GetCharacterSet() const override;
  void RefreshCharacterHunt() override;
  // The event's set, number and text are ignored, and the hunt starts from the first character of
  // the first set as always.
  void ApplyEventData(const Meta::Data::CharacterSetSelectionData&, int, const std::string&) override {
    RefreshCharacterHunt();
  }
  void CharacterHuntLetterPickedUp() override;
  // Skipping leads back to the same character, since a refresh takes the first one each time.
  void CharacterHuntCharacterSkipped() override { RefreshCharacterHunt(); }
  // Does not fall, however many tokens are picked up.
  int TokensLeftInPool() const override { return 100; }
};

/// Always the first set, without a reward.
class DummyMissionMetaController final : public BaseMissionMetaController {
 public:
  using BaseMissionMetaController::BaseMissionMetaController;

  std::optional<Meta::Data::RewardItemData> CurrentReward() const override { return std::nullopt; }
  // Empty, so a call changes neither the progress nor the set of missions.
  void UpdateMissionState(bool) override {}
  void UpdateCompleteWithAds() override {}
  // The mission must not be null, as it is used without a check.
  void CompleteMission(std::shared_ptr<ActiveMission> mission, MissionCompletion completion) override;

 protected:
  void HandleOnProfileLoaded() override;
  // Replaces the missions but, unlike a loaded profile, does not reset State(). The base's handler
  // is not called.
  void HandleOnNewGameDataLoaded() override { MakeDummyMissions(); }

 private:
  void MakeDummyMissions();
};

// Works as its base does, except that SaveState writes nothing.
class DummyAchievementsMetaController final : public BaseAchievementsMetaController {
 public:
  using BaseAchievementsMetaController::BaseAchievementsMetaController;

  void SaveState(bool) override {}
};

// Works as its base does, except that a call to SaveProfile has no effect.
class DummyPushNotificationsMetaController final : public BasePushNotificationsMetaController {
 public:
  using BasePushNotificationsMetaController::BasePushNotificationsMetaController;

 protected:
  void SaveProfile() override {}
};

}  // namespace Tevo::Vaskor
