#pragma once

#include "core/fwd.h"
#include "platform/objects/Component.h"
#include "platform/text/DateTime.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Brings the next word, with its badge, when its time comes while a screen is open.
class WordHuntCountdown : public Component {
 public:
  static void Describe(TypeBuilder<WordHuntCountdown>& type);

 private:
  void HandleFrame() override;

  /// May be missing.
  Handle<UITimeIndicator> _timer;
  /// Makes the badges look again.
  Handle<Common::EventChannel> _badgesChangedEvent;

  /// A hunt that has no further word is refreshed only once.
  DateTime _handledWordTime;
};

}  // namespace Tevo::Vaskor
