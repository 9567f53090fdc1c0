/*
 * Plays the trial through touches and keys and checks phases, positions, on-screen texts and
 * sounds. The fixture opens a game on a temporary save folder, and Open can be called again after
 * an engine restart to continue from the same saves. Swipe, Tap and Press inject input and advance
 * time themselves, so the seconds given to them are part of each test's timing.
 */
#include <gmock/gmock.h>

#include "core/scene/Layers.h"
#include "harness/EngineTest.h"
#include "harness/Folders.h"
#include "harness/Hearing.h"
#include "harness/TrialGame.h"
#include "platform/audio/AudioRecorder.h"
#include "platform/audio/AudioSource.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/physics/Colliders.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/AppFolders.h"
#include "platform/ui/graphics/Label.h"
#include "run/trial/TrialSound.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using enum TrialPhase;
using Harness::TrialGame;
using Platform::Key;

/// Plays with fingers and keys alone, and reads what the screen says.
class TrialTest : public Harness::EngineTest {
 protected:
  TrialTest() { Open(); }
  // The game saves as it ends, so it must end before the folder does.
  ~TrialTest() override { RestartEngine(); }

  // The folder is set before the game is built, so that the game finds its saves there. A second
  // call replaces the game and keeps the folder.
  void Open() {
    AppFolders::SetPersistent(_saves.Path());
    _game.emplace(Engine(), "Run", 1);
  }
  TrialGame& Game() { return *_game; }
  Vector3 Feet() { return Game()->Runner().WorldPlacerPosition(); }

  /// Points are shares of the screen.
  void Swipe(Vector2 from, Vector2 to) {
    // Each stage of the touch gets a frame of its own, so the game sees the finger land, move and
    // lift separately.
    Input::Inject::TouchDown(0, from * Screen::Size());
    Step();
    Input::Inject::TouchMove(0, to * Screen::Size());
    Step();
    Input::Inject::TouchUp(0, to * Screen::Size());
    Step();
  }
  void Tap(Vector2 point = {0.5f, 0.4f}) { Swipe(point, point); }
  void Press(Key key, double seconds = 0.4) {
    Input::Inject::KeyPress(key);
    StepSeconds(seconds);
  }

  /// Across all lanes.
  Handle<SceneObject> PutWallAhead(float distance) {
    SceneObject* wall = SceneObject::Create("Wall");
    wall->SetLayer(Layers::Environment.Value());
    // The box is 30 high with its centre at 15, so it reaches from the ground to 30. Its width of
    // 60 covers x from -30 to 30, and the side lanes lie at -20 and 20.
    wall->SetPosition({0, 15, Feet().z + distance});
    wall->AddComponent<BoxCollider>()->SetSize({60, 30, 2});
    return wall;
  }

  static std::vector<std::string> Texts() {
    std::vector<std::string> texts;
    for (const Label* label : FindObject("Trial/Screens")->GetComponentsInChildren<Label>())
      texts.push_back(label->Text());
    return texts;
  }

 private:
  // Members are destroyed in reverse order, so this must stay above the game that saves into it.
  Harness::TemporaryFolder _saves;
  std::optional<TrialGame> _game;
};

