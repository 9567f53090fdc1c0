#pragma once

#include <vector>

#include "platform/animation/AnimatorController.h"

namespace Platform {

/// A layer of a controller as one animator runs it: names turned into indices, clips replaced, behaviours copied.
struct LayerGraph {
  static constexpr int None = -1;

  struct Condition {
    int Parameter;
    AnimatorCondition::Test Mode;
    double Value;
  };

  struct Transition {
    int Target;
    std::vector<Condition> When;
    float Duration;
    std::optional<float> ExitTime;
    bool MayRestart;
  };

  /// A state, or a machine, whose transitions are its entry transitions.
  struct Node {
    bool IsMachine = false;
    int Machine = None;  ///< That it lies in.
    int FirstInside = None;
    std::int32_t ShortNameHash = 0;
    std::int32_t FullNameHash = 0;
    std::vector<BlendedClip> NamedClips;  ///< As the machines name them.
    std::vector<BlendedClip> Clips;       ///< What plays in their place.
    int BlendParameter = None;
    float Speed = 1;
    int SpeedParameter = None;
    std::vector<Transition> Transitions;
    std::vector<std::shared_ptr<AnimatorBehaviour>> Behaviours;
  };

  /// A name that leads nowhere writes one error, and what needs it is left out.
  LayerGraph(const AnimatorController& controller, const AnimatorLayer& layer);

  /// Applies the overrides of a controller that has these machines.
  void TakeClipsFrom(const AnimatorController& controller);

  int Find(AnimatorName name) const;
  bool IsWithin(int node, int machine) const;

  std::vector<Node> Nodes;  ///< The layer itself first.
  std::vector<Transition> FromAnyState;
};

}  // namespace Platform
