#pragma once

#include <string>

#include "platform/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Common {

/// Saves the screen as a PNG file at an interval, and at a key. Add it to a scene by hand to make pictures of the game.
class ScreenshotTaker : public Component {
 public:
  static void Describe(TypeBuilder<ScreenshotTaker>& type);

  /// Saves the present frame once it is drawn. A second picture in the same second replaces the first.
  void TakeScreenshot();

  /// Relative to the persistent folder, which it must not leave.
  std::string screenshotPath = "Screenshots";
  /// The picture's width and height as multiples of the screen's.
  int supersizeFactor = 4;
  /// In scaled seconds; 0 or less takes none by itself.
  float captureInterval = 1;
  /// A name that ParseKey knows.
  std::string manualCaptureKey = "Space";

 private:
  void HandleFrame() override;

  float _captureTimer = 0;
};

}  // namespace Tevo::Common
