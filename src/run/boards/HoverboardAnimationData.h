#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/objects/Asset.h"

namespace Tevo::Vaskor {

/// The clips that a board allows in one state of its rider's animator.
struct HoverboardAnimationState {
  static void Describe(TypeBuilder<HoverboardAnimationState>& type);

  /// For a ConstrainedAnimationSelector. Without a list it is left as it is.
  template <class Selector>
  void UpdateAnimationConstraints(Selector& selector) const {
    if (Animations) selector.UpdateAnimationConstraints(*Animations);
  }

  std::string State;
  std::optional<std::vector<std::string>> Animations;
};

/// How a board is ridden.
class HoverboardAnimationData : public Asset {
 public:
  static void Describe(TypeBuilder<HoverboardAnimationData>& type);

  /// The first entry for that state, or null.
  const HoverboardAnimationState* GetAnimationsForState(std::string_view state) const;
  void RemoveState(std::string_view state);

  /// For a ConstrainedAnimationSelector. One whose state has no entry is left as it is.
  template <class Selector>
  void UpdateAnimationConstraints(Selector& selector) const {
    if (const auto* state = GetAnimationsForState(selector.State())) state->UpdateAnimationConstraints(selector);
  }
  template <class Selector>
  void UpdateAnimationConstraints(std::vector<std::shared_ptr<Selector>>& selectors) const {
    for (const auto& selector : selectors) UpdateAnimationConstraints(*selector);
  }

  std::vector<HoverboardAnimationState> States;
};

}  // namespace Tevo::Vaskor
