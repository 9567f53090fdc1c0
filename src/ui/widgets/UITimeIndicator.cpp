/*
 * Shows a span of time on a label, after an optional prefix, and tints chosen parts while less
 * than an hour is left. A target time makes HandleFrame work out the rest and pass it to SetTime,
 * the same way in as for direct callers. _lastShownSpan links one call to the next, and
 * TimeSpan::Min() in it means that nothing has been shown yet.
 */
#include "ui/widgets/UITimeIndicator.h"

#include "core/time/DateTimeCache.h"
#include "log/Log.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {

void LastHourTint::Describe(TypeBuilder<LastHourTint>& type) {
  type.Field("Part", &LastHourTint::Part, UI::Required());
  type.Field("Tint", &LastHourTint::Tint);
}

void UITimeIndicator::Describe(TypeBuilder<UITimeIndicator>& type) {
  type.Base<Component>();
  type.Field("_background", &UITimeIndicator::_background);
  type.Field("_text", &UITimeIndicator::_text, UI::Required());
  type.Field("_prefixKey", &UITimeIndicator::_prefixKey, UI::TextKey());
  type.Field("_clockImages", &UITimeIndicator::_clockImages);
  type.Field("_lastHourTints", &UITimeIndicator::_lastHourTints);
}

void UITimeIndicator::HandleEnable() { Localization::Instance().Subscribe(this); }

void UITimeIndicator::OnTranslationUpdated(Components::Localization::ILocalizer&) {
  // Going back to Min() makes SetTime treat the same span as new, so the label is written again in
  // the new language.
  const TimeSpan shown = std::exchange(_lastShownSpan, TimeSpan::Min());
  if (shown != TimeSpan::Min()) SetTime(shown);
}

void UITimeIndicator::StartAutoUpdate(DateTime targetTime) {
  _targetTime = targetTime;
  HandleFrame();
}

void UITimeIndicator::HandleFrame() {
  // Five seconds past the target the rest is -5 s, and the maximum with an empty span makes it
  // zero.
  if (_targetTime) SetTime(std::max(DateTimeCache::TimeUntil(*_targetTime), TimeSpan()));
}

void UITimeIndicator::SetTime(TimeSpan span) {
  const std::optional<std::string> time = UIHelper::TryFormatTimeFourDigits(std::exchange(_lastShownSpan, span), span);
  if (time) _text->SetText(_prefixKey.empty() ? *time : Localization::Instance().GetString(_prefixKey) + *time);
  // Exactly one hour is not yet the last hour; 59:59 is, and so is zero.
  SetIsLastHour(span < TimeSpan::FromHours(1));
}

void UITimeIndicator::SetIsLastHour(bool isLastHour) {
  // SetTime comes here every frame during a countdown. Without this test the second frame would
  // store the tint itself as the usual colour.
  if (std::exchange(_isLastHour, isLastHour) == isLastHour) return;
  for (LastHourTint& tinted : _lastHourTints) {
    if (isLastHour) tinted.UsualColor = tinted.Part->Color();
    tinted.Part->SetColor(isLastHour ? tinted.Tint : tinted.UsualColor);
  }
}

// The tint has to go first. If a part were repainted while tinted, the end of the last hour would
// bring back the colour stored before the repaint.
void UITimeIndicator::SetColor(Color backgroundColor) {
  SetIsLastHour(false);  // The next time that is shown tints the new colours.
  if (_background) _background->SetColor(backgroundColor);
}

void UITimeIndicator::SetColor(Color backgroundColor, Color textColor) {
  SetColor(backgroundColor);
  _text->SetColor(textColor);
  for (const Handle<Image>& clock : _clockImages)
    if (clock) clock->SetColor(textColor);
}

void UITimeIndicator::SetColor(std::string_view backgroundRGB, std::string_view textRGB) {
  // Both are parsed before anything is painted, so a bad text colour does not leave a new
  // background behind.
  const std::optional<Color> background = ParseColor(backgroundRGB), text = ParseColor(textRGB);
  if (!background) return Log::UI.LogWarningFormat("Cannot parse background color {0}", backgroundRGB);
  if (!text) return Log::UI.LogWarningFormat("Cannot parse foreground color {0}", textRGB);
  SetColor(*background, *text);
}

}  // namespace Tevo::Vaskor
