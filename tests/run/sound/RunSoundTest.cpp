/*
 * Plays runs through the game harness and checks which audio clips start, at what pitch, from
 * which sources and how loud the mix becomes. Input arrives as injected keys, raised channels or
 * changed variables; time is then stepped, and the recorder is drained into a list of clips or a
 * peak. Draining empties the recorder, so a list covers what has started since the drain before
 * it, and leaving out or moving a drain changes what later checks see. Trains, reverb filters and
 * music positions are read straight from the scene instead.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "harness/Hearing.h"
#include "harness/game/RunTest.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioFilters.h"
#include "platform/audio/AudioRecorder.h"
#include "platform/audio/AudioSource.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "run/MainCharacterSystem.h"
#include "run/camera/CameraController.h"
#include "run/sound/TrainAudioSystem.h"
#include "runner/powers/PowerSystem.h"
#include "track/chunks/Chunk.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Platform::Key;

class RunSound : public Harness::RunTest {
 protected:
  static AudioRecorder& Recorder() { return AudioRecorder::Current(); }

  /// The clips that have been started since the last call, and in so many seconds more.
  std::vector<std::string> HeardIn(double seconds) {
    // Stepping comes before draining, so clips that started earlier and were not yet taken are in
    // the list too. HeardIn(0) relies on that to collect what is already waiting.
    StepSeconds(seconds);
    return Recorder().TakePlayedClips();
  }
  /// The same after a key, without the footsteps.
  std::vector<std::string> HeardAfter(Key key, double seconds) {
    Input::Inject::KeyPress(key);
    std::vector<std::string> clips = HeardIn(seconds);
    // Footsteps may fall anywhere in the interval. Without them a test can demand an exact list
    // such as ElementsAre("RollSound").
    std::erase_if(clips, [](const std::string& clip) { return clip.starts_with("Step"); });
    return clips;
  }
  /// Once changes have settled. A channel may be raised first.
  float Peak(std::string_view channel = {}) {
    Recorder().RecordMix();
    StepSeconds(0.1);
    // This first tenth of a second is thrown away, since it may still hold a fading volume. The
    // channel is raised afterwards, so that its sound lies within the 0.2 seconds that are
    // measured.
    Recorder().TakeMix();
    if (!channel.empty()) Raise(channel);
    StepSeconds(0.2);
    return Harness::PeakOf(Recorder().TakeMix());
  }
  AssertionResult QuitsAndRunsAgain() {
    Raise("PlayerQuitRun");
    const AssertionResult isIdle = Enters("Idle");
    // A failed return to Idle is passed on unchanged, so the assertion reports that step and no
    // new run is tried.
    return isIdle ? RunsAgain() : isIdle;
  }
  static void Set(std::string_view variable, bool value) { Named<Common::BoolVariable>(variable)->SetValue(value); }
};

TEST_F(RunSound, WhatTheRunnerDoesIsHeardFromHisFirstStepToHisCatch) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::Veteran}));
  Recorder();
  ASSERT_TRUE(RunsAgain());
  EXPECT_THAT(HeardIn(1.1), IsSupersetOf({"RunStartSound", "Step1Sound", "Step2Sound"}));
  EXPECT_THAT(HeardAfter(Key::Left, 0.4), ElementsAre("DodgeLeftSound"));
  EXPECT_THAT(HeardAfter(Key::Down, 0.7), ElementsAre("RollSound"));

  Raise("CoinPickedUp");
  // The coin was raised before the key, so one drain shows both sounds in order. He must still be
  // in the air after 0.06 seconds, because the landing is awaited below.
  EXPECT_THAT(HeardAfter(Key::Up, 0.06), ElementsAre("CoinSound", "JumpSound"));
  for (int coin = 0; coin < 20; ++coin) Raise("CoinPickedUp");
  // No time passes between the twenty raises, yet each must give a sound of its own. TakePlayed is
  // used here because it keeps the pitch along with the clip.
  const std::vector<PlayedSound> coins = Recorder().TakePlayed();
  ASSERT_THAT(coins, SizeIs(20));
  // coins[0] is the second coin in a row, after the one before the jump. Its pitch is two
  // semitones up, 2^(2/12) = 1.1225, and coins[14] is sixteen up, 2^(16/12) = 2.52. The equal
  // value at 19 shows that the rise has ended by then.
  EXPECT_NEAR(coins[0].Pitch, 1.1225f, 0.001f);
  EXPECT_NEAR(coins[14].Pitch, 2.52f, 0.001f);
  EXPECT_NEAR(coins[19].Pitch, 2.52f, 0.001f);
  ASSERT_TRUE(StepUntil([&] { return Motor().Grounded(); }));
  EXPECT_THAT(HeardIn(0), AllOf(Contains("LandSound"), Not(Contains(StartsWith("Step")))));

  ASSERT_TRUE(Crashes());
  EXPECT_THAT(HeardIn(1.6), AllOf(Contains(StartsWith("Hit")), IsSupersetOf({"WhistleSound", "CaughtSound"})));

  ASSERT_TRUE(QuitsAndRunsAgain());
  // The result is dropped on purpose: it clears the sounds of the start and of the crash before.
  HeardIn(3.1);
  // The first key takes him to the outer lane, so the second one runs him against the boundary and
  // is heard as a stumble.
  EXPECT_THAT(HeardAfter(Key::Left, 0.3), Contains("DodgeLeftSound"));
  // The guard has several outbursts, and whistles after a second at the latest.
  EXPECT_THAT(HeardAfter(Key::Left, 1.2), IsSupersetOf({"StumbleSideSound", "WhistleSound", "BarkSound"}));

  // A board and a jetpack take his footsteps away.
  ASSERT_TRUE(QuitsAndRunsAgain());
  HeardIn(0.5);
  Raise("DebugActivateHoverboard");
  EXPECT_THAT(HeardIn(0.7), AllOf(Contains("BoardOnSound"), Not(Contains(StartsWith("Step")))));
  EXPECT_THAT(HeardAfter(Key::Up, 1.1), IsSupersetOf({"BoardTrickSound", "BoardLandSound"}));
  Raise("JetpackPickedUp");
  EXPECT_THAT(HeardIn(1),
              AllOf(IsSupersetOf({"JetpackStartSound", "JetpackLoopSound"}), Not(Contains(StartsWith("Step")))));
}

TEST_F(RunSound, APowerSoundsEndedWhenItRunsOutButNotWhenItIsTakenAgainOrTheRunIsOver) {
  ASSERT_TRUE(StartsRunning());
  Recorder();
  for (const char* power : {"MagnetPickedUp", "SneakersPickedUp", "DoubleScorePickedUp"}) {
    Raise(power);
    // Drains the first pickup, so the PickupSound expected below can come from the second one
    // alone.
    HeardIn(0.2);
    Raise(power);
    EXPECT_THAT(HeardIn(0.2), AllOf(Contains("PickupSound"), Not(Contains("PowerupOverSound")))) << power;
  }
  Named<RunnerCore::Powers::PowerSystem>("PowerSystem")->RemoveAllPowers();
  EXPECT_THAT(HeardIn(0.1), Contains("PowerupOverSound"));

  // Two powers are active when the run is quit, so both forbidden end sounds would have had a
  // cause.
  Raise("MagnetPickedUp");
  Raise("JetpackPickedUp");
  EXPECT_THAT(HeardIn(0.5), IsSupersetOf({"PickupSound", "JetpackStartSound"}));
  Raise("PlayerQuitRun");
  EXPECT_THAT(HeardIn(0.5), AllOf(Not(Contains("PowerupOverSound")), Not(Contains("JetpackEndSound"))));
}

TEST_F(RunSound, EveryChannelOfTheScreensIsAnsweredAndTheSwitchesSilenceTheirOwnHalf) {
  ASSERT_TRUE(StartsAtHome());
  Recorder();
  int channels = 0;
  for (const auto& channel : FindAssets<Common::EventChannel>()) {
    // Channels are found by their name, so a new Play...Sound channel that nothing answers fails
    // here without a change to the test.
    if (!channel->Name().starts_with("Play") || !channel->Name().ends_with("Sound")) continue;
    channel->Raise();
    EXPECT_THAT(HeardIn(0), Not(IsEmpty())) << channel->Name();
    ++channels;
  }
  // Guards against a search that finds too few channels, which would let the loop pass without
  // checking much.
  EXPECT_GE(channels, 24);

  Named<Common::EventChannelFloat>("CoinCountUpStarted")->Raise(1);
  StepSeconds(2);
  std::vector<PlayedSound> ticks = Recorder().TakePlayed();
  std::erase_if(ticks, [](const PlayedSound& played) { return played.Clip != "CountUpSound"; });
  ASSERT_THAT(ticks, SizeIs(AllOf(Ge(13u), Le(18u))));
  // The middle tick should lie half an octave up, 2^(6/12) = 1.41. The tolerance allows for the
  // varying number of ticks: of 15, index 7 is taken.
  EXPECT_NEAR(ticks[ticks.size() / 2].Pitch, 1.41f, 0.08f);
  Named<Common::EventChannelFloat>("CoinCountUpStarted")->Raise(1);
  StepSeconds(0.3);
  Raise("StopInterfaceSounds");
  // Takes the ticks made before the stop, so the next line hears just what comes after it.
  HeardIn(0);
  EXPECT_THAT(HeardIn(0.3), Not(Contains("CountUpSound")));

  Set("SoundEffectsMuted", true);
  // The music must still be there. Exact silence can therefore be demanded only after it has been
  // muted as well.
  EXPECT_GT(Peak(), 0.02f);
  Set("MusicMuted", true);
  for (const char* channel : {"ButtonClicked", "PlayPurchaseSound", "CoinPickedUp"})
    EXPECT_EQ(Peak(channel), 0) << channel;
  // The music stays muted, so a peak measured from here on belongs to the sound effects.
  Set("SoundEffectsMuted", false);
  for (const char* channel : {"ButtonClicked", "PlayPurchaseSound", "CoinPickedUp"})
    EXPECT_GT(Peak(channel), 0.05f) << channel;
}

TEST_F(RunSound, TheThreeNearestTrainsAreHeardAndFollowedEvenAfterACrash) {
  // After the crash the camera stands still, which keeps the distances below fixed while frames
  // are stepped.
  ASSERT_TRUE(StartsRunning() && Crashes() && Enters("Dead"));
  StepSeconds(0.5);  // The camera comes to rest.
  const Handle<TrainAudioSystem> system = Named<TrainAudioSystem>("TrainAudioSystem");
  system->Initialize();  // It forgets the trains of the track.
  const float camera = Named<MainCharacterSystem>("MainCharacterSystem")->MainCamera()->Owner()->Position().z;
  std::vector<MovingTrain*> trains;
  // The order matters, as later lines address trains by index: 0 is at 150, 1 at 10, 2 at 400, 3
  // at -80 and 4 at 40.
  for (const float distance : {150, 10, 400, -80, 40}) {
    trains.push_back(SceneObject::Create("Train", FindFirstComponent<Chunk>()->Owner())->AddComponent<MovingTrain>());
    trains.back()->Owner()->SetPosition({0, 0, camera + distance});
    system->RegisterMovingTrain(trains.back());
  }
  const auto heard = [&] {
    // The system needs frames to hand its sources to other trains. A playing source stands where
    // its train is, so its rounded distance tells which train it follows.
    Step(2);
    std::vector<long> distances;
    for (const auto& source : FindObject("TrainAudioSources")->GetComponentsInChildren<AudioSource>())
      if (source->IsPlaying()) distances.push_back(std::lround(source->Owner()->Position().z - camera));
    return distances;
  };
  EXPECT_THAT(heard(), UnorderedElementsAre(10, 40, -80));

  // The distances are now 20, 80, 150, 350 and 400, so train 1 gives its place to train 0.
  trains[1]->Owner()->SetPosition({0, 0, camera - 350});
  trains[4]->Owner()->SetPosition({0, 0, camera + 20});
  EXPECT_THAT(heard(), UnorderedElementsAre(20, -80, 150));
  system->UnregisterMovingTrain(trains[3]);
  // Two are left although a third source is free: the trains 350 and 400 away are out of reach.
  EXPECT_THAT(heard(), UnorderedElementsAre(20, 150));
  trains[0]->Owner()->SetActive(false);  // As a revive clears it away.
  EXPECT_THAT(heard(), ElementsAre(20));
  // Train 4 is destroyed without being unregistered, and the system has to cope with that.
  Destroy(trains[4]->Owner());
  EXPECT_THAT(heard(), IsEmpty());
}

TEST_F(RunSound, ACityPlaysTheThemeInItsOwnVoiceFromTheRunsStart) {
  ASSERT_TRUE(StartsAtHome());
  for (const auto& [city, clip] : {std::pair("newyork", "RunTheme"), std::pair("rome", "rome_Config.1")}) {
    ASSERT_TRUE(TravelsTo(city) && RunsAgain());
    const AudioSource& music = *FindObject("Audio/RunMusic")->GetComponent<AudioSource>();
    EXPECT_TRUE(music.IsPlaying());
    EXPECT_EQ(music.Clip()->Name(), clip);
    EXPECT_GT(music.Clip()->Length(), 120);
    Raise("PlayerQuitRun");
    ASSERT_TRUE(Enters("Idle"));
  }
}

TEST_F(RunSound, TheThemesTakeOverFromEachOtherOnTheBeatAndWithTheSameChord) {
  constexpr float Beat = 0.5f, Verse = 20;
  const auto apart = [](float unit) {
    const auto at = [](const char* name) { return FindObject(name)->GetComponent<AudioSource>()->Position(); };
    // The remainder is the signed distance to the nearest multiple. Music that is 11.9996 seconds
    // apart gives -0.0004 for a beat of 0.5, where a plain modulo would give 0.4996.
    return std::abs(std::remainder(at("Audio/RunMusic") - at("Audio/MenuMusic"), unit));
  };
  ASSERT_TRUE(StartsAtHome());
  // Two different stays at home make the run start at different points within the beat.
  for (const double secondsAtHome : {0.2, 1.3}) {
    StepSeconds(secondsAtHome);
    ASSERT_TRUE(RunsAgain());
    StepSeconds(12);
    EXPECT_LT(apart(Beat), 0.001f);
    Raise("PlayerQuitRun");
    ASSERT_TRUE(Enters("Idle"));
    StepSeconds(0.5);
    // Coming home is held to more than the beat: the themes must agree within a whole verse of 20
    // seconds, which is 40 beats.
    EXPECT_LT(apart(Verse), 0.001f);
  }
}

TEST_F(RunSound, ATunnelEchoesUntilItOrTheRunIsLeft) {
  ASSERT_TRUE(StartsRunning());
  const auto hasDraught = [] {
    for (const SceneObject* root : RootObjects())
      for (const auto& source : root->GetComponentsInChildren<AudioSource>())
        if (source->IsPlaying() && source->Clip()->Name() == "TunnelAirSound") return true;
    return false;
  };
  const auto echoes = [](std::string_view clip) {
    for (const SceneObject* root : RootObjects())
      for (const auto& filter : root->GetComponentsInChildren<AudioReverbFilter>()) {
        const AudioClip* played = filter->GetComponent<AudioSource>()->Clip();
        // A source may have no clip yet, hence the check for null.
        if (played && played->Name().starts_with(clip)) return true;
      }
    return false;
  };
  // Quitting comes second because it ends the run that the first round still needs.
  for (const char* end : {"TunnelLeft", "PlayerQuitRun"}) {
    // In the second round this also proves that leaving the tunnel removed the filters.
    EXPECT_FALSE(FindFirstComponent<AudioReverbFilter>());
    Raise("TunnelEntered");
    EXPECT_TRUE(echoes("Step") && echoes("Bark") && hasDraught());
    Raise(end);
    StepSeconds(1);
    EXPECT_FALSE(FindFirstComponent<AudioReverbFilter>() || hasDraught()) << end;
  }
}

TEST_F(RunSound, APauseLeavesOnlyTheInterfaceAndLostFocusLeavesNothing) {
  ASSERT_TRUE(StartsRunning());
  Raise("MagnetPickedUp");
  EXPECT_GT(Peak(), 0.05f);
  Raise("PlayerPausedRun");
  StepSeconds(1);
  EXPECT_EQ(Peak(), 0);
  EXPECT_GT(Peak("ButtonClicked"), 0.05f);

  // Empties the recorder, so that the three counts and the go below belong to this resumption.
  HeardIn(0);
  Raise("PlayerUnpausedRun");
  ASSERT_TRUE(Enters("Playing"));
  EXPECT_THAT(HeardIn(0), AllOf(Contains("CountdownSound").Times(3), Contains("CountdownGoSound")));
  StepSeconds(1.2);
  EXPECT_GT(Peak(), 0.05f);

  Raise("PlayerQuitRun");
  StepSeconds(1);
  Application::Current().SetFocus(false);
  // The same click was audible during the pause, so this silence is due to the lost focus.
  EXPECT_EQ(Peak("ButtonClicked"), 0);
  Application::Current().SetFocus(true);
  EXPECT_GT(Peak(), 0.02f);
}

}  // namespace
}  // namespace Tevo::Vaskor
