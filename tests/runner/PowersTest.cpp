/*
 * Checks how powers are activated, paused, expired and removed by a PowerSystem built from small
 * JSON assets. PowerDriver updates the system on each fixed step, so stepping the engine moves the
 * powers' time on. Effects and event channels write to the one list in Story, which makes their
 * relative order visible, and Told hands over that list and empties it. Tests keep a Handle to a
 * power, which turns false once the power is destroyed. A step lasts 0.02 s, so a one-second power
 * needs about 50.
 */
#include "RunnerFixture.h"
#include "core/channels/EventChannel.h"
#include "core/time/TevoTime.h"
#include "platform/loop/Module.h"
#include "platform/types/TypeBuilder.h"
#include "runner/powers/PowerSystem.h"

namespace Tevo::RunnerCore::Powers {
namespace {

using enum Power::StatusType;

struct Story : Module {
  Texts Lines;
};

// Writes one line per hook, prefixed with the power's name, so that a test can tell several powers
// sharing this effect apart.
struct TellingEffect : PowerEffect {
  void OnInitialized() override { Tell("made"); }
  void OnActivated() override { Tell("on"); }
  void OnDeactivated() override { Tell("off"); }
  void OnDestroyed() override { Tell("gone"); }
  void Tell(const char* what) { ModuleOf<Story>().Lines.push_back(OwnerPower()->Name() + " " + what); }
};

struct PowerDriver : Component {
  void HandleFixedStep() override { System->UpdatePowers(); }
  Handle<PowerSystem> System;
};

class PowerTest : public ContentTest {
 protected:
  PowerTest() {
    // Registered before the template below, which refers to the effect by its type name.
    RegisterDerived<TellingEffect, PowerEffect>();
    Harness::AddResource("Telling", R"({"type": "Template", "root": {"components": ["TellingEffect"]}})");
    for (const char* name : {"Triggered", "Ended", "Boosted", "Landed", "On", "Off", "Over"}) {
      // The lambda copies only the pointer, which stays valid because the names are string
      // literals.
      MakeAsset<Common::EventChannel>(R"({"type": "EventChannel"})", name)->AddListener([name] {
        ModuleOf<Story>().Lines.push_back(name);
      });
    }
    // Made after the channels that its fields refer to by name.
    System = MakeAsset<PowerSystem>(R"({"type": "PowerSystem", "onPowerActivated": "@Triggered",
        "onGameEndedRun": "@Ended", "onHeadstartStart": "@Boosted", "onHeadstartEnd": "@Landed"})");
    SceneObject::Create()->AddComponent<PowerDriver>()->System = System;
  }

  /// It lasts and cools down for a second.
  PowerConfig* Config(const std::string& name, const std::string& fields = R"("MutexGroupName": "")") {
    // Given fields replace the default, so a test that passes its own leaves MutexGroupName out.
    // They must not be empty, because the text before them ends in a comma. The name is what other
    // assets use to refer to this config, as in "@jetpack".
    return MakeAsset<PowerConfig>(
        R"({"type": "PowerConfig", "BaseDuration": 1, "BaseCooldown": 1, "EffectTemplates": ["@Telling"], )" + fields +
            "}",
        name);
  }
  Handle<Power> Add(PowerConfig* config) { return System->AddPower(config); }
  static void Raise(const char* channel) { Resources::Load<Common::EventChannel>(channel)->Raise(); }
  // Taking the lines also clears them, so the next check sees only what happened since.
  static Texts Told() { return std::exchange(ModuleOf<Story>().Lines, {}); }

  Handle<PowerSystem> System;
};

TEST_F(PowerTest, ATimedPowerRunsItsHooksAndChannelsInOrderAndIsCleared) {
  PowerConfig* config =
      Config("magnet", R"("OnActivated": ["@On"], "OnDeactivated": ["@Off"], "OnExpired": ["@Over"])");
  // The callback runs between creation and activation, as the expected order shows.
  const Handle<Power> magnet = System->AddPower(config, [] { ModuleOf<Story>().Lines.push_back("prepared"); });
  EXPECT_THAT(Told(), ElementsAre("magnet made", "prepared", "magnet on", "On"));
  magnet->Activate();
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("Cannot activate a non-inactive (Active) power"));
  Step(40);
  EXPECT_NEAR(magnet->ActiveDurationRatio(), 0.2, 1e-4);
  // Together 51 steps, or 1.02 s: one more than the exact 50, so rounding cannot leave the power
  // just short of its end.
  Step(11);
  EXPECT_THAT(Told(), ElementsAre("magnet off", "Off", "Over", "magnet gone"));
  EXPECT_FALSE(magnet);
}

