/*
 * Starts whole games through Launch, as the command line would, and judges them by exit code,
 * printed text, recorded console lines and files written. The fixture writes an input script to a
 * temporary folder, puts a set of standard options before those of the test and builds a scene
 * with one Wanderer. The first tests show that a seed and a script decide the final state and that
 * bad options end the launch. The later ones cover waiting scripts, the data folder, screenshots
 * and sound.
 */
#include <gmock/gmock.h>

#include <cstring>

#include "harness/ConsoleRecorder.h"
#include "harness/Folders.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioSource.h"
#include "platform/headless/Launch.h"
#include "platform/input/Input.h"
#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/objects/Component.h"
#include "platform/rendering/Pixels.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Files.h"
#include "platform/tasks/MainThread.h"
#include "platform/tasks/Workers.h"
#include "platform/text/Clock.h"
#include "platform/text/DeviceLocale.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Graphic.h"
#include "platform/ui/pointers/PointerEvent.h"

namespace Platform {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// Its state depends on chance, on input, and on the order in which workers report.
struct Wanderer : Component {
  static void Describe(TypeBuilder<Wanderer>& type) {
    type.Base<Component>();
    type.Field("Trail", &Wanderer::Trail);
    // Lets a script reach the method by name, as in "call Wanderer Mark 4".
    type.Operation("Mark", &Wanderer::Mark);
  }
  void Mark(int number) { Trail.push_back(number); }
  void HandleFrame() override {
    // Draws a random number per frame for x and adds 1 to y in a frame in which Up goes down, so
    // both the seed and the moment of a key press stay visible in the position.
    Owner()->SetPosition(Owner()->Position() + Vector3(Random::Value(), Input::KeyWentDown(Key::Up), 0));
    for (const Touch& touch : Input::Touches()) Mark(static_cast<int>(touch.Position.x));
    // The jobs may finish in any order on the workers, and Trail keeps the order in which their
    // posts run on the main thread. The hash can match between one worker and eight just when that
    // order does not depend on timing.
    for (int job = 0; job < 8; ++job) RunOnWorker([this, job] { MainThread::Post([this, job] { Mark(job); }); });
  }
  std::vector<int> Trail;
};

class Launching : public testing::Test {
 protected:
  // Returns the exit code and leaves the standard output in _printed. Start is a plain function
  // pointer, so the scene builders passed in must not capture anything.
  int Run(
      const std::string& script, std::vector<std::string> arguments, void (*start)() = [] {}) {
    const Program program{.Title = "Test",
                          .Identifier = "test",
                          .Start =
                              [start](const std::string& scene) {
                                // No named scene exists here, so --scene=Moon ends in this
                                // message.
                                if (!scene.empty()) throw KeyNotFoundError("There is no such scene.");
                                Register<Wanderer>();
                                SceneObject::Create("Wanderer")->AddComponent<Wanderer>();
                                start();
                              },
                          .AuditScreen = [] { return std::vector<std::string>{"It is empty"}; }};
    // The standard options go in front, so one given by a test comes later and takes precedence,
    // as --input=absent.txt does over the script written here.
    arguments.insert(arguments.begin(),
                     {"--headless", "--no-pixels", "--frames=20", "--input=" + _folder.Write("moves.txt", script)});
    testing::internal::CaptureStdout();
    const int exitCode = Launch(program, arguments);
    _printed = testing::internal::GetCapturedStdout();
    return exitCode;
  }
  // For runs that must succeed. It returns the whole printed line, so two results also differ when
  // their frame counts do.
  std::string HashOf(const std::string& script, std::vector<std::string> arguments) {
    EXPECT_EQ(Run(script, std::move(arguments)), 0);
    return _printed;
  }

