#pragma once

#include <atomic>
#include <string>
#include <vector>

#include "platform/events/Event.h"
#include "platform/loop/Module.h"
#include "platform/tasks/Future.h"

namespace Platform {

/// The running program: who it is, and whether the player is looking.
class Application : public Module {
 public:
  static Application& Current() { return ModuleOf<Application>(); }

  /// True from the quit notification until the engine is gone. Any thread may ask.
  static bool IsQuitting() { return _isQuitting; }
  /// True once the modules have been told too, after the last vital work. Any thread may ask.
  static bool HasQuit() { return _hasQuit; }
  /// There is no editor: the game always plays.
  static constexpr bool IsPlaying() { return true; }
  static bool IsDevelopmentBuild();

  std::string Identifier;
  std::string Version;
  /// The command line without the program's name.
  std::vector<std::string> Arguments;
  /// Frames a second; 0 or less leaves the pace to the display.
  int TargetFrameRate = -1;
  /// Whether frames go on while the application is paused.
  bool RunsInBackground = false;

  /// Raised after the components' own hooks.
  Event<bool> OnFocusChanged;
  Event<bool> OnPauseChanged;
  Event<> OnQuit;

  bool HasFocus() const { return _hasFocus; }
  bool IsPaused() const { return _isPaused; }
  /// For the window and for tests: tells everybody, when it is a change.
  void SetFocus(bool hasFocus);
  void SetPaused(bool isPaused);

  /// Ends the loop after this frame.
  void Quit(int exitCode = 0);
  /// The player leaves: as on a phone, everybody hears of the lost focus and the pause before the quit.
  void Close();
  bool IsQuitRequested() const { return _isQuitRequested; }
  int ExitCode() const { return _exitCode; }

  /// For a save: while this is running, tasks, workers and requests go on although the application is paused, and
  /// for a few seconds although it quits. The game's clocks stand still meanwhile.
  void MarkAsVital(FutureBase work);
  bool HasVitalWork();

 private:
  friend class Engine;

  void ReportFocus();
  void ReportQuit();
  void ReportQuitToModules();

  static inline std::atomic<bool> _isQuitting = false;
  static inline std::atomic<bool> _hasQuit = false;
  std::vector<FutureBase> _vitalWork;
  bool _hasFocus = true;
  bool _isPaused = false;
  bool _isQuitRequested = false;
  int _exitCode = 0;
};

}  // namespace Platform
