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
  /// Raised so that the badges are checked again.
  Handle<Common::EventChannel> _badgesChangedEvent;

  /// The end of the last word that was refreshed. Without a next word it stays in the past and must not trigger another
  /// refresh.
  DateTime _handledWordTime;
};

}  // namespace Tevo::Vaskor
