/*
 * Sets up the pieces that separate the stops of the season track. The narrow divider takes one set
 * of colours, while the timer divider takes two, one for each side, and starts a time display that
 * runs to the end of the part. Their Populate calls set the whole look anew, which lets one
 * instance serve in different places.
 */
#include "screens/events/season/SeasonHuntDividers.h"

#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {

void SeasonHuntDividerWidget::Describe(TypeBuilder<SeasonHuntDividerWidget>& type) {
  type.Base<Component>();
  type.Field("_colorReceiver", &SeasonHuntDividerWidget::_colorReceiver, UI::Required());
  type.Field("_bar", &SeasonHuntDividerWidget::_bar, UI::Required());
  type.Field("_topOnlyElement", &SeasonHuntDividerWidget::_topOnlyElement, UI::Required());
}

void SeasonHuntDividerWidget::Populate(const SeasonHuntColorConfiguration& colors, bool isTop) {
  _colorReceiver->ApplyColors(colors);
  // Just one of the two is active after each call, so a reused divider doesn't keep the shape of
  // its last place.
  _bar->SetActive(!isTop);
  _topOnlyElement->SetActive(isTop);
}

void SeasonHuntTimerDivider::Describe(TypeBuilder<SeasonHuntTimerDivider>& type) {
  type.Base<Component>();
  type.Field("_belowColorReceiver", &SeasonHuntTimerDivider::_belowColorReceiver, UI::Required());
  type.Field("_aboveColorReceiver", &SeasonHuntTimerDivider::_aboveColorReceiver, UI::Required());
  type.Field("_timeIndicator", &SeasonHuntTimerDivider::_timeIndicator, UI::Required());
}

void SeasonHuntTimerDivider::Populate(const SeasonHuntColorConfiguration& below,
                                      const SeasonHuntColorConfiguration& above, DateTime partEnd) {
  _belowColorReceiver->ApplyColors(below);
  _aboveColorReceiver->ApplyColors(above);
  _timeIndicator->StartAutoUpdate(partEnd);
}

}  // namespace Tevo::Vaskor
