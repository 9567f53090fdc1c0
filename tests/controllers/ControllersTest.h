/*
 * Gives the controller tests a common base: short ways to reach the hub's controllers, builders
 * for rewards, identifiers and time slots, and a recorder for what the hub reports. The accessors
 * ask Hub() at each call, so a test need not carry a reference across a restart. Listeners append
 * to Heard and purchase callbacks fill Result, and the tests compare both after acting.
 */
#pragma once

#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "harness/HubTest.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;
using enum CurrencyType;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

class ControllersTest : public Harness::HubTest {
 protected:
  using HubTest::HubTest;

  static BaseAchievementsMetaController& Achievements() { return Hub().AchievementsController(); }
  static BaseBoardsMetaController& Boards() { return Hub().BoardsController(); }
  static BaseCharactersMetaController& Characters() { return Hub().CharactersController(); }
  static BaseCityMetaController& Cities() { return Hub().CityController(); }
  static BaseHuntsMetaController& Hunts() { return Hub().HuntsController(); }
  static BaseMissionMetaController& Missions() { return Hub().MissionController(); }
  static BaseRewardsMetaController& Rewards() { return Hub().RewardsController(); }
  static BaseShopMetaController& Shop() { return Hub().ShopController(); }

  static RewardItemData CoinReward(int value) { return {RewardType::Currency, "Coins", value}; }
  static CharacterOutfitIdentifier Outfit(std::string_view id) { return CharacterOutfitIdentifier::FromID(id); }
  static BoardUpgradeIdentifier Board(std::string_view id) { return BoardUpgradeIdentifier::FromID(id); }
  // Adds the difference, since the wallet is changed by amounts: from 300 coins, a wanted 0 adds
  // -300.
  static void SetBalance(CurrencyType type, int amount) { Profile().Wallet.AddCurrency(type, amount - Balance(type)); }
  std::shared_ptr<ProductData> Product(std::string_view id) const { return Catalogue->Products()->Products.At(id); }

  /// As the catalogue's reader makes it of a written time.
  static std::shared_ptr<TimeSlotData> Slot(DateTime written, int seconds,
                                            std::optional<TimeRepetitionData> repeats = std::nullopt) {
    return std::make_shared<TimeSlotData>(TimeSlotData{"slot", {}, written.ToLocalTime(), seconds, repeats});
  }
  // Covers the 86,400 seconds from the start of the current day, so advancing the clock by one day
  // ends it at whatever hour the test runs.
  static std::shared_ptr<TimeSlotData> RunningSlot() { return Slot(Clock::Today(), 86'400); }

  static std::vector<std::string> MarkersUnder(std::string_view path, bool includeSeen = true) {
    std::vector<std::string> markers;
    for (const auto& marker : Hub().BreadcrumbsController().GetNotifications(path, includeSeen))
      markers.push_back(Format("{0} {1}", marker->Path, marker->Type));
    return markers;
  }

  /// Notes each raise in Heard.
  template <class... A>
  void Hear(Event<A...>& event, std::string name) {
    // The name is copied into the listener, but the fixture is held by pointer. The event's
    // arguments are dropped; a test that needs them adds its own listener.
    event.Add([this, name] { Heard.push_back(name); });
  }
  // Each call overwrites Result, so after several purchases only the last one can be checked.
  Action<PurchaseEventData> KeepResult() {
    return [this](const PurchaseEventData& result) { Result = result; };
  }

  std::vector<std::string> Heard;
  PurchaseEventData Result;
};

/// For tests that change the clock or the catalogue before the hub starts.
class ColdControllersTest : public ControllersTest {
 protected:
  ColdControllersTest() : ControllersTest(false) {}

  // The clock is set first because the restarted hub works out the day's word, season and events
  // from it while starting.
  void StartAt(DateTime localTime) {
    SetTime(localTime);
    RestartHub();
  }
};

}  // namespace Tevo::Vaskor
