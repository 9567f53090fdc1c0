#pragma once

#include <optional>

#include "platform/objects/Handle.h"
#include "visuals/animation/AnimatorParameterCondition.h"
#include "visuals/animation/AnimatorTimeEventInfo.h"

namespace Tevo::Vaskor {

/// Plays and stops the particles of a prop at moments of its state, in every loop.
class AnimatorParticlesController : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<AnimatorParticlesController>& type);

  /// Ignores particles whose object's name does not hold the filter.
  void AssignParticlesController(SimpleParticleEffectsController& particles);

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 protected:
  virtual bool ShouldUpdate(const Animator& animator) const;
  bool HasParticlesController() const { return static_cast<bool>(_particlesController); }

 private:
  /// Forgets the particles when the state is left.
  bool _cleanupOnExit = false;
  std::vector<AnimatorTimeBoolEventInfo> _events;
  std::string _objectFilter;
  std::optional<AnimatorParameterCondition> _condition;

  Handle<SimpleParticleEffectsController> _particlesController;
  TimeEventCursor _cursor;
};

}  // namespace Tevo::Vaskor
