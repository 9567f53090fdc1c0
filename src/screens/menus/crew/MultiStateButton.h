#pragma once

#include <vector>

#include "platform/events/Action.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// A button with one face for each value of an enumeration.
template <class T>
class MultiStateButton : public Component {
 public:
  /// Several may have the same type.
  struct State {
    static void Describe(TypeBuilder<State>& type) {
      type.Field("StateType", &State::StateType);
      type.Field("RootVisuals", &State::RootVisuals);
    }

    T StateType{};
    Handle<SceneObject> RootVisuals;
    Action<> OnShow;
  };

  T ButtonType() const { return _buttonType; }
  void RefreshButton() { UpdateButton(_buttonType = GetButtonType()); }

  void UpdateButton(T state) {
    for (const State& entry : _buttonStates) {
      entry.RootVisuals->SetActive(entry.StateType == state);
      if (entry.StateType == state) entry.OnShow();
    }
  }

  void HookOnShowCallback(T state, const Action<>& callback) {
    for (State& entry : _buttonStates)
      if (entry.StateType == state) entry.OnShow = callback;
  }

 protected:
  /// The state that fits now.
  virtual T GetButtonType() const = 0;

  std::vector<State> _buttonStates;

 private:
  T _buttonType{};
};

}  // namespace Tevo::Vaskor
