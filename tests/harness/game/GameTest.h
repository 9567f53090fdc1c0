#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "controllers/GameStateManager.h"
#include "harness/EngineTest.h"
#include "harness/Folders.h"
#include "harness/Player.h"
#include "meta/profile/ProfileState.h"
#include "platform/base/Dictionary.h"
#include "platform/content/Resources.h"
#include "platform/objects/Asset.h"
#include "platform/text/Clock.h"
#include "platform/text/DeviceLocale.h"
#include "ui/fwd.h"

namespace Harness {

enum class Save {
  None,          ///< The first start: it stops at the age gate.
  PastAgeGate,   ///< An adult who has consented, and has the tutorial ahead.
  PastTutorial,  ///< The same after one run, with the starting rewards.
  Veteran,       ///< 120 runs, a high score of 250,000; 500,000 coins, 100 keys and 20 of each boost.
};

struct GameSetup {
  Harness::Save Save = Save::PastTutorial;
  /// Without it the save has seen all first-time popups and is not asked for a rating, so that none gets in the way.
  bool SeesPopups = false;
  std::uint64_t Seed = 1;
  /// A Monday, so no event changes characters, loot or hunts. The clock runs with the frames.
  Platform::DateTime UtcNow{2027, 1, 4, 12, 0, 0, Platform::DateTimeKind::Utc};
  std::string Zone = "UTC";
  std::string Locale = "en_US";
  int Width = 540, Height = 960;
  bool DrawsPixels = false;
  std::string Scene = "Loader";
  /// Texts in place of the game's settings: {{"Servers", "{…}"}}.
  Platform::Dictionary<std::string, std::string> Settings;
  /// Changes the save before it is written. The hub is up.
  std::function<void()> EditSave;
  /// At every start: the resources are open, and no frame has run.
  std::function<void()> BeforeFirstFrame;
};

/// What outlasts the engines of a test.
struct Device {
  TemporaryFolder DataFolder;
  std::optional<Platform::ManualClock> Now;
  std::optional<Platform::ManualLocale> Locale;
};

/// The whole game, started as the program starts it. For the tests of `startup` and of the folders above it.
///
///     TEST_F(Shop, OpensFromHome) {
///       ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran, .Locale = "de_DE"}));
///       ASSERT_TRUE(Player().Presses("TabBar/Shop"));
///       EXPECT_TRUE(Shows("200_Shop"));
///     }
class GameTest : protected Device, public EngineTest {
 protected:
  /// Writes the save and starts the program, without stepping a frame.
  void Launch(GameSetup setup = {});
  /// Quits, and launches again with what is on disk.
  void Relaunch();
  // The same, stepped until the start-up is over and the home screen, if any, stands still.
  [[nodiscard]] testing::AssertionResult StartsAtHome(GameSetup setup = {});
  [[nodiscard]] testing::AssertionResult RestartsAtHome();
  [[nodiscard]] testing::AssertionResult ReachesHome();
  /// Steps only until all items have run. That is much quicker, as no city is built.
  [[nodiscard]] bool PassesStartUp();

  /// Steps until that view is the current one and its transition has ended.
  [[nodiscard]] testing::AssertionResult Shows(const std::string& view, int mostFrames = 1000);
  /// Navigates there with the view's default payloads, and waits likewise.
  [[nodiscard]] testing::AssertionResult Opens(const std::string& view);
  /// Empty before the first.
  static std::string CurrentView();
  static Tevo::UI::NavigationManager& Navigation();

  Harness::Player Player() { return Harness::Player(Engine()); }
  static Tevo::Vaskor::GameStateManager& Hub() { return Tevo::Vaskor::GameStateManager::Instance(); }
  static Tevo::Vaskor::ProfileState& Profile() { return *Hub().Profile(); }
  static int Balance(Tevo::Vaskor::CurrencyType type) { return Profile().Wallet.GetCurrency(type); }
  /// A shared asset that the game has loaded, by its name: `Named<BoolVariable>("Preparing")`.
  template <class T>
  static Platform::Handle<T> Named(std::string_view name) {
    for (const Platform::Handle<T>& asset : Platform::FindAssets<T>())
      if (asset->Name() == name) return asset;
    throw Platform::KeyNotFoundError("No such asset is loaded: " + std::string(name));
  }

  /// As of the last launch; change it for the next.
  GameSetup Setup;

 private:
  static bool StandsStill();
  void RestartOnDevice();
  void WriteSave();
};

}  // namespace Harness
