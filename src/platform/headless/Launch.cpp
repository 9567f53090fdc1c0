/*
 * Turns the command line into one run of the program and its exit code. Run puts the locale and,
 * when headless, a manual clock in place and then makes a Session, whose constructor prepares the
 * engine and starts the game. In a window the engine runs the loop and calls the script as an
 * input source; headless, the session steps the frames itself and ends with pictures, sound and a
 * hash. Exceptions that reach Launch give exit code 1, while a failing script asks the application
 * to quit.
 */
#include "platform/headless/Launch.h"

#include <cstdio>

#include "platform/audio/AudioRecorder.h"
#include "platform/audio/Speakers.h"
#include "platform/console/Console.h"
#include "platform/content/Resources.h"
#include "platform/headless/InputScript.h"
#include "platform/headless/ScreenshotAlbum.h"
#include "platform/headless/StateHash.h"
#include "platform/input/Input.h"
#include "platform/input/Window.h"
#include "platform/loop/Application.h"
#include "platform/loop/Engine.h"
#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/network/Network.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"
#include "platform/text/Clock.h"
#include "platform/text/DeviceLocale.h"

namespace Platform {

namespace {

/// How long stepped frames wait for an answer. Without the wait it would seem to take minutes of game time.
constexpr double MostSecondsForRequests = 0.5;

/// One start of the program, from the engine's making to its end.
class Session {
 public:
  // Members are made in the order of their declaration, so a script with a bad line ends the start
  // before the engine exists. Seed, size, data folder and settings have to be in place before
  // program.Start, which may already use them.
  Session(const Program& program, const LaunchOptions& options, std::span<const std::string> arguments)
      : _options(options),
        _album(options.ScreenshotFolder),
        _script(options.InputFile.empty() ? "" : Files::ReadText(options.InputFile), options.InputFile,
                {[this](const std::string& name) { _album.Take(name); }, program.AuditScreen}),
        _engine({.IsStepped = options.IsHeadless, .WorkerCount = options.Workers}) {
    Application::Current().Identifier = program.Identifier;
    Application::Current().Arguments.assign(arguments.begin(), arguments.end());
    if (options.Seed) Random::Seed(*options.Seed);
    Screen::SetSize(options.Width, options.Height);
    const std::string scene = ClaimDataFolder(program) ? options.Scene : program.AlreadyOpenScene;
    ReplaceSettings();

    if (!options.IsHeadless) {
      Window::Open(program.Title, options.HasSize);
      Speakers::Open();
    } else if (options.DrawsPixels) {
      ModuleOf<Graphics>().DrawOffscreen();
    }
    if (RecordsSound()) AudioRecorder::Current().RecordMix();
    program.Start(scene);
  }

  void RunInWindow() {
    // Sources run at the head of the input phase, so what the script injects counts in the same
    // frame.
    Input::AddSource([this] { PlayScript(); });
    _engine.Run();
  }

  // The clock advances before the engine steps: at 60 frames per second, the first frame already
  // sees it one sixtieth of a second past its start.
  void RunHeadless(ManualClock& clock) {
    const double frameSeconds = 1.0 / _options.FramesPerSecond;
    for (int frame = 1; HasFrame(frame); ++frame) {
      PlayScript();
      clock.Advance(TimeSpan::FromSeconds(frameSeconds));
      if (Time::IsStepped()) Network::WaitForAnswers(MostSecondsForRequests);
      _engine.StepFrame(frameSeconds);
      // The last frame is left out because it is stored below. 600 frames with a picture every 200
      // give frame-000200, frame-000400 and last-frame.
      if (_options.ScreenshotEvery > 0 && frame % _options.ScreenshotEvery == 0 && HasFrame(frame + 1))
        _album.Take(Format("frame-{0:D6}", frame));
    }
    _album.Take("last-frame");
    _album.StoreContactSheet();
    if (RecordsSound()) AudioRecorder::Current().Store(_options.SoundFile);
    std::printf("state %s after %lld frames\n", StateHash().c_str(), static_cast<long long>(Time::FrameNumber()));
  }

 private:
  bool RecordsSound() const { return _options.IsHeadless && !_options.SoundFile.empty(); }

  // A requested quit outweighs both the frames still to come and a script with steps left.
  bool HasFrame(int frame) const {
    return !Application::Current().IsQuitRequested() && (frame <= _options.Frames || _script.MustGoOn());
  }

  // The error stays inside the frame loop, so a headless run whose script fails still stores its
  // last frame and prints its hash.
  void PlayScript() {
    try {
      _script.PlayFrame();
    } catch (const std::exception& error) {
      Console::Write(MessageType::Error, error.what());
      Application::Current().Quit(1);
    }
  }

  /// False when another copy has it, and the player is to be told in the window.
  bool ClaimDataFolder(const Program& program) const try {
    if (!_options.DataFolder.empty())
      AppFolders::ClaimPersistent(_options.DataFolder);
    else if (!_options.IsHeadless)  // A headless run starts from nothing and leaves the player's files alone.
      AppFolders::ClaimPersistent(AppFolders::ForUser(program.Identifier));
    return true;
  } catch (const IoError& error) {
    Console::WriteWarning("You can play, but nothing will be saved. {0}", error);
    AppFolders::MarkUnwritable();
    return true;
  } catch (const FolderInUseError& error) {
    // Rethrown, the error ends the program in Launch; false makes the constructor start
    // AlreadyOpenScene instead.
    if (_options.IsHeadless || program.AlreadyOpenScene.empty()) throw;
    Console::Write(MessageType::Error, error.what());
    return false;
  }

  void ReplaceSettings() const {
    if (_options.SettingsFolder.empty()) return;
    for (const std::string& file : Folders::ListFiles(_options.SettingsFolder, "*.json")) {
      const std::string name = Path::Name(file);
      // Balance.json replaces Settings/Balance, and a.b.json replaces Settings/a.b, as only the
      // last extension is cut.
      Resources::AddText("Settings/" + name.substr(0, name.rfind('.')), Files::ReadText(file));
    }
  }

  const LaunchOptions& _options;
  ScreenshotAlbum _album;
  InputScript _script;
  Engine _engine;
};

int Run(const Program& program, std::span<const std::string> arguments) {
  const LaunchOptions options = LaunchOptions::Parse(arguments);
  if (options.WantsHelp) {
    std::printf("%s\n\n%s", program.Title.c_str(), LaunchOptions::Help().c_str());
    return 0;
  }
  Console::SetPrintsInfos(options.IsVerbose);
  std::optional<ManualLocale> locale;
  // Keeps a headless run independent of the device's language. A window without --locale gets no
  // replacement.
  if (options.Locale || options.IsHeadless) locale.emplace(options.Locale.value_or("en_US"));
  if (!options.IsHeadless) {
    Session session(program, options, arguments);
    session.RunInWindow();
    return Application::Current().ExitCode();
  }
  // Made before the session and so destroyed after it: the clock is in place from the game's start
  // to the session's end.
  ManualClock clock(options.UtcNow);
  Session session(program, options, arguments);
  session.RunHeadless(clock);
  // The return value is computed before the session is destroyed, so the application is asked
  // while the engine still stands.
  return Application::Current().ExitCode();
}

}  // namespace

int Launch(const Program& program, std::span<const std::string> arguments) {
  try {
    return Run(program, arguments);
  } catch (const std::exception& error) {
    Console::Write(MessageType::Error, error.what());
    return 1;
  }
}

}  // namespace Platform
