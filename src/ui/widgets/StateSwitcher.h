#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "ui/widgets/ObjectStates.h"

namespace Tevo::Components::UI {

/// Gives a set of objects several named looks, and switches between them.
class StateSwitcher : public Component {
 public:
  /// Names may repeat, ids do not.
  struct State {
    static void Describe(TypeBuilder<State>& type);

    std::string StateName;
    std::string StateID;
  };

  /// An object with its look in each state. A state that it has no look for leaves it as it is.
  struct StateTarget {
    static void Describe(TypeBuilder<StateTarget>& type);
    void Save(const std::string& stateID);
    void Apply(std::string_view stateID) const;
    void RemoveState(std::string_view stateID);

    Handle<SceneObject> Target;
    std::vector<BaseState> States;
  };

  static void Describe(TypeBuilder<StateSwitcher>& type);

  const std::vector<State>& States() const { return _states; }
  const std::vector<StateTarget>& Targets() const { return _targets; }
  /// Empty until the first switch.
  const std::string& CurrentStateID() const { return _currentStateID; }

  // The first match; without one, nothing happens.
  void SwitchState(std::string_view stateName);
  void SwitchStateUsingID(std::string_view stateID);

  // Recording.
  /// Records how the targets look now. The first state becomes the current one.
  State AddState(std::string stateName);
  void SaveState(const State& state);
  void DeleteState(State state);
  void AddTarget(SceneObject& target) { _targets.push_back({&target}); }
  void DeleteTarget(const SceneObject& target);
  /// Forgets the targets that were destroyed.
  void ValidateTargets();

 private:
  std::vector<State> _states;
  std::vector<StateTarget> _targets;
  std::string _currentStateID;
};

}  // namespace Tevo::Components::UI
