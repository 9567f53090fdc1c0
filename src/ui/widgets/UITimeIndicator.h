#pragma once

#include <optional>
#include <vector>

#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "platform/text/DateTime.h"
#include "platform/ui/fwd.h"
#include "ui/texts/ILocalizer.h"

namespace Tevo::Vaskor {

/// The colour that a part of a countdown takes in its last hour.
struct LastHourTint {
  static void Describe(TypeBuilder<LastHourTint>& type);

  Handle<Graphic> Part;
  Color Tint;
  /// What the tint has replaced.
  Color UsualColor;
};

/// Shows the time that is left, in two units. It rewrites its label only when those or the language change.
class UITimeIndicator : public Component, public Components::Localization::ILocalizationSubscriber {
 public:
  static void Describe(TypeBuilder<UITimeIndicator>& type);

  /// Counts down to a local time, and stays at zero from then on.
  void StartAutoUpdate(DateTime targetTime);
  void StopAutoUpdate() { _targetTime.reset(); }
  void SetTime(TimeSpan span);
  void SetTime(float seconds) { SetTime(TimeSpan::FromSeconds(seconds)); }

  void SetColor(Color backgroundColor);
  void SetColor(Color backgroundColor, Color textColor);
  /// When either is no colour, a warning and no change.
  void SetColor(std::string_view backgroundRGB, std::string_view textRGB);

 private:
  void HandleEnable() override;
  void HandleFrame() override;
  void OnTranslationUpdated(Components::Localization::ILocalizer&) override;
  void SetIsLastHour(bool isLastHour);

  Handle<Image> _background;
  Handle<Label> _text;
  /// Its text goes before the time.
  std::string _prefixKey;
  std::vector<Handle<Image>> _clockImages;
  std::vector<LastHourTint> _lastHourTints;

  bool _isLastHour = false;
  std::optional<DateTime> _targetTime;
  TimeSpan _lastShownSpan = TimeSpan::Min();
};

}  // namespace Tevo::Vaskor