  Harness::TemporaryFolder _folder;
  Harness::ConsoleRecorder _lines;
  std::string _printed;
};

TEST_F(Launching, SeedAndInputAloneDecideTheHashOnAnyNumberOfThreads) {
  // A leading number is the frame in which a command is played. The script holds a remark and an
  // empty line too, which must not disturb the reading.
  const std::string script = "3 key Up\n5 swipe 0.1 0.5 0.9 0.5  # right\n\n15 call Wanderer Mark 4\n";
  const std::string hash = HashOf(script, {"--seed=1", "--workers=1"});
  EXPECT_THAT(hash, testing::MatchesRegex("state [0-9a-f]{16} after 20 frames\n"));
  EXPECT_EQ(HashOf(script, {"--seed=1", "--workers=8"}), hash);
  EXPECT_NE(HashOf(script, {"--seed=2"}), hash);
  // The script ends in a line break, so the addition becomes a line of its own. "9 key Up" then
  // stands after the command for frame 15, so the lines need not be in order of their frames.
  for (const char* more : {"9 key Up", "17 tap 0.5 0.5", "16 call Wanderer Mark 1"})
    EXPECT_NE(HashOf(script + more, {"--seed=1"}), hash) << more;
  // The quit ends the run before the 20 frames that the fixture asks for.
  EXPECT_THAT(HashOf("7 quit", {}), HasSubstr("after 7 frames"));
  EXPECT_THAT(_lines.TakeErrors(), testing::IsEmpty());
}

TEST_F(Launching, WhatKeepsItFromStartingIsOneLineAndAFailingExit) {
  const struct {
    const char* Script;
    const char* Argument;
    const char* Line;
  } rows[] = {
      {"", "--fast", "The option --fast is not known"},
      {"", "--frames=many", "The option --frames takes a whole number"},
      {"", "--size=540", "such as 540x960"},
      {"", "--input=absent.txt", "absent.txt"},
      {"", "--scene=Moon", "There is no such scene."},
      {"", "--screenshot-every=5", "--screenshot"},
      {"1 key Up\n2 wave", "--seed=1", "moves.txt:2: there is no command 'wave'."},
      {"1 tap 0.5", "--seed=1", "moves.txt:1: the line ends too early."},
      {"", "--now=tomorrow", "The option --now takes a time"},
      {"\n3 call Nobody Mark 1", "--seed=1", "moves.txt:2: there is no operation 'Mark' at 'Nobody'."},
      {"expect Door", "--seed=1", "moves.txt:1: 'Door' is not shown."},
      {"audit", "--seed=1", "moves.txt:1: the screen fails its audit:\n  It is empty."},
  };
  for (const auto& row : rows) {
    EXPECT_EQ(Run(row.Script, {row.Argument}), 1) << row.Line;
    // Exactly one error line is allowed. Taking the lines also empties the recorder for the next
    // row.
    EXPECT_THAT(_lines.TakeErrors(), ElementsAre(HasSubstr(row.Line)));
  }
}

TEST_F(Launching, TheCommandLineSetsCalendarAndLanguage) {
  const auto report = [] { Console::WriteWarning("{0} {1}", Clock::UtcNow(), DeviceLocale::Identifier()); };
  // Without options the game starts at a fixed moment and in en_US. A date without a time means
  // noon, and the third run shows en_US again, so the locale of the second did not outlast it.
  Run("", {}, report);
  Run("", {"--now=2028-02-29", "--locale=pt_BR"}, report);
  Run("", {"--now=2028-02-29T23:59"}, report);
  EXPECT_THAT(_lines.TakeWarnings(),
              ElementsAre("01/04/2027 12:00:00 en_US", "02/29/2028 12:00:00 pt_BR", "02/29/2028 23:59:00 en_US"));
}

/// Opens in frame 30, and closes when it is clicked.
struct Door : Component, IClickListener {
  // While the graphic is disabled the door does not count as shown, which is what makes "expect
  // Door" wait.
  void HandleFrame() override { GetComponent<Graphic>()->SetEnabled(Time::FrameNumber() >= 30); }
  // Hides the door, which "expect-no Door" waits for.
  void HandlePointerClick(const PointerEvent&) override { Owner()->SetActive(false); }
};

TEST_F(Launching, AScriptWaitsForWhatItNamesAndIsPlayedToItsEnd) {
  const auto build = [] {
    SceneObject* canvas = SceneObject::Create("Canvas");
    canvas->AddComponent<Canvas>();
    SceneObject* door = SceneObject::Create("Door", canvas);
    door->AddComponent<Graphic>()->SetTakesHits(true);
    // Disabled from the start, since otherwise the door could be seen before its own HandleFrame
    // has run for the first time.
    door->GetComponent<Graphic>()->SetEnabled(false);
    door->AddComponent<Door>();
  };
  // Seen before frame 31 and at rest before 32; the finger lifts in 33.
  EXPECT_EQ(Run("expect Door\npress Canvas/Door\nexpect-no Door\nwait 10\nquit", {}, build), 0);
  // The fixture asks for 20 frames, yet 44 are played, because a script that is still waiting is
  // not cut off. The ten frames of "wait 10" follow the lifting of the finger in 33.
  EXPECT_THAT(_printed, HasSubstr("after 44 frames"));
  EXPECT_THAT(_lines.TakeErrors(), testing::IsEmpty());
}

TEST_F(Launching, ADataFolderServesOneGameAtATimeAndIsSweptFirst) {
  const std::string data = _folder.Path() / "data";
  // The sixteen hex digits before ".part" mark a save that was not completed. The film also ends
  // in ".part" but lacks them, and so has to survive the sweep.
  const std::string leftOver = _folder.Write("data/saves/profile.json.0123456789abcdef.part", "{");
  const std::string foreign = _folder.Write("data/somebody else's/film.mkv.part", "");
  {
    // Plays the part of another running game by holding the lock on "in-use". Leaving the block
    // closes the stream and frees the lock, so the second launch succeeds.
    FileStream otherGame(data + "/in-use", FileMode::OpenOrCreate);
    otherGame.Lock(true);
    EXPECT_EQ(Run("", {"--data=" + data}), 1);
    EXPECT_THAT(_lines.TakeErrors(), ElementsAre(HasSubstr("The game is already running")));
    EXPECT_TRUE(Files::Exists(leftOver)) << "The other game may be writing it.";
  }
  EXPECT_EQ(Run("", {"--data=" + data}), 0);
  EXPECT_FALSE(Files::Exists(leftOver));
  EXPECT_TRUE(Files::Exists(foreign));
}

TEST_F(Launching, AClaimThatCannotBeOpenedOrLockedDoesNotHideTheSaves) {
  const std::string data = _folder.Path() / "data";
  // Being refused access to the claim is not the same as finding it taken. The game then starts,
  // sweeps and gives no warning, where a lock held by another game ends the launch.
  for (const DiskOperation refused : {DiskOperation::Open, DiskOperation::Lock}) {
    // Written anew for both cases, because the launch before has swept it away.
    const std::string leftOver = _folder.Write("data/saves/profile.json.0123456789abcdef.part", "{");
    // The hook's result is an error number that the operation fails with, or 0 to let it go ahead.
    const DiskHook hook([&](DiskOperation operation, const std::string& path) {
      return operation == refused && path.ends_with("/in-use") ? EACCES : 0;
    });
    EXPECT_EQ(Run("", {"--data=" + data}), 0);
    EXPECT_THAT(_lines.TakeWarnings(), testing::IsEmpty());
    EXPECT_FALSE(Files::Exists(leftOver));
  }
}

TEST_F(Launching, AForeignFolderAmongTheSavesDoesNotStandInTheirWay) {
  const std::string data = _folder.Path() / "data";
  // Some file systems keep such a folder at their root, closed to ordinary users. A sweep that
  // meets it has to pass over it without a warning.
  _folder.Write("data/lost+found/file", "");
  const DiskHook hook(
      [](DiskOperation, const std::string& path) { return path.ends_with("/lost+found") ? EACCES : 0; });
  EXPECT_EQ(Run("", {"--data=" + data}), 0);
  EXPECT_THAT(_lines.TakeWarnings(), testing::IsEmpty());
}

TEST_F(Launching, WithoutAPlaceToSaveItPlaysAndSaysSo) {
  const DiskHook hook(
      [](DiskOperation, const std::string& path) { return path.find("/home/games") != path.npos ? EROFS : 0; });
  // Two ways to have no place: the first path leads through a plain file, so no folder can be made
  // there, and the second meets a file system that the hook makes read-only.
  for (const std::string& data : {_folder.Write("file", "") + "/data", _folder.Path().string() + "/home/games"}) {
    // HashOf also checks for exit code 0, so the lack of a place to save does not count as a
    // failed launch.
    EXPECT_THAT(HashOf("", {"--data=" + data}), HasSubstr("after 20 frames"));
    EXPECT_THAT(_lines.TakeWarnings(), ElementsAre(HasSubstr("nothing will be saved")));
  }
}

TEST_F(Launching, ScreenshotsAreStoredAndGatheredOnASheet) {
  const std::string shots = _folder.Path() / "shots";
  // Three sources of pictures meet here: the script's command in frame 2, the interval of ten
  // frames and the end of the run. ASSERT stops the test on failure, as there would be no files to
  // decode.
  ASSERT_EQ(Run("2 screenshot early", {"--size=40x60", "--screenshot=" + shots, "--screenshot-every=10"}), 0);
  const auto widthOf = [&](const char* name) { return Pixels::Decode(Files::ReadBytes(shots + name)).value().Width; };
  for (const char* name : {"/early.png", "/frame-000010.png", "/last-frame.png"}) EXPECT_EQ(widthOf(name), 40);
  EXPECT_EQ(widthOf("/contact-sheet.png"), 60);
}

TEST_F(Launching, WhatWouldBeHeardIsStoredWithAListOfItsSounds) {
  const std::string file = _folder.Path() / "run.wav";
  const auto playLater = [] {
    // Playing on wake is turned off in the setup callback, so that PlayDelayed alone starts the
    // sound.
    auto* source = SceneObject::Create()->AddComponent<AudioSource>([](auto& made) { made.PlaysOnWake = false; });
    source->SetClip(AudioClip::Create("Horn", std::vector<float>(MixRate, 0.5f)));
    source->PlayDelayed(0.1f);
  };
  ASSERT_EQ(Run("", {"--fps=50", "--sound=" + file}, playLater), 0);
  const std::string sound = Files::ReadBytes(file);
  // Twenty frames at 50 per second last 0.4 seconds; a MixRate of 48,000 would make that 19,200
  // stereo frames. The horn starts at 0.1 seconds and still sounds at the end, so the last frame
  // holds its 0.5.
  constexpr std::size_t HeaderSize = 46, Frames = 20 * MixRate / 50;
  ASSERT_EQ(sound.size(), HeaderSize + Frames * sizeof(StereoFrame));
  // Skips the four bytes between the two marks, which hold the file's size.
  EXPECT_EQ(sound.substr(0, 4) + sound.substr(8, 8), "RIFFWAVEfmt ");
  StereoFrame last;
  // Copied byte by byte, because a position inside the string need not be aligned for a
  // StereoFrame.
  std::memcpy(&last, &sound[sound.size() - sizeof(last)], sizeof(last));
  EXPECT_NEAR(last.Right, 0.5f, 0.001f);
  EXPECT_EQ(Files::ReadText(file + ".txt"), "0.100\t0.100\tHorn (1.00, 1.00)\n");
}

}  // namespace
}  // namespace Platform