TEST_F(TrialTest, ATapStartsACrashEndsAndATapStartsAgain) {
  StepSeconds(1);
  // Nothing has been saved yet, so there is no best result to show.
  EXPECT_THAT(Texts(), AllOf(Contains("Play"), Not(Contains("Best"))));
  Tap();
  ASSERT_EQ(Game()->Phase(), Running);
  const Handle wall = PutWallAhead(400);
  StepSeconds(3);
  // At about 110 units a second, three seconds leave the wall some 70 units away, time enough to
  // finish the change of lane.
  Swipe({0.5f, 0.4f}, {0.2f, 0.4f});

  ASSERT_TRUE(Game().StepInto(Crashed));
  EXPECT_NEAR(Feet().x, -20, 0.01);
  // A finger that comes down too late for the wall does not sweep the result away.
  Input::Inject::TouchDown(0, {200, 300});
  ASSERT_TRUE(Game().StepInto(Result));
  Input::Inject::TouchUp(0, {200, 300});
  StepSeconds(1);
  EXPECT_THAT(Texts(), UnorderedElementsAre("You ran", "39 m", "9", "Best", "39 m", "New best!", "Run again"));

  Destroy(wall);
  Tap();
  ASSERT_TRUE(Game().StepInto(Running, 0.2));
  StepSeconds(0.5);
  EXPECT_THAT(Texts(), ElementsAre("5 m", "0"));
  EXPECT_NEAR(Feet().x, 0, 0.01);

  PutWallAhead(50);
  ASSERT_TRUE(Game().StepInto(Result));
  // He had run 5 m when the wall was set 50 units ahead. Ten units make a metre, so he ends at 10
  // m and the best stays 39 m.
  EXPECT_THAT(Texts(), AllOf(Contains("10 m"), Contains("39 m"), Not(Contains("New best!"))));

  RestartEngine();
  Open();
  // The new game can know this only from the save folder.
  EXPECT_THAT(Texts(), IsSupersetOf({"Best", "39 m"}));
}

TEST_F(TrialTest, TheKeyThatStartsDoesNotSteerAndTheNextOneDoesAtOnce) {
  Press(Key::Left);
  EXPECT_EQ(Game()->Phase(), Running);
  EXPECT_EQ(Feet().x, 0);

  Input::Inject::KeyPress(Key::Right);
  Step();
  EXPECT_TRUE(Game()->Runner().IsChangingLane());
}

TEST_F(TrialTest, AStumbleIsSurvivedUnlessAnotherFollowsSoon) {
  // The first press takes him from the middle to the outer lane, and the second runs him against
  // the side.
  const auto brushTheSide = [this](Key key) {
    Press(key);
    Press(key);
  };
  Press(Key::Enter, 0.1);
  brushTheSide(Key::Left);
  EXPECT_THAT(Texts(), Contains("Careful!"));
  // Together with the wait inside the second press this makes 3.3 seconds since the stumble, and
  // the warning has passed. The key also brings him back to the middle.
  Press(Key::Right, 2.9);
  EXPECT_THAT(Texts(), Not(Contains("Careful!")));

  brushTheSide(Key::Right);
  Press(Key::Left, 0.32);
  Press(Key::Right, 0.32);
  ASSERT_EQ(Game()->Phase(), Running);
  // 0.4 + 0.32 + 0.32 = 1.04 seconds after the last stumble he hits the same side again, which is
  // too soon to survive.
  Press(Key::Right, 0.04);
  EXPECT_EQ(Game()->Phase(), Crashed);
}

TEST_F(TrialTest, APauseHoldsEverythingAndEndsWithACountdown) {
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"Escape", [this] { Press(Key::Escape, 0.04); }},
      {"the button",
       [this] {
         Tap({0.1f, 0.94f});
       }},
      {"losing the focus", [] { Application::Current().SetFocus(false); }}};
  std::vector<int> counts;
  Game()->OnCountdown.Add([&](int count) { counts.push_back(count); });
  Tap();

  for (const auto& [name, pause] : ways) {
    SCOPED_TRACE(name);
    StepSeconds(0.5);
    pause();
    const Vector3 feet = Feet();
    StepSeconds(2);
    ASSERT_EQ(Game()->Phase(), Paused);
    // Neither press may steer him. He has not moved 1.6 seconds later, and he is still in the
    // middle lane once he runs.
    Press(Key::Left, 0.2);
    Press(Key::Left, 1.4);
    EXPECT_EQ(Feet(), feet);

    ASSERT_TRUE(Game().StepInto(Running, 0.2));
    // Hands over the counts and empties the list, so the next way of pausing is judged alone.
    EXPECT_THAT(std::exchange(counts, {}), ElementsAre(3, 2, 1));
    StepSeconds(0.2);
    // Running pace covers about 22 units in this time, so he must be back at speed at once.
    EXPECT_GT(Feet().z, feet.z + 15);
    EXPECT_EQ(Feet().x, 0);
  }
}

