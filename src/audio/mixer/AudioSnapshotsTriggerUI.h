#pragma once

#include "audio/fwd.h"
#include "platform/ui/widgets/Control.h"

namespace Tevo::Components::Audio {

/// A slider for the intensity of a snapshots trigger, for tuning.
class AudioSnapshotsTriggerUI : public Component {
 public:
  static void Describe(TypeBuilder<AudioSnapshotsTriggerUI>& type);

  void Refresh();

 private:
  void HandleStart() override;

  Handle<AudioSnapshotsTrigger> _audioSnapshotsTrigger;
  Handle<Slider> _intensitySlider;
  /// May be missing.
  Handle<Label> _intensityText;
};

}  // namespace Tevo::Components::Audio
