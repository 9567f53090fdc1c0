#pragma once

#include <string>

#include "platform/ui/immediate/ImmediateView.h"

namespace Platform {

/// Shows the frame rate over everything else while it is enabled, refreshed twice a second.
class StatisticsOverlay : public ImmediateView {
 public:
  static void Describe(TypeBuilder<StatisticsOverlay>& type);

  /// Adds drawing, memory and the device.
  bool IsDetailed = false;

  const std::string& Text() const { return _text; }
  void HandleImmediateEvent(ImmediateControls& controls) override;

 private:
  struct Sample {
    int Frames = 0;
    float Seconds = 0;
    float SlowestFrame = 0;
  };

  void HandleFrame() override;

  Sample _sample;
  std::string _text = "- FPS";
};

}  // namespace Platform