TEST_F(PowerTest, ADoubleTapPowerWaitsCoolsDownAndComesBack) {
  const Handle<Power> board = Add(Config("board", R"("ActivationType": "DoubleTap", "DurationType": "Permanent")"));
  const Handle<Power> glide = Add(Config("glide", R"("ActivationType": "Passive", "DurationType": "Permanent")"));
  Told();
  EXPECT_TRUE(System->TriggerDoubleTap());
  EXPECT_THAT(Told(), ElementsAre("board on", "Triggered"));
  EXPECT_FALSE(System->TriggerDoubleTap());
  // 1.52 s: one second active, then about half of the cooldown. The 26 further steps make 2.04 s,
  // past the end of both. Permanent brings the board back for another tap instead of removing it.
  Step(76);
  EXPECT_EQ(board->Status(), OnCooldown);
  EXPECT_NEAR(board->CooldownRatio(), 0.5, 0.021);
  EXPECT_FALSE(System->CanActivateDoubleTap());
  Step(26);
  EXPECT_TRUE(System->CanActivateDoubleTap());
  EXPECT_EQ(glide->Status(), Active);
}

TEST_F(PowerTest, ItsTimeCanBeStretchedRefreshedAndHeld) {
  const Handle<Power> power = Add(Config("sneakers"));
  Step(25);
  // The call with 0 leaves no trace. With 2 the power lasts two seconds, of which 0.5 + 1 have
  // passed, so (2 - 1.5) / 2 = 0.25 remains.
  power->AdjustDuration(0);
  power->AdjustDuration(2);
  Step(50);
  EXPECT_NEAR(power->ActiveDurationRatio(), 0.25, 1e-4);
  power->Refresh();
  // With time held at 0 an update adds nothing, so the refreshed power still has its full
  // duration.
  TevoTime::Instance()->BulletTimeModifier = 0;
  System->UpdatePowers();
  EXPECT_EQ(power->ActiveDurationRatio(), 1);
}

TEST_F(PowerTest, ANewPowerEndsOnlyThoseOfItsGroupAndEachOnce) {
  PowerConfig* jetpack = Config("jetpack", R"("MutexGroupName": "air", "OnExpired": ["@Over"])");
  const Handle<Power> magnet = Add(Config("magnet")), first = Add(jetpack);
  // The magnet and this power both have an empty group name, which does not make them exclude each
  // other.
  Add(Config("score"));
  Add(jetpack);
  Add(jetpack);
  // A displaced power expires at once, but its handle stays usable until the next step clears it
  // away.
  EXPECT_EQ(first->Status(), Expired);
  EXPECT_THAT(Told(), Contains("Over").Times(2));
  Step();
  EXPECT_FALSE(first);
  EXPECT_EQ(magnet->Status(), Active);
}

TEST_F(PowerTest, APausedPowerResumesOnlyWhenNothingPausesItAnyMore) {
  PowerConfig* jetpack = Config("jetpack", R"("MutexGroupName": "air")");
  const Handle<Power> sneakers = Add(Config("sneakers", R"("PausedBy": ["@jetpack"], "PausedByHeadstart": true)"));
  Add(jetpack);
  Step(30);
  // The second jetpack displaces the first. The end of the first must not free the sneakers while
  // the second still pauses them.
  Add(jetpack);
  Step(30);
  sneakers->UpdateElapsedTime(0.5f);
  EXPECT_EQ(sneakers->Status(), Paused);
  Raise("Boosted");
  // The second jetpack has now run 1.2 s and is over, so only the headstart is still holding the
  // sneakers.
  Step(30);
  EXPECT_EQ(sneakers->Status(), Paused);
  Raise("Landed");
  EXPECT_EQ(sneakers->Status(), Active);
  // Neither the steps nor the direct call with 0.5 counted while the power was paused.
  EXPECT_EQ(sneakers->ActiveDurationRatio(), 1);
}

