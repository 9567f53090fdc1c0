/*
 * Starts the whole game inside a test and steps it to a known screen. Launch keeps the setup,
 * makes the clock, writes a save through a hub of its own if one is wanted, and then relaunches,
 * so that the game reads its profile from disk as after an earlier session. Folder, clock and
 * locale live outside the engine, while what hangs on the engine is set again after a restart. The
 * waiting methods step frames until a condition holds, and answer a timeout with a refusal that
 * names the current view.
 */
#include "harness/game/GameTest.h"

#include "app/Game.h"
#include "app/items/RunSystemsBootstrapItemAsync.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "harness/HubTest.h"
#include "harness/Refusal.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/content/PackagedFiles.h"
#include "platform/content/Resources.h"
#include "platform/loop/Application.h"
#include "platform/maths/Random.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/AppFolders.h"
#include "startup/runner/BootstrapAsync.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Harness {

using namespace Tevo;
using namespace Tevo::Vaskor;

namespace {

// Takes unscaled time, so a slowed or halted time scale does not hold the clock up.
struct RunningClock : Module {
  void RunPhase(FramePhase phase) override {
    if (phase == FramePhase::Input) Clock->Advance(TimeSpan::FromSeconds(Time::UnscaledDeltaTime()));
  }
  ManualClock* Clock = nullptr;
};

}  // namespace

void GameTest::Launch(GameSetup setup) {
  Setup = std::move(setup);
  // Made before the save, because writing the save already runs game code. Relaunch leaves the
  // clock alone, so time goes on from one start to the next.
  Now.emplace(Setup.UtcNow, Setup.Zone);
  if (Setup.Save != Save::None) WriteSave();
  Relaunch();
}

void GameTest::Relaunch() {
  RestartOnDevice();
  // The module is the new engine's, so it has to be given the clock again.
  ModuleOf<RunningClock>().Clock = &*Now;
  Screen::SetSize(Setup.Width, Setup.Height);
  if (Setup.DrawsPixels) ModuleOf<Graphics>().DrawOffscreen();
  for (const auto& [name, text] : Setup.Settings) Resources::AddText("Settings/" + name, text);
  StartGame(Setup.Scene);
  if (Setup.BeforeFirstFrame) Setup.BeforeFirstFrame();
}

void GameTest::RestartOnDevice() {
  RestartEngine();
  Locale.emplace(Setup.Locale);
  PackagedFiles::SetFolder(BuildFolder() / "package");
  AppFolders::SetPersistent(DataFolder.Path());
  Random::Seed(Setup.Seed);
}

// Age and consent come first, then the tutorial, the veteran's wealth and the popups. EditSave
// runs last, so it can overrule all of them.
void GameTest::WriteSave() {
  RestartOnDevice();
  StartHub();
  Hub().DataProtectionController().SetUserAge(30);
  Hub().DataProtectionController().SetConsent(ConsentStatus::Given);
  if (Setup.Save != Save::PastAgeGate) {
    Profile().TutorialState.SkipTutorialOverride();
    Profile().TotalRuns = 1;
  }
  Hub().CityController().FlagFeaturedCityPopupAsShown();
  if (Setup.Save == Save::Veteran) {
    Profile().TotalRuns = 120;
    Profile().Highscore = 250'000;
    Wallet& wallet = Profile().Wallet;
    // Adds only the difference, whatever the profile holds already: with 300 coins there and
    // 500,000 wanted, it adds 499,700.
    const auto fill = [&](CurrencyType type, int amount) {
      wallet.AddCurrency(type, amount - wallet.GetCurrency(type));
    };
    fill(CurrencyType::Coins, 500'000);
    fill(CurrencyType::Keys, 100);
    for (const auto boost : {CurrencyType::Hoverboards, CurrencyType::HeadStarts, CurrencyType::ScoreBoosters})
      fill(boost, 20);
  }
  if (!Setup.SeesPopups) {
    Profile().FTUEPopupsSeen = {"hoverboards", "missions", "tokenBox", "facebook", "cloudSave", "connectAndCollect"};
    Profile().RateVaskorDantrelState.NeverAskForRating = true;
  }
  if (Setup.EditSave) Setup.EditSave();
  Hub().SaveProfileLocally(false);
}

testing::AssertionResult GameTest::StartsAtHome(GameSetup setup) {
  Launch(std::move(setup));
  return ReachesHome();
}

testing::AssertionResult GameTest::RestartsAtHome() {
  Relaunch();
  return ReachesHome();
}

testing::AssertionResult GameTest::ReachesHome() {
  const auto isHome = [] {
    const Handle<BootstrapAsync> runner = BootstrapAsync::Instance();
    return runner && runner->GetBootstrapItem<RunSystemsBootstrapItemAsync>()->HasEnteredHome() &&
           !runner->IsRefreshing() && StandsStill();
  };
  // A quit request ends the waiting early, so isHome is asked once more, lest quitting pass for
  // arriving.
  if (StepUntil([&] { return isHome() || Application::Current().IsQuitRequested(); }, 2000) && isHome())
    return testing::AssertionSuccess();
  return Refusal("The start-up has stopped at the view '" + CurrentView() + "'.");
}

bool GameTest::PassesStartUp() {
  return StepUntil([] { return BootstrapAsync::Instance() && BootstrapAsync::Instance()->MainBootstraped; });
}

testing::AssertionResult GameTest::Shows(const std::string& view, int mostFrames) {
  if (StepUntil([&] { return CurrentView() == view && StandsStill(); }, mostFrames)) return testing::AssertionSuccess();
  return Refusal("The view is '" + CurrentView() + "', not '" + view + "'.");
}

testing::AssertionResult GameTest::Opens(const std::string& view) {
  const Handle<UI::ViewConfig> config = Resources::Load<UI::ViewConfig>("views/" + view);
  // A misspelt name is refused at once, not after a thousand frames of waiting.
  if (!config) return Refusal("There is no view '" + view + "'.");
  Navigation().QueueNavigation(std::make_shared<UI::NavigationContext>(config, true));
  return Shows(view);
}

UI::NavigationManager& GameTest::Navigation() { return *UI::UIManager::Instance()->NavigationManager(); }

// Both are asked, as a navigation may be queued and not yet begun.
bool GameTest::StandsStill() { return Navigation().IsReadyForNavigation() && !Navigation().HasNavigationQueued(); }

std::string GameTest::CurrentView() { return Navigation().HasCurrentView() ? Navigation().CurrentView()->Name() : ""; }

}  // namespace Harness
