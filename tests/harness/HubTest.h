#pragma once

#include <gmock/gmock.h>

#include "controllers/GameStateManager.h"
#include "harness/EngineTest.h"
#include "meta/data/AllSections.h"
#include "meta/data/VaskorGameData.h"
#include "meta/profile/ProfileState.h"

namespace Harness {

/// A new copy of the game's own catalogue, without its texts, for the test to change as it likes.
std::shared_ptr<Tevo::Vaskor::Meta::Data::VaskorGameData> ReadShippedCatalogue();

/// Registers the types, and installs missing services.
void PrepareEngineForHub();

/// Does what start-up does for the hub, without a backend: the stored profile or a new one with its starting rewards,
/// and seeded loot. For tests that cannot derive from HubTest.
void StartHub(std::shared_ptr<const Tevo::Vaskor::Meta::Data::IVaskorDataProvider> catalogue = ReadShippedCatalogue(),
              bool useDummyLayer = false);

/// The live controllers with the shipped catalogue and a new player. It is noon in Copenhagen on Monday, 12 January
/// 2026, so no event changes characters, loot or hunts.
class HubTest : public EngineTest {
 protected:
  /// With false the test calls StartHub itself, after it has changed the catalogue or the clock.
  explicit HubTest(bool startsHub = true);

  static Tevo::Vaskor::GameStateManager& Hub() { return Tevo::Vaskor::GameStateManager::Instance(); }
  static Tevo::Vaskor::ProfileState& Profile() { return *Hub().Profile(); }
  static int Balance(Tevo::Vaskor::CurrencyType type) { return Profile().Wallet.GetCurrency(type); }

  /// Moves the clock to a local time.
  void SetTime(Platform::DateTime localTime);
  /// Announces the catalogue as new, so that the controllers see what the test has changed in it.
  void AnnounceCatalogue();
  /// Drops the hub and starts another from what is on disk.
  void RestartHub();

  Platform::ManualClock Now{Platform::DateTime(2026, 1, 12, 11, 0), "Europe/Copenhagen"};
  std::shared_ptr<Tevo::Vaskor::Meta::Data::VaskorGameData> Catalogue = ReadShippedCatalogue();
};

}  // namespace Harness
