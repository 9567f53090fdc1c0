/*
 * Derives what the log viewer draws with from one LogUIImages: its images, scroller skin and text
 * colour. Describe makes those fields known by name, LogViewerContents pairs button images with
 * short descriptions, and LogViewerStyles adds a control size in pixels and a font scale to work
 * out fonts, paddings and backgrounds. Styles are made by copying one and changing the copy, so
 * the order of the assignments counts. Sizes are worked out in the constructor alone, so a new
 * size or scale needs a new LogViewerStyles.
 */
#include "logging/viewer/LogViewerLook.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Logging {

// The names are text of their own: renaming a member leaves its field name as it was, and an image
// added to the struct has no name until it gets a line here.
void LogUIImages::Describe(TypeBuilder<LogUIImages>& type) {
  type.Field("ClearImage", &LogUIImages::ClearImage);
  type.Field("CollapseImage", &LogUIImages::CollapseImage);
  type.Field("ClearOnNewSceneImage", &LogUIImages::ClearOnNewSceneImage);
  type.Field("ShowTimeImage", &LogUIImages::ShowTimeImage);
  type.Field("ShowSceneImage", &LogUIImages::ShowSceneImage);
  type.Field("UserImage", &LogUIImages::UserImage);
  type.Field("ShowMemoryImage", &LogUIImages::ShowMemoryImage);
  type.Field("ShowCategoryImage", &LogUIImages::ShowCategoryImage);
  type.Field("SoftwareImage", &LogUIImages::SoftwareImage);
  type.Field("DateImage", &LogUIImages::DateImage);
  type.Field("ShowFpsImage", &LogUIImages::ShowFpsImage);
  type.Field("ShowGraphImage", &LogUIImages::ShowGraphImage);
  type.Field("GraphImage", &LogUIImages::GraphImage);
  type.Field("InfoImage", &LogUIImages::InfoImage);
  type.Field("SearchImage", &LogUIImages::SearchImage);
  type.Field("CloseImage", &LogUIImages::CloseImage);
  type.Field("BuildFromImage", &LogUIImages::BuildFromImage);
  type.Field("SystemInfoImage", &LogUIImages::SystemInfoImage);
  type.Field("GraphicsInfoImage", &LogUIImages::GraphicsInfoImage);
  type.Field("BackImage", &LogUIImages::BackImage);
  type.Field("CameraImage", &LogUIImages::CameraImage);
  type.Field("LogImage", &LogUIImages::LogImage);
  type.Field("WarningImage", &LogUIImages::WarningImage);
  type.Field("ErrorImage", &LogUIImages::ErrorImage);
  type.Field("BarImage", &LogUIImages::BarImage);
  type.Field("ButtonActiveImage", &LogUIImages::ButtonActiveImage);
  type.Field("EvenLogImage", &LogUIImages::EvenLogImage);
  type.Field("OddLogImage", &LogUIImages::OddLogImage);
  type.Field("SelectedImage", &LogUIImages::SelectedImage);
  type.Field("ReporterScrollerSkin", &LogUIImages::ReporterScrollerSkin);
  type.Field("TextColor", &LogUIImages::TextColor);
}

// Every text is empty, so image and description carry the meaning. Graph takes ShowGraphImage, not
// GraphImage. C++ initialises members in the order of their declaration, so keep both lists alike.
LogViewerContents::LogViewerContents(const LogUIImages& images)
    : Clear("", images.ClearImage, "Clear logs"),
      Collapse("", images.CollapseImage, "Collapse logs"),
      ClearOnNewScene("", images.ClearOnNewSceneImage, "Clear logs on new scene loaded"),
      ShowTime("", images.ShowTimeImage, "Show Hide Time"),
      ShowScene("", images.ShowSceneImage, "Show Hide Scene"),
      ShowMemory("", images.ShowMemoryImage, "Show Hide Memory"),
      ShowCategory("", images.ShowCategoryImage, "Show Hide Categories"),
      Software("", images.SoftwareImage, "Software"),
      Date("", images.DateImage, "Date"),
      ShowFps("", images.ShowFpsImage, "Show Hide fps"),
      Graph("", images.ShowGraphImage, "Show Graph"),
      Info("", images.InfoImage, "Information about application"),
      Search("", images.SearchImage, "Search for logs"),
      Close("", images.CloseImage, "Hide logs"),
      User("", images.UserImage, "User"),
      BuildFrom("", images.BuildFromImage, "Build From"),
      SystemInfo("", images.SystemInfoImage, "System Info"),
      GraphicsInfo("", images.GraphicsInfoImage, "Graphics Info"),
      Back("", images.BackImage, "Back"),
      Log("", images.LogImage, "show or hide logs"),
      Warning("", images.WarningImage, "show or hide warnings"),
      Error("", images.ErrorImage, "show or hide errors") {}

