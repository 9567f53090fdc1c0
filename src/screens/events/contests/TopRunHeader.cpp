/*
 * Fills in the tournament's flag, country and week once per group, and keeps the remaining time
 * current on every frame. SetHeaderInfo stores a shared group, whose TimeLeft goes through
 * TryFormatTimeLeft. That method remembers the last span in _previousTimeLeft, so the label is
 * written only when it yields a text.
 */
#include "screens/events/contests/TopRunHeader.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/contests/UIFlagMapping.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {

void TopRunHeader::Describe(TypeBuilder<TopRunHeader>& type) {
  type.Base<Component>();
  type.Field("_flagMapping", &TopRunHeader::_flagMapping, UI::Required());
  type.Field("_countryImage", &TopRunHeader::_countryImage, UI::Required());
  type.Field("_countryNameLabel", &TopRunHeader::_countryNameLabel, UI::Required());
  type.Field("_weekBannerGroup", &TopRunHeader::_weekBannerGroup, UI::Required());
  type.Field("_weekLabel", &TopRunHeader::_weekLabel, UI::Required());
  type.Field("_weekEndTime", &TopRunHeader::_weekEndTime, UI::Required());
  type.Field("_daysLeftColor", &TopRunHeader::_daysLeftColor);
}

void TopRunHeader::SetHeaderInfo(std::shared_ptr<const TopRunGroup> group) {
  if (!group) return;
  _topRunGroup = std::move(group);
  // The flag and the country name both come from the tournament's id.
  _countryImage->SetSprite(_flagMapping->GetFlag(_topRunGroup->tournamentId));
  _countryNameLabel->SetText(LocalizationHelper::GetCountryName(_topRunGroup->tournamentId));
  _weekBannerGroup->SetActive(true);
  _weekLabel->SetText(Localization::Instance().FormatString("ui.toprun.week", _topRunGroup->week));
  UpdateTimeLeftText();
}

void TopRunHeader::UpdateTimeLeftText() {
  if (!_topRunGroup) return;
  if (const auto text = TryFormatTimeLeft(_topRunGroup->TimeLeft()))
    _weekEndTime->SetText(Localization::Instance().FormatString("ui.toprun.timeLeft", *text));
}

std::optional<std::string> TopRunHeader::TryFormatTimeLeft(TimeSpan left) {
  const int days = left.Days();
  // On the last day the time counts in whole minutes, rounded up: 90.2 minutes left become 91. A
  // span below zero counts as 0, so an ended week never shows a negative time.
  if (days < 1) {
    const TimeSpan minutes = TimeSpan::FromMinutes(std::ceil(std::max(left.TotalMinutes(), 0.0)));
    return UIHelper::TryFormatTimeFourDigits(std::exchange(_previousTimeLeft, minutes), minutes);
  }
  // Only whole days are stored and compared. With 2 days and 5 hours left, the first call stores 2
  // days and returns a text, and later calls return nothing until the count falls to 1.
  if (std::exchange(_previousTimeLeft, TimeSpan::FromDays(days)).Days() == days) return std::nullopt;
  return LocalizationHelper::GetCountedText("ui.time.dayPlural", days,
                                            Format("<color=#{0}>{1}</color>", ToHexRgb(_daysLeftColor), days));
}

}  // namespace Tevo::Vaskor
