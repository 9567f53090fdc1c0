/*
 * Drives a run from outside the screens: it raises the game's event channels, steps frames until
 * the state machine reports the wanted state, and lets the bot steer in between. StartsRunning
 * goes by way of the home screen and then does what RunsAgain does. The state system, the
 * character and the distance are looked up at their first use and then kept in handles.
 */
#include "harness/game/RunTest.h"

#include "core/channels/EventChannel.h"
#include "core/scene/Layers.h"
#include "core/variables/Variables.h"
#include "harness/Refusal.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/input/Input.h"
#include "platform/physics/Colliders.h"
#include "platform/text/Format.h"
#include "run/character/CharacterInfo.h"
#include "run/revive/ReviveSystem.h"
#include "run/states/RunStateSystem.h"
#include "screens/menus/shop/NotEnoughCoinsOrKeysSlice.h"
#include "track/themes/ThemeSystem.h"

namespace Harness {

using namespace Tevo;
using namespace Tevo::Vaskor;

testing::AssertionResult RunTest::StartsRunning(GameSetup setup) {
  const testing::AssertionResult isHome = StartsAtHome(std::move(setup));
  return isHome ? RunsAgain() : isHome;
}

testing::AssertionResult RunTest::RunsAgain() {
  Bot = {};
  Raise("PlayerStartedRun");
  return Enters("Playing");
}

testing::AssertionResult RunTest::Enters(std::string_view state, int mostFrames) {
  if (StepUntil([&] { return State() == state; }, mostFrames)) return testing::AssertionSuccess();
  return Refusal(Format("The run is in the state {0}, not {1}.", State(), state));
}

bool RunTest::TravelsTo(const std::string& theme, const std::function<void()>& beforeFrame) {
  // The comma runs beforeFrame each time the condition is asked. The limit of 3000 frames holds
  // for each wait, not for the journey as a whole.
  const auto stepUntil = [&](const auto& isDone) { return StepUntil([&] { return beforeFrame(), isDone(); }, 3000); };
  const Handle themes = Named<ThemeSystem>("ThemeSystem");
  const Handle isPreparing = Named<Common::BoolVariable>("Preparing");
  themes->SelectTheme(theme);
  if (!stepUntil([&] { return !themes->IsBusy(); })) return false;
  Named<Common::BoolVariable>("ReloadTheme")->SetValue(true);
  // Preparing must first rise and then fall. Waiting only for false could succeed at once, before
  // the reload has begun.
  return stepUntil([&] { return isPreparing->Value(); }) && stepUntil([&] { return !isPreparing->Value(); });
}

void RunTest::BotStep() {
  constexpr int FramesPerPress = 50;
  Step();
  if (State() == "Playing") return Bot.Play(Motor());

  // Outside play the bot is made new in every frame, so it carries nothing over into the next
  // stretch of play.
  Bot = {};
  if (Time::FrameNumber() % FramesPerPress != 0) return;
  if (CurrentView() != "803_Revive") {
    if (State() == "Idle") Input::Inject::KeyPress(Key::Enter);
    return;
  }
  Harness::Player hurried(Engine(), 1);
  // The advert comes before the keys, and keys are pressed only when the wallet covers the present
  // cost of a revive.
  if (hurried.Sees("WatchAdvert")) {
    EXPECT_TRUE(Player().Presses("WatchAdvert") && Player().Presses("CloseAdvert"));
  } else if (Profile().Wallet.CanAfford(CurrencyType::Keys, Named<ReviveSystem>("ReviveSystem")->ReviveCost())) {
    static_cast<void>(hurried.Presses("UseKeys"));
  }
}

Handle<SceneObject> RunTest::PutWallAhead(float distance) {
  SceneObject* wall = SceneObject::Create("Wall");
  wall->SetLayer(Layers::Environment.Value());
  // The height of 80 is centred at 40, so the wall stands on the ground at 0. The distance is
  // counted from his feet to its middle.
  wall->SetPosition({0, 40, Feet().z + distance});
  wall->AddComponent<BoxCollider>()->SetSize({60, 80, 2});
  return wall;
}

testing::AssertionResult RunTest::Crashes() {
  const Handle wall = PutWallAhead(10);
  // The result is kept until the wall is gone, so that a refusal does not leave it standing
  // either.
  const testing::AssertionResult isDead = Enters("Dead");
  Destroy(wall);
  return isDead;
}

int RunTest::BuysWhatIsMissing() {
  const auto offer =
      FindFirstComponent<NotEnoughCoinsOrKeysSlice>()->NavigationContext()->Get<NotEnoughCoinsOrKeysStateInfo>();
  // The wallet is filled before the callback hears of success, so that whatever it goes on to buy
  // can be paid for. The offer must be open when this is called.
  Profile().Wallet.AddCurrency(offer->CurrencyType, offer->AmountNeeded);
  offer->Callback(true);
  return offer->AmountNeeded;
}

void RunTest::Raise(std::string_view channel) { Named<Common::EventChannel>(channel)->Raise(); }

std::string RunTest::State() const {
  if (!_states) _states = Named<RunStateSystem>("RunStateSystem");
  return std::string(_states->CurrentStateName());
}

CharacterInfo& RunTest::Character() const {
  if (!_character) _character = FindFirstComponent<CharacterInfo>();
  return *_character;
}

CharacterMotor& RunTest::Motor() const { return *Character().Motor(); }
CharacterStumble& RunTest::Stumble() const { return *Character().Stumble(); }

float RunTest::Distance() const {
  if (!_distance) _distance = Named<Common::FloatVariable>("RunDistance");
  return _distance->Value();
}

}  // namespace Harness
