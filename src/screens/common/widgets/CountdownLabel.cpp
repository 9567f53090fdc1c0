/*
 * Counts seconds down by frame time and rewrites the label only when the formatter returns a text.
 */
#include "screens/common/widgets/CountdownLabel.h"

#include <algorithm>

#include "platform/loop/Time.h"
#include "platform/ui/graphics/Label.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {

void CountdownLabel::Start(Label* label, float seconds) {
  _timeLeft = seconds;
  // Forgets the last written time, so a restart is not compared with the previous countdown.
  _previousTimeLeft = TimeSpan::Min();
  Write(label);
}

bool CountdownLabel::Tick(Label* label) {
  if (_timeLeft <= 0) return false;
  _timeLeft -= Time::DeltaTime();
  Write(label);
  return _timeLeft <= 0;
}

void CountdownLabel::Write(Label* label) {
  if (!label) return;
  // The last step may overshoot: 0.01 less a frame of 0.03 is -0.02, which is written as 0.
  const TimeSpan current = TimeSpan::FromSeconds(std::max(_timeLeft, 0.));
  if (const auto text = UIHelper::TryFormatTimeFourDigits(_previousTimeLeft, current)) label->SetText(*text);
  _previousTimeLeft = current;
}

}  // namespace Tevo::Vaskor
