#pragma once

#include "platform/fwd.h"
#include "platform/ui/immediate/ImmediateStyle.h"

namespace Tevo::Components::Logging {

/// What the log viewer is drawn with.
struct LogUIImages {
  static void Describe(TypeBuilder<LogUIImages>& type);

  Handle<Texture> ClearImage, CollapseImage, ClearOnNewSceneImage, ShowTimeImage, ShowSceneImage, UserImage,
      ShowMemoryImage, ShowCategoryImage, SoftwareImage, DateImage, ShowFpsImage, ShowGraphImage, InfoImage,
      SearchImage, CloseImage, BuildFromImage, SystemInfoImage, GraphicsInfoImage, BackImage, LogImage, WarningImage,
      ErrorImage;
  /// No page shows these two.
  Handle<Texture> GraphImage, CameraImage;
  /// Backgrounds.
  Handle<Texture> BarImage, ButtonActiveImage, EvenLogImage, OddLogImage, SelectedImage;
  ImmediateSkin ReporterScrollerSkin;
  Color TextColor = Colors::White;
};

/// What the viewer's buttons and boxes show.
struct LogViewerContents {
  LogViewerContents() = default;
  explicit LogViewerContents(const LogUIImages& images);

  ImmediateContent Clear, Collapse, ClearOnNewScene, ShowTime, ShowScene, ShowMemory, ShowCategory, Software, Date,
      ShowFps, Graph, Info, Search, Close, User, BuildFrom, SystemInfo, GraphicsInfo, Back, Log, Warning, Error;
};

/// The viewer's styles for one size of controls, in pixels, and one scale of the list's font.
struct LogViewerStyles {
  LogViewerStyles() = default;
  LogViewerStyles(const LogUIImages& images, Vector2 size, float fontScale);

  const ImmediateStyle& OfSwitch(bool isOn) const { return isOn ? ButtonActive : Bar; }

  ImmediateStyle None, LowerLeftFont, Bar, ButtonActive, Back, EvenLog, OddLog, LogButton, SelectedLog, StackLabel,
      Search, SliderBack, SliderThumb;
  ImmediateSkin ToolbarScroller, LogScroller, GraphScroller;
};

}  // namespace Tevo::Components::Logging
