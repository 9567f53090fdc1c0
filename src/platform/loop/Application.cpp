/*
 * Holds the focus, pause and quit state, and passes changes first to the World and then to the
 * events' listeners. Quitting goes in stages: Quit only sets a flag and the exit code, ReportQuit
 * tells objects and listeners, and ReportQuitToModules tells the modules.
 */
#include "platform/loop/Application.h"

#include <utility>

#include "platform/console/Console.h"
#include "platform/objects/World.h"

namespace Platform {

bool Application::IsDevelopmentBuild() {
#ifdef NDEBUG
  return false;
#else
  return true;
#endif
}

void Application::SetFocus(bool hasFocus) {
  // The new state is stored before anybody is told, and setting the same state again tells nobody.
  if (std::exchange(_hasFocus, hasFocus) != hasFocus) ReportFocus();
}

void Application::ReportFocus() {
  ModuleOf<World>().ReportFocus(_hasFocus);
  Console::Guard([this] { OnFocusChanged.Raise(_hasFocus); });
}

void Application::SetPaused(bool isPaused) {
  if (std::exchange(_isPaused, isPaused) == isPaused) return;
  ModuleOf<World>().ReportPause(isPaused);
  Console::Guard([&] { OnPauseChanged.Raise(isPaused); });
}

void Application::Quit(int exitCode) {
  _isQuitRequested = true;
  _exitCode = exitCode;
}

void Application::Close() {
  SetFocus(false);
  SetPaused(true);
  Quit();
}

void Application::MarkAsVital(FutureBase work) {
  HasVitalWork();  // Forgets what is done.
  if (work.IsRunning()) _vitalWork.push_back(std::move(work));
}

bool Application::HasVitalWork() {
  std::erase_if(_vitalWork, [](const FutureBase& work) { return work.IsDone(); });
  return !_vitalWork.empty();
}

void Application::ReportQuit() {
  _isQuitting = true;
  ModuleOf<World>().ReportQuit();
  Console::Guard([this] { OnQuit.Raise(); });
}

void Application::ReportQuitToModules() {
  // Work that has outlasted the engine's wait is no longer waited for.
  _vitalWork.clear();
  _hasQuit = true;
  Modules::ReportQuit();
}

}  // namespace Platform
