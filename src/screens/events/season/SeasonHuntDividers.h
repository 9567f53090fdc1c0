#pragma once

#include "platform/text/DateTime.h"
#include "screens/events/season/SeasonHuntColors.h"

namespace Tevo::Vaskor {

/// What lies between two rewards of the track, and above the last.
class SeasonHuntDividerWidget : public Component {
 public:
  static void Describe(TypeBuilder<SeasonHuntDividerWidget>& type);

  void Populate(const SeasonHuntColorConfiguration& colors, bool isTop);

 private:
  Handle<SeasonHuntColorReceiver> _colorReceiver;
  Handle<SceneObject> _bar;
  Handle<SceneObject> _topOnlyElement;
};

/// Closes the track after the current part, and counts down to the next.
class SeasonHuntTimerDivider : public Component {
 public:
  static void Describe(TypeBuilder<SeasonHuntTimerDivider>& type);

  void Populate(const SeasonHuntColorConfiguration& below, const SeasonHuntColorConfiguration& above, DateTime partEnd);

 private:
  Handle<SeasonHuntColorReceiver> _belowColorReceiver;
  Handle<SeasonHuntColorReceiver> _aboveColorReceiver;
  Handle<UITimeIndicator> _timeIndicator;
};

}  // namespace Tevo::Vaskor
