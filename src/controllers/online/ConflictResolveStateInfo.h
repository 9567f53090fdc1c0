#pragma once

#include <memory>

#include "controllers/fwd.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

enum class ConflictResolveResult { Local = 0, Remote = 1 };

/// The payload of the screen in which the player chooses between two profiles. Saving online waits for the choice.
struct ConflictResolveStateInfo : Components::UI::StateInfo {
  /// Only the first call counts.
  Action<ConflictResolveResult> OnConflictResolved;
  std::shared_ptr<ProfileState> LocalProfile;
  std::shared_ptr<ProfileState> RemoteProfile;
};

}  // namespace Tevo::Vaskor
