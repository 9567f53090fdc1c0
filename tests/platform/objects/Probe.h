/*
 * Lets a test record the order in which component hooks run. Each override passes its hook's name
 * to one private function, which appends to a vector the test owns; the probe keeps just a
 * pointer, so the vector must outlive its last hook.
 */
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "platform/objects/Component.h"

namespace Platform {

/// Writes "object.hook" for each of its hooks, then runs whatever the test wants to happen there.
class Probe : public Component {
 public:
  using Log = std::vector<std::string>;

  static Probe* AddTo(SceneObject* object, Log& log) {
    // Set inside the callback because a hook that runs before AddComponent returns would otherwise
    // go unrecorded.
    return object->AddComponent<Probe>([&](Probe& probe) { probe._log = &log; });
  }

  std::function<void(const std::string& hook)> OnHook;

 private:
  void Note(const std::string& hook) {
    if (!_log) return;
    // Logged before the callback, so whatever the callback triggers appears after this entry.
    _log->push_back(Name() + "." + hook);
    if (OnHook) OnHook(hook);
  }
  void HandleWake() override { Note("wake"); }
  void HandleEnable() override { Note("enable"); }
  void HandleStart() override { Note("start"); }
  void HandleFixedStep() override { Note("fixed"); }
  void HandleFrame() override { Note("frame"); }
  void HandleLateFrame() override { Note("late"); }
  void HandleDisable() override { Note("disable"); }
  void ReleaseOnDestroy() override { Note("destroy"); }
  void HandleFocus(bool) override { Note("focus"); }
  void HandlePause(bool) override { Note("pause"); }
  void HandleQuit() override { Note("quit"); }

  Log* _log = nullptr;
};

}  // namespace Platform
