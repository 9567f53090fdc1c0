#pragma once

#include "assets/fwd.h"
#include "offers/rewards/BaseRewardSlice.h"

namespace Tevo::Vaskor {

class MenuCharacter;

/// Base of the reward screens on which a character celebrates. They cannot be left in their first moments.
class FigureRewardSlice : public BaseRewardSlice {
 public:
  static void Describe(TypeBuilder<FigureRewardSlice>& type);

  void PrepareShow() override;
  void UpdateSlice() override;

  void HandleTap();

 protected:
  Handle<MenuCharacter> _characterModel;
  Handle<CharacterSelectionSystem> _charactersSystem;

  /// Seconds since the screen was prepared.
  float _timer = 0;

 private:
  bool MayContinue() const { return _timer > _tapToContinueTime; }

  float _tapToContinueTime = 1;
  /// Shown once a tap counts.
  Handle<SceneObject> _continueButton;
  Handle<Common::EventChannel> _backHandlingEvent;
};

}  // namespace Tevo::Vaskor
