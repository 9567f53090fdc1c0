#pragma once

#include <string>
#include <utility>

#include "platform/base/ScopeExit.h"
#include "platform/text/Format.h"
#include "statemachines/fwd.h"

namespace Tevo::Components {

/// The order of things that both kinds of state machine keep. Transitions chain within one check; a check asked for
/// during an update waits for its end; one asked for during a transition is dropped, as the chain looks again anyway.
/// An error from a hook reaches the caller and leaves the machine usable.
template <class Transition, class LoopError>
class TransitionRunner {
 public:
  /// A longer chain is taken for an endless one.
  static constexpr int MaximumChainLength = 100;

  TransitionRunner() = default;
  TransitionRunner(const TransitionRunner&) = delete;
  TransitionRunner& operator=(const TransitionRunner&) = delete;

 protected:
  ~TransitionRunner() = default;

  void CheckForTransitions() {
    if (_isUpdating) _isTransitionCheckQueued = true;
    if (_isUpdating || _isPerformingTransitions || !IsOpen()) return;
    for (int performed = 1; Transition* transition = FindTransition(); ++performed) {
      Perform(*transition);
      if (performed > MaximumChainLength)
        throw LoopError(
            Format("StateMachine \"{0}\" exited transition loop after performing {1} transitions in a single frame!",
                   NameInMessages(), performed));
    }
  }

  void UpdateAndCheck() {
    {
      const ScopeExit restore([this, before = std::exchange(_isUpdating, true)] { _isUpdating = before; });
      UpdateCurrentState();
    }
    if (std::exchange(_isTransitionCheckQueued, false)) CheckForTransitions();
  }

 private:
  virtual bool IsOpen() const { return true; }
  virtual const std::string& NameInMessages() const = 0;
  virtual Transition* FindTransition() = 0;
  virtual void Leave(Transition& transition) = 0;
  virtual void Enter(Transition& transition) = 0;
  /// Uses up what made the transition valid.
  virtual void Consume(Transition& transition) = 0;
  virtual void UpdateCurrentState() = 0;

  void Perform(Transition& transition) {
    _isPerformingTransitions = true;
    const ScopeExit clear([this] { _isPerformingTransitions = false; });
    Leave(transition);
    try {
      Enter(transition);
    } catch (...) {
      Consume(transition);  // The state has changed, so its triggers must not fire a second time.
      throw;
    }
    Consume(transition);
  }

  bool _isPerformingTransitions = false;
  bool _isUpdating = false;
  bool _isTransitionCheckQueued = false;
};

}  // namespace Tevo::Components
