#pragma once

#include "account/records/TopRunGroup.h"
#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class UIFlagMapping;

/// The tournament's country and week, and the time that is left of it.
class TopRunHeader : public Component {
 public:
  static void Describe(TypeBuilder<TopRunHeader>& type);

  /// Null is ignored.
  void SetHeaderInfo(std::shared_ptr<const TopRunGroup> group);
  void HideTimeInfo() { _weekBannerGroup->SetActive(false); }

 private:
  void HandleFrame() override { UpdateTimeLeftText(); }
  void UpdateTimeLeftText();
  /// `nullopt` while the text stays the same.
  std::optional<std::string> TryFormatTimeLeft(TimeSpan left);

  Handle<UIFlagMapping> _flagMapping;
  Handle<Image> _countryImage;
  Handle<Label> _countryNameLabel;
  Handle<SceneObject> _weekBannerGroup;
  Handle<Label> _weekLabel, _weekEndTime;
  Color _daysLeftColor = Colors::White;

  std::shared_ptr<const TopRunGroup> _topRunGroup;
  /// The smallest span until something is shown.
  TimeSpan _previousTimeLeft = TimeSpan::Min();
};

}  // namespace Tevo::Vaskor
