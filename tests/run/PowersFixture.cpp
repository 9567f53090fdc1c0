/*
 * Builds a playable run on a track whose sections are copies of one bare section, and gives tests
 * the actions that change the runner's powers. The constructor registers types, opens the content
 * and rewrites the route assets before it loads the Main scene, which then starts with the altered
 * route. A test goes on with StartRun, acts through event channels, pickups and boards, and
 * compares Condition texts taken at different moments. The helpers find loaded assets by name and
 * share them, so a value written in a test is the one the running game reads.
 */
#include "run/PowersFixture.h"

#include "app/GameTypes.h"
#include "assets/bundles/AssetBundleSystem.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "harness/Content.h"
#include "harness/Fields.h"
#include "platform/content/Resources.h"
#include "platform/content/Scenes.h"
#include "platform/physics/Collider.h"
#include "run/boards/HoverboardSystem.h"
#include "run/chaser/EnemySystem.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/hud/SpeedStripesEffectController.h"
#include "run/pickups/Magnetizer.h"
#include "run/powers/ActivePowerups.h"
#include "run/score/ScoreMultiplier.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "track/route/RouteContext.h"
#include "track/sections/WeightedScheduler.h"
#include "track/spawns/Spawner.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/Localization.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

using Harness::Field;

PowersFixture::PowersFixture() {
  RegisterGameTypes();
  Harness::OpenGameContent();
  Localization::Instance().SetLoader(
      std::make_shared<Components::Localization::LatestTranslationLoader>(Localization::Instance()));
  // This goes through the loader set just above, so the two statements cannot change places.
  Localization::Instance().Loader().LoadIetfLanguage("en");
  AssetBundleSystem::Instance()->Initialize();
  Profile().TutorialState.SkipTutorialOverride();

  // The writes below go into the loaded config's own scheduler, not into a copy, so they must come
  // before the scene loads.
  const Handle<Scheduler> scheduler = Resources::Load<RouteConfig>("track/RouteConfig")->Scheduler;
  // A landing only goes where the section changes, so several take turns.
  Harness::AddResource("BareSection", R"({"type": "SectionSequentialConfig", "Chunks": ["@Plain"]})");
  const Handle bare = Resources::Load<SectionConfig>("BareSection");
  Field<Handle<SectionConfig>>(*scheduler, "_introSection") = bare;
  auto& entries = Field<std::vector<SpawnEntry>>(*scheduler, "_entries");
  entries.resize(3);
  // Each entry gets its own clone, so that neighbours count as different sections although their
  // content is the same. The equal weights favour none of them.
  for (SpawnEntry& entry : entries) entry = {.Section = static_cast<SectionConfig*>(CloneAsset(*bare)), .Weight = 1};
  Field<float>(*scheduler, "_minimumRepeatDistance") = 1;
  Field<float>(*scheduler, "_landingLead") = 90;

  Scenes::Load("Main");
  Runner = FindFirstComponent<CharacterInfo>();
  // An ASSERT returns from its function, which C++ does not allow in a constructor, so a failed
  // wait is only recorded here.
  EXPECT_TRUE(StepUntil([] { return The<Common::BoolVariable>("Preparing").Value(); }));
}

void PowersFixture::StartRun() {
  // The constructor waits for the preparation to begin, this waits for it to end. It also holds
  // back a run that is started straight after QuitRun.
  ASSERT_TRUE(StepUntil([] { return !The<Common::BoolVariable>("Preparing").Value(); }));
  Raise("PlayerStartedRun");
  Step(5);
  ASSERT_TRUE(Motor().IsActive());
}

void PowersFixture::QuitRun() {
  Raise("PlayerQuitRun");
  Step(2);
}

// The kill may be absorbed: with a board running the runner lives on, so a test that wants him
// dead must crash him without one.
void PowersFixture::Crash() { Runner->Stumble()->Kill({}); }

