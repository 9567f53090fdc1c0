/*
 * Holds which clips a board allows in each animator state, as a plain list searched by the state's
 * name.
 */
#include "run/boards/HoverboardAnimationData.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void HoverboardAnimationState::Describe(TypeBuilder<HoverboardAnimationState>& type) {
  type.Field("State", &HoverboardAnimationState::State);
  type.Field("Animations", &HoverboardAnimationState::Animations);
}

void HoverboardAnimationData::Describe(TypeBuilder<HoverboardAnimationData>& type) {
  type.Base<Asset>();
  // The registered name differs from the member's, so renaming the member must leave this text
  // alone.
  type.Field("_states", &HoverboardAnimationData::States);
}

const HoverboardAnimationState* HoverboardAnimationData::GetAnimationsForState(std::string_view state) const {
  const auto found = std::ranges::find(States, state, &HoverboardAnimationState::State);
  return found == States.end() ? nullptr : &*found;
}

// Removes every entry of that state, not just the first: A, B, A without A leaves B. Pointers from
// GetAnimationsForState do not survive it.
void HoverboardAnimationData::RemoveState(std::string_view state) {
  std::erase_if(States, [&](const HoverboardAnimationState& entry) { return entry.State == state; });
}

}  // namespace Tevo::Vaskor
