/*
 * Saves pictures of the screen from a component's frame handler. HandleFrame decides when, by
 * timer and by key; TakeScreenshot decides on folder and name, and can be called directly as well.
 */
#include "logging/viewer/ScreenshotTaker.h"

#include "platform/input/Input.h"
#include "platform/loop/Time.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"
#include "platform/text/Clock.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void ScreenshotTaker::Describe(TypeBuilder<ScreenshotTaker>& type) {
  type.Base<Component>();
  type.Field("screenshotPath", &ScreenshotTaker::screenshotPath);
  type.Field("supersizeFactor", &ScreenshotTaker::supersizeFactor);
  type.Field("captureInterval", &ScreenshotTaker::captureInterval);
  type.Field("manualCaptureKey", &ScreenshotTaker::manualCaptureKey);
  type.Operation("TakeScreenshot", &ScreenshotTaker::TakeScreenshot);
}

void ScreenshotTaker::HandleFrame() {
  if (captureInterval > 0) {
    if (_captureTimer >= captureInterval) {
      TakeScreenshot();
      // Subtracting keeps the remainder: 1.02 at an interval of 1 leaves 0.02. After a long frame
      // the next ones catch up, one picture each.
      _captureTimer -= captureInterval;
    }
    _captureTimer += Time::DeltaTime();
  }
  // Parsed anew each frame, so a changed name works at once; an unknown one disables the key.
  if (const std::optional<Key> key = ParseKey(manualCaptureKey); key && Input::KeyWentDown(*key)) TakeScreenshot();
}

void ScreenshotTaker::TakeScreenshot() {
  const std::string folder = AppFolders::Persistent(screenshotPath);
  Folders::Create(folder);
  // Factor 4 at 14:05:09 gives "Screenshot - @4x - 14.05.09.png". Without a date, the same time on
  // another day gives the same name.
  const std::string name = Format("Screenshot - @{0}x - {1}.png", supersizeFactor, Clock::Now().ToString("HH.mm.ss"));
  Screen::SaveCapture(Path::Join(folder, name), supersizeFactor);
}

}  // namespace Tevo::Common
