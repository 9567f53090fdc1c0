#pragma once

#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// A place on the tutorial's track to which a crash carries the runner back.
class TutorialCheckpoint : public Component {
 public:
  static void Describe(TypeBuilder<TutorialCheckpoint>& type);

  /// To be bound to a trigger.
  void OnCharacterEnter();

 private:
  void HandleEnable() override;

  Handle<TutorialSystem> _tutorialSystem;
  /// It counts from the moment it is placed.
  bool _isInitialPoint = false;
};

}  // namespace Tevo::Vaskor
