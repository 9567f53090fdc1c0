#pragma once

#include <cstdint>

#include "controllers/BaseMetaController.h"

namespace Tevo::Components::UI {
class ViewConfig;
}

namespace Tevo::Vaskor {

/// Holds the profile, gives a new one its first rewards, and records the high score.
class BaseProfileMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  /// Null until one is loaded or made.
  const std::shared_ptr<ProfileState>& Profile() const { return _profile; }
  Vaskor::Wallet& Wallet() const { return CurrentProfile().Wallet; }
  /// What the present run has collected.
  Vaskor::Wallet& TemporaryRunWallet() const { return CurrentProfile().TemporaryRunWallet; }

  /// The view in which the player chooses between the profile of the device and that of the backend.
  virtual void SetConflictViewConfig(Handle<Components::UI::ViewConfig> conflictViewConfig) = 0;
  virtual Task<bool> LoadOrCreateProfileAsync(bool notify, bool ignoreConflict) = 0;
  /// For whoever changes the profile. It reaches the disk as it is when the frame is over, so what belongs together is
  /// done in one frame: the price and the goods, the claim and the prize. `updateHash` marks the save as a change that
  /// the backend does not have yet.
  virtual void SaveProfileLocally(bool updateHash) = 0;
  /// Saves locally too. True when the profile was sent.
  virtual Task<bool> SaveProfileOnlineAsync(bool updateHash = true) = 0;
  /// Installs and announces a profile that was converted from the older edition.
  virtual void SaveMigratedProfile(std::shared_ptr<ProfileState> profile) = 0;
  /// Calls back whether or not it was sent.
  void SaveProfileOnline(Action<> onDone = nullptr);
  void NotifyProfileLoaded() { Manager.OnProfileLoaded.Raise(); }

  /// Neither saves nor announces it.
  void CreateNewProfile();
  /// Grants the starting rewards to a profile that has not had them. The caller saves.
  void InitializeFreshProfile();
  /// Saves the run and its high score at once, tells the tournament, and then announces the high score.
  void FinishRun(std::int64_t runScore);

  /// With the profile's id, once it has its starting rewards.
  Event<std::string> OnProfileCreated;
  Event<std::int64_t> OnHighscoreChanged;
  bool DebugCharacterNoCollision = false;
  bool DebugCharacterNoAcceleration = false;

 protected:
  void SetProfile(std::shared_ptr<ProfileState> profile) { _profile = std::move(profile); }

 private:
  Task<> SaveOnlineAndReport(std::shared_ptr<GameStateManager> hub, Action<> onDone);
  Task<> RecordRun(std::shared_ptr<GameStateManager> hub, std::int64_t runScore);

  std::shared_ptr<ProfileState> _profile;
};

}  // namespace Tevo::Vaskor
