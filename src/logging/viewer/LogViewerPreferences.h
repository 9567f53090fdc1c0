#pragma once

#include <string>

namespace Tevo::Components::Logging {

enum class ReportView { None, Logs, Info, Snapshot };

/// What the log viewer remembers from one start to the next.
struct LogViewerPreferences {
  static LogViewerPreferences Read();
  void Save() const;

  ReportView CurrentView = ReportView::Logs;
  /// Shows each distinct message once, with its count.
  bool Collapse = false;
  // The list's extra columns.
  bool ShowTime = false, ShowScene = false, ShowMemory = false, ShowCategory = false, ShowFps = false;
  /// The lower pane shows the samples instead of the stack trace.
  bool ShowGraph = false;
  bool ShowLog = true, ShowWarning = true, ShowError = true;
  std::string FilterText;
  /// The unit of every control, in pixels: from 16 to 64.
  float Size = 32;
  /// Of the list's rows and font, from 0.25 to 2.5; 0 leaves it to the screen's density.
  float FontScale = 0;
  // Which buttons the toolbar has.
  bool ShowClearOnNewSceneLoadedButton = true, ShowTimeButton = true, ShowSceneButton = true, ShowMemButton = true,
       ShowFpsButton = true, ShowSearchText = true;
};

}  // namespace Tevo::Components::Logging