LogViewerStyles::LogViewerStyles(const LogUIImages& images, Vector2 size, float fontScale) {
  // A fifth of the control, rounded down to whole pixels: 32 gives 6.4 and so 6.
  const Vector2 pad = glm::floor(size * 0.2f);
  const Padding one{1, 1, 1, 1}, padding{.Left = pad.x, .Right = pad.x, .Top = pad.y, .Bottom = pad.y};
  // The font is half the control's height, cut to an integer: 32 and 33 both give 16.
  const ImmediateStyle control{
      .FontSize = static_cast<int>(size.y * 0.5f), .TextColor = images.TextColor, .Clips = true};
  // List text follows fontScale, the other controls do not: height 32 at scale 1.5 gives 24 here
  // against 16. A scale of 0 would leave font and rows without height, so it has to be settled
  // before.
  ImmediateStyle listText = control;
  listText.FontSize = static_cast<int>(size.y * fontScale * 0.5f);

  None = listText;
  None.Align = Alignment::Left;
  LowerLeftFont = control;
  LowerLeftFont.IsBold = true;
  LowerLeftFont.Align = Alignment::BottomLeft;
  Search = control;
  Search.Align = Alignment::Bottom;
  Search.Wraps = true;

  Bar = control;
  Bar.Border = Bar.Margin = one;
  Bar.Align = Alignment::Centre;
  // Copied before Bar gets its images, so a switch that is on shares font, border, margin and
  // alignment with one that is off, but gets no pressed image here.
  ButtonActive = Bar;
  Bar.Background = images.BarImage;
  // While pressed, a bar takes the look of an active one.
  Bar.PressedBackground = ButtonActive.Background = images.ButtonActiveImage;
  Back = control;
  Back.Background = images.EvenLogImage;

  ImmediateStyle row = listText;
  // Grows with the list's font and stays twice its size before rounding: 48 for height 32 at scale
  // 1.5.
  row.FixedHeight = size.y * fontScale;
  EvenLog = OddLog = SelectedLog = LogButton = row;
  EvenLog.Background = images.EvenLogImage;
  OddLog.Background = images.OddLogImage;
  SelectedLog.Background = images.SelectedImage;
  // Replaces the images' own TextColor for the selected row only.
  SelectedLog.TextColor = Colors::White;
  StackLabel = listText;
  StackLabel.Wraps = true;
  LogButton.Inset = StackLabel.Inset = padding;

  // Not copied from control: what is not named here keeps the defaults of ImmediateStyle.
  SliderBack = {.Background = images.BarImage, .Border = one, .FixedHeight = size.y};
  SliderThumb = {.Background = images.SelectedImage, .FixedWidth = size.x};

  // Changes a copy, so all three scrollers start from the same skin and the images stay as they
  // were. Bar and thumb get one thickness.
  const auto skinWith = [&](float verticalWidth, float horizontalHeight) {
    ImmediateSkin skin = images.ReporterScrollerSkin;
    skin.VerticalScrollbar.FixedWidth = skin.VerticalThumb.FixedWidth = verticalWidth;
    skin.HorizontalScrollbar.FixedHeight = skin.HorizontalThumb.FixedHeight = horizontalHeight;
    return skin;
  };
  ToolbarScroller = skinWith(0, 0);
  LogScroller = skinWith(2 * size.x, 0);
  // Takes the width for a height, so this bar is as thick as the log's vertical one: 64 at width
  // 32.
  GraphScroller = skinWith(0, 2 * size.x);
}

}  // namespace Tevo::Components::Logging
