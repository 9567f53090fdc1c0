#pragma once

#include <memory>

#include "meta/fwd.h"

namespace Tevo::Vaskor {

/// What the records of catalogue and profile need of the hub that holds the controllers. Main thread only.
class IGameState {
 public:
  virtual ~IGameState() = default;

  /// Null until one is installed.
  static std::shared_ptr<IGameState> Current();
  static void Install(std::shared_ptr<IGameState> state);
  /// Null while there is no hub, or it has not loaded a profile.
  static std::shared_ptr<ProfileState> CurrentProfile();

  virtual std::shared_ptr<ProfileState> Profile() const = 0;
  virtual void SaveProfileLocally(bool updateHash) = 0;
  virtual void NotifiyUpgradesChanged() = 0;
  /// Makes it the progress of the achievement for words in a row, and notes that in the profile without saving.
  virtual void RecordWordStreak(int streak) = 0;
  /// Whether the player has given an age that is high enough for the social services.
  virtual bool AreSocialProvidersAllowed() const { return false; }

  /// The profile controller's switches from the debug menu, which the runner obeys.
  virtual bool DebugCharacterNoCollision() const { return false; }
  virtual bool DebugCharacterNoAcceleration() const { return false; }
};

}  // namespace Tevo::Vaskor
