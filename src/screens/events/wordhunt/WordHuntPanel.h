#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

class WordHuntDayRewardWidget;
class WordHuntStateWidget;

/// Today's word above the rewards of the streak.
class WordHuntPanel : public Component {
 public:
  static void Describe(TypeBuilder<WordHuntPanel>& type);

 private:
  void HandleEnable() override;
  void HandleFrame() override;
  void ShowHunt();

  Handle<WordHuntStateWidget> _stateWidget;
  /// Those beyond the last reward stay as they are.
  std::vector<Handle<WordHuntDayRewardWidget>> _dayRewardWidgets;
  /// One of the two is shown, by whether letters are missing.
  Handle<SceneObject> _openGroup;
  Handle<SceneObject> _completedGroup;

  DateTime _nextWordTime;
};

}  // namespace Tevo::Vaskor