TEST_F(TrialTest, HeIsDrawnAtAnEvenPaceAtAnyFrameRate) {
  Tap();
  StepSeconds(0.2);
  const SceneObject& figure = *FindObject("Trial/Looks");
  for (const double rate : {30, 60, 144}) {
    for (int frame = 0; frame < 30; ++frame) {
      const float before = figure.Position().z;
      Step(1, 1 / rate);
      // The pace is worked out per frame: about 3.7 units at 30 frames a second and 0.77 at 144. A
      // figure that moved only with a slower fixed step would stand still in some frames and fail.
      ASSERT_NEAR((figure.Position().z - before) * rate, 110.5, 1) << rate << " frames a second";
    }
  }
}

TEST_F(TrialTest, EveryMoveAndMishapIsHeardOnce) {
  AudioRecorder& recorder = AudioRecorder::Current();
  const auto heardAfter = [&](Key key, double seconds) {
    Press(key, seconds);
    std::vector<std::string> clips = recorder.TakePlayedClips();
    // Coins depend on what lies on the route, so their sound is left out.
    std::erase(clips, "CoinSound");
    return clips;
  };
  EXPECT_THAT(heardAfter(Key::Enter, 0.2), ElementsAre("RunTheme", "RunStartSound"));
  EXPECT_THAT(heardAfter(Key::Up, 1), ElementsAre("JumpSound", "LandSound"));
  EXPECT_THAT(heardAfter(Key::Down, 0.8), ElementsAre("RollSound"));
  EXPECT_THAT(heardAfter(Key::Right, 0.4), ElementsAre("DodgeRightSound"));
  // He is in the outer lane already, so only the stumble is heard and no dodge.
  EXPECT_THAT(heardAfter(Key::Right, 0.2), ElementsAre("StumbleSound"));
  EXPECT_THAT(heardAfter(Key::Left, 0.4), ElementsAre("DodgeLeftSound"));
  PutWallAhead(20);
  // This key only lets time pass, so the crash is the one thing heard.
  EXPECT_THAT(heardAfter(Key::F1, 3), ElementsAre("HitHighSound"));
}

TEST_F(TrialTest, TheThemesFadeIntoEachOtherAndMMutesEverything) {
  const AudioSource& run = *FindObject("Trial/Sound/RunTheme")->GetComponent<AudioSource>();
  const AudioSource& menu = *FindObject("Trial/Sound/MenuTheme")->GetComponent<AudioSource>();
  AudioRecorder& recorder = AudioRecorder::Current();
  recorder.RecordMix();
  const auto peakOfASecond = [&] {
    // Throws away the sound so far, so the peak belongs to the coming second alone.
    recorder.TakeMix();
    StepSeconds(1);
    return Harness::PeakOf(recorder.TakeMix());
  };
  EXPECT_GT(peakOfASecond(), 0.05f);

  Press(TrialSound::MuteKey, 0.1);
  // The mute key must not count as the key that starts a run.
  EXPECT_EQ(Game()->Phase(), Title);
  Input::Inject::KeyPress(Key::Enter);
  // The run starts while muted, and neither its theme nor its start sound may come through.
  EXPECT_EQ(peakOfASecond(), 0);
  Press(TrialSound::MuteKey, 0.1);
  EXPECT_GT(peakOfASecond(), 0.05f);
  EXPECT_THAT((std::array{run.Volume, menu.Volume}), ElementsAre(0.3f, 0));

  Press(Key::Escape, 1.1);
  EXPECT_THAT((std::array{run.Volume, menu.Volume}), ElementsAre(0, 0.3f));
  // Both themes keep the same place in the music, so the fade does not jump.
  EXPECT_NEAR(menu.Position(), run.Position(), 0.001f);
}

}  // namespace
}  // namespace Tevo::Vaskor