TEST_F(PowerTest, TwoPowersThatExpireInOneStepBothReleaseWhatTheyPaused) {
  PowerConfig *jetpack = Config("jetpack"), *pogostick = Config("pogostick");
  const Handle<Power> board = Add(Config("board", R"("PausedBy": ["@jetpack"], "ActivationType": "DoubleTap")"));
  const Handle<Power> sneakers = Add(Config("sneakers", R"("PausedBy": ["@pogostick"])"));
  Add(jetpack);
  Add(pogostick);
  EXPECT_FALSE(System->CanActivateDoubleTap());
  Step(52);
  // The board was waiting for a tap when it was paused, so release returns it to Inactive, while
  // the sneakers go back to Active.
  EXPECT_EQ(board->Status(), Inactive);
  EXPECT_EQ(sneakers->Status(), Active);
}

TEST_F(PowerTest, TheEndOfARunUndoesEvenPausedPowersAndKeepsPermanentOnes) {
  PowerConfig* jetpack = Config("jetpack");
  const Handle<Power> glide = Add(Config("glide", R"("PausedBy": ["@jetpack"], "DurationType": "Permanent")"));
  Add(Config("sneakers", R"("PausedBy": ["@jetpack"])"));
  Add(jetpack);
  Told();
  Raise("Ended");
  // The paused sneakers still get their "off" before they are destroyed. The glide writes nothing
  // and becomes active again, since the jetpack that paused it is gone.
  EXPECT_THAT(Told(), ElementsAre("Ended", "jetpack off", "jetpack gone", "sneakers off", "sneakers gone"));
  EXPECT_EQ(glide->Status(), Active);

  System->DeactivateAndRemoveAllPowers();
  // This call switches a permanent power off but keeps it; RemoveAllPowers is what destroys it,
  // without a second "off".
  EXPECT_EQ(glide->Status(), OnCooldown);
  System->RemoveAllPowers();
  EXPECT_THAT(Told(), ElementsAre("glide off", "glide gone"));
  EXPECT_FALSE(glide);
}

TEST_F(PowerTest, AListenerMayRemoveAndAddPowersInTheMiddleOfAStep) {
  PowerConfig* reward = Config("reward");
  Add(Config("magnet"));
  Add(Config("box", R"("OnDeactivated": ["@Off"])"));
  Handle<Power> added;
  // Runs while the system is still going through its powers, because the box raises "Off" as it
  // ends. Neither old power may be ended twice, and the new one must survive the step.
  Resources::Load<Common::EventChannel>("Off")->AddListener([&] {
    System->RemoveAllPowers();
    added = Add(reward);
  });
  Step(52);
  EXPECT_THAT(Told(), AllOf(Contains("box gone").Times(1), Contains("magnet off").Times(1)));
  EXPECT_EQ(added->Status(), Active);
}

TEST_F(PowerTest, PropertiesAddUpWhileTheirPowerContributesThem) {
  auto* luck = MakeAsset<PropertyType>(R"({"type": "PropertyType"})", "Luck");
  const Handle<Power> charm = Add(Config("charm", R"("PassivePropertyValues": [["@Luck", 1]],
                                                     "ActivePropertyValues": [["@Luck", 2], ["@Luck", 40]])"));
  // The duplicate 40 is reported and dropped, so the sum is 1 passive + 2 active = 3.
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("Value Luck already exists"));
  PropertyValues child;
  child.Parent = std::make_shared<PropertyValues>(charm->PropertyValues());
  EXPECT_EQ(child.GetPropertySumOrDefault(luck, 9), 3);
  // Sums include the parent's values, whereas HasProperty looks only at the child's own.
  EXPECT_FALSE(child.HasProperty(luck));
  charm->Deactivate();
  EXPECT_EQ(charm->PropertyValues().GetPropertySum(luck), 1);
  charm->Expire();
  EXPECT_EQ(charm->PropertyValues().GetPropertySumOrDefault(luck, 9), 9);
}

TEST_F(PowerTest, UpgradeLevelsBeyondTheEndsGiveTheEnds) {
  PowerConfig *first = Config("first"), *last = Config("last");
  auto* levels = MakeAsset<PowerConfigSet>(
      R"({"type": "PowerConfigSet", "powerLevelVariable": {"Constant": 7}, "powerLevels": ["@first", "@last"]})");
  // Level -1 gives the first entry, and the variable's 7 gives the last of the two.
  EXPECT_EQ(levels->GetPowerAtLevel(-1), first);
  EXPECT_EQ(levels->GetPower(), last);
}

}  // namespace
}  // namespace Tevo::RunnerCore::Powers
