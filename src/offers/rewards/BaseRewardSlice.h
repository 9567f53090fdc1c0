#pragma once

#include <memory>

#include "offers/rewards/RewardStateInfos.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

/// Base of the screens that `RewardViewSystem` opens.
class BaseRewardSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<BaseRewardSlice>& type);

  void PrepareShow() override;

 protected:
  /// Called as the screen is prepared, when it has the payload.
  virtual void SetData(const RewardSliceStateInfo& stateInfo) = 0;
  /// Goes to the payload's next view, or back, and then runs its callback. It waits until it is in front,
  /// and acts once in a showing.
  virtual void CloseView();
  /// False while a navigation runs or this screen closes. Taps are ignored then.
  bool CanNavigate() const;
  /// It can navigate, and no other view lies over it.
  bool IsReadyInFront() const;
  static UI::NavigationManager& Navigation();
  /// Marks which of several rewards in a row this is. One alone gets no line.
  void ShowStops(int number, int count);

  std::shared_ptr<RewardSliceStateInfo> _stateInfo;

 private:
  Task<> CloseWhenInFront();

  /// A line with stops; may be missing.
  Handle<SceneObject> _stops;

  bool _isClosing = false;
};

}  // namespace Tevo::Vaskor
