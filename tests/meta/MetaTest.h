/*
 * Gives the meta tests common ground: a clock that stands still, a new profile, and a recording
 * game state installed as the current one. Code under test that asks IGameState for the profile
 * thus gets the object that the test changes through Profile. A test that needs a catalogue hands
 * its JSON to Install, and GameDataManager then serves it.
 */
#pragma once

#include <gmock/gmock.h>

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "harness/EngineTest.h"
#include "json/JsonApi.h"
#include "meta/GameDataManager.h"
#include "meta/IGameState.h"
#include "meta/MetaTypes.h"
#include "meta/data/AllSections.h"
#include "meta/profile/ProfileState.h"
#include "meta/reading/CatalogueReader.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;
using namespace Components::Json;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

/// Stands in for the hub, and notes what it is told.
struct RecordingGameState : IGameState {
  std::shared_ptr<ProfileState> Profile() const override { return Held; }
  void SaveProfileLocally(bool updateHash) override { Calls.emplace_back(updateHash ? "save with hash" : "save"); }
  void NotifiyUpgradesChanged() override { Calls.emplace_back("upgrades"); }
  void RecordWordStreak(int streak) override { Calls.push_back("streak " + std::to_string(streak)); }

  std::shared_ptr<ProfileState> Held = std::make_shared<ProfileState>();
  std::vector<std::string> Calls;
};

/// Noon of a winter's day in Copenhagen, with a new profile.
class MetaTest : public Harness::EngineTest {
 protected:
  // The members are ready before this body runs, so Hub already exists when it is installed.
  MetaTest() {
    RegisterMetaTypes();
    IGameState::Install(Hub);
  }

  // The flags keep the installation quiet. Parts of the result may have been left out, so tests
  // take the warnings to learn of it.
  static std::shared_ptr<VaskorGameData> Install(std::string_view json) {
    const auto data = ReadCatalogue(json);
    Meta::GameDataManager::Instance().SetDataObject(data, "test", false, false);
    return data;
  }

  static std::shared_ptr<ProductData> Priced(CurrencyType type, int value) {
    return std::make_shared<ProductData>(ProductData{.Cost = {type, value}});
  }

  // Copenhagen is one hour ahead of UTC in January, which makes 11:00 noon there and puts local
  // midnight 12 hours away.
  ManualClock Now{DateTime(2026, 1, 31, 11, 0), "Europe/Copenhagen"};
  std::shared_ptr<RecordingGameState> Hub = std::make_shared<RecordingGameState>();
  // Must stay below Hub, which it is bound to. It keeps meaning the first profile even if Held is
  // given another.
  ProfileState& Profile = *Hub->Held;
};

}  // namespace Tevo::Vaskor
