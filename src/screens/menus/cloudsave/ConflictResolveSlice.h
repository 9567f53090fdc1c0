#pragma once

#include "controllers/online/ConflictResolveStateInfo.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class BaseConflictProfileWidget;

enum class BetterSaveState { None, LocalBetter, RemoteBetter };

struct DetailedConflictResolveStateInfo : UI::StateInfo {
  std::shared_ptr<ProfileState> LocalProfile, RemoteProfile;
  Vaskor::BetterSaveState BetterSaveState = BetterSaveState::None;
};

/// The device's save beside the backend's, to look at. It takes a `DetailedConflictResolveStateInfo`.
class ConflictResolveDetailedSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<ConflictResolveDetailedSlice>& type);

  void PrepareShow() override;

 private:
  Handle<BaseConflictProfileWidget> _localProfile, _remoteProfile;
};

/// Lets the player choose between the two. Saving online waits for the choice, so there is no other way out.
/// When it meets a run, or another screen sweeps it away, it comes back afterwards.
class ConflictResolveSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<ConflictResolveSlice>& type);

  /// By the multiplier, and then by the high score.
  static BetterSaveState GetBetterSaveState(const ProfileState& local, const ProfileState& remote);

  void PrepareShow() override;
  void PrepareHide() override;

  void PickLocalProfileAndClose() { PickProfileAndClose(ConflictResolveResult::Local); }
  void PickServerProfileAndClose() { PickProfileAndClose(ConflictResolveResult::Remote); }
  void OnNeedMoreInfoPressed();

 private:
  void PickProfileAndClose(ConflictResolveResult result);

  Handle<BaseConflictProfileWidget> _localProfile, _remoteProfile;
  Handle<UI::ViewConfig> _detailedSliceView;
  Handle<Common::BoolVariable> _isInPlayState;
  /// May be missing.
  Handle<Common::EventChannel> _cloudSavePickVersionRequested;

  /// Null once the player has chosen.
  std::shared_ptr<ConflictResolveStateInfo> _stateInfo;
  std::shared_ptr<DetailedConflictResolveStateInfo> _comparison;
};

}  // namespace Tevo::Vaskor