SceneObject* PowersFixture::Lay(const std::string& kind, Vector3 position) {
  auto& spawner = The<SingleSpawner>(kind + "Spawner");
  spawner.Spawn(position, nullptr, nullptr);
  return spawner.SpawnedTransform;
}

void PowersFixture::Take(const std::string& kind) {
  // The pickup is laid ahead of the runner and he runs into it. It counts as taken once it is
  // inactive.
  const Handle pickup = Lay(kind, Feet() + Vector3(0, 6, 8));
  ASSERT_TRUE(StepUntil([&] { return !pickup->IsActive(); }, 10)) << kind;
}

void PowersFixture::Equip(const std::string& board) {
  const auto id = BoardUpgradeIdentifier::FromID(board);
  auto& boards = Hub().BoardsController();
  if (!boards.IsOwned(id)) boards.AddBoardOrUpgrade(id);
  // The loop writes each owned upgrade, so one that an earlier Equip switched on goes off again.
  for (auto& [upgrade, isOn] : boards.BoardInventoryState().GetBoard(*id.Board)->OwnedUpgrades)
    isOn = upgrade == id.Upgrade;
  boards.SelectBoard(*id.Board);
  auto& system = The<HoverboardSystem>("HoverboardSystem");
  // The refresh reads the selection made above and may start a load. Waiting for it here keeps
  // StartBoard from coming before the board is ready.
  system.RefreshSelectedBoard();
  ASSERT_TRUE(StepUntil([&] { return !system.IsBusy(); }));
}

void PowersFixture::StartBoard() {
  // One board is added for the tap to spend, so the balance is the same afterwards if the ride
  // starts.
  Profile().Wallet.AddCurrency(CurrencyType::Hoverboards, 1);
  Raise("RunnerDoubleTapped");
}

// Writes one "name value" line for each thing noted. Tests compare the whole text or look for a
// part such as "jump 34", so renaming a note breaks those that search for it.
std::string PowersFixture::Condition() const {
  std::string text;
  const auto note = [&](const char* what, const auto& value) { text += Format("{0} {1}\n", what, value); };
  const auto& abilities = *Motor().Abilities();
  note("jump", abilities.JumpHeight());
  note("jumps", abilities.JumpLimit());
  note("speed", abilities.MinSpeed());
  note("gravity", abilities.Gravity());
  note("height", abilities.ColliderHeight());
  note("lane change", abilities.LaneChangeDuration());
  note("flying", Motor().IsFlying());
  note("collides", Motor().ColliderEnable());
  note("invincible", Runner->Stumble()->Invincible());
  note("protected", Runner->Stumble()->AutoRevive());
  note("gliding", The<EnemySystem>("EnemySystem").GliderBoardActive);
  note("multiplier", The<ScoreMultiplier>("ScoreMultiplier").ScoreMultiplierValue());
  note("double coins", The<ActivePowerups>("ActivePowerups").DoubleCoinsPowerupActive->Value());
  note("headstart", The<ActivePowerups>("ActivePowerups").HeadstartTier->Value());
  for (const auto& magnet : Runner->Owner()->GetComponentsInChildren<Magnetizer>())
    note(magnet->Name().c_str(), magnet->GetComponent<Collider>()->IsEnabled());
  // Only whether time is left is noted. The remaining seconds differ from step to step and would
  // make two equal states compare as different.
  for (const char* power :
       {"Magnet", "Jetpack", "Sneakers", "DoubleScore", "DoubleCoins", "DoubleJump", "PlusTen", "Hoverboard"})
    note(power, Left(power) > 0);
  const Handle<SceneObject> board = Runner->Graphics()->PropsController()->Hoverboard;
  note("on a board", board && board->IsActive());
  note("stripes", FindFirstComponent<SpeedStripesEffectController>() != nullptr);
  // A listener that stays behind after a flight shows up here, even if it has not done anything
  // yet.
  note("awaited landings", The<Common::EventChannelFloat>("LandingPlaced").OnTriggered.ListenerCount());
  return text;
}

}  // namespace Tevo::Vaskor
