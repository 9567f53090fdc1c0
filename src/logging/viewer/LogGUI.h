#pragma once

#include <optional>
#include <vector>

#include "logging/store/ILogStorage.h"
#include "logging/viewer/LogViewerLook.h"
#include "logging/viewer/LogViewerPreferences.h"
#include "platform/device/Device.h"
#include "platform/events/DesignerEvent.h"
#include "platform/ui/immediate/ImmediateView.h"

namespace Tevo::Components::Logging {

/// Shows the log store over the running game. Once it is unlocked, three fingers open it.
/// LogGUI.cpp holds its state, LogGUILogsPage.cpp and LogGUIInfoPage.cpp what it draws.
class LogGUI : public Component {
 public:
  static constexpr std::size_t MostShownCharacters = 10'000;

  static void Describe(TypeBuilder<LogGUI>& type);

  void Unlock() { _unlocked = true; }
  bool IsGestureDone() const;
  void DoShow();
  void DoHide();
  bool IsShown() const { return _shown; }
  void DrawViewer(ImmediateControls& controls);

  /// The entries that pass the filters, oldest first.
  const ILogStorage::Entries& CurrentLog() const { return _currentLog; }
  /// The first of them that is in view.
  int StartIndex() const { return _startIndex; }
  const LogViewerPreferences& Preferences() const { return _preferences; }
  /// The start of a text that is too long to show.
  const std::string& GetUIString(const SharedText& text);

  LogUIImages Images;
  /// The part of the screen that it covers, from the top left.
  Vector2 ScreenSize{1, 1};
  DesignerEvent<> OnShowLog, OnHideLog;

 protected:
  void HandleWake() override;
  void HandleQuit() override { _preferences.Save(); }

 private:
  /// A pane that follows a drag.
  struct Pane {
    /// Scrolls by how far the drag has come since the event before, along the axes that are 1.
    void Follow(Vector2 drag, Vector2 axes);

    Vector2 ScrollPosition, OldDrag;
  };

  void HandleFrame() override;
  void InitializeStyle();
  static ILogStorage& LogStorage();
  bool PassesFilters(const LogEntry& entry) const;
  void CalculateCurrentLog();
  void CalculateStartIndex();
  void OnLogUpdated(const std::shared_ptr<LogEntry>& entry);
  void OnLogClear();

  /// In pixels.
  Vector2 Extent() const;
  float Unit() const { return _preferences.Size; }
  ImmediateSize Units(float width, float height) const { return {Unit() * width, Unit() * height}; }
  /// In pixels from the bottom left; zero unless one finger is down.
  Vector2 GetDrag() const;
  bool PressBeganIn(const Rect& place) const;
  std::string SceneOf(const Sample& sample) const;

  void DrawToolBar(ImmediateControls& controls);
  void DrawSearch(ImmediateControls& controls);
  void DrawLevelFilter(ImmediateControls& controls, const ImmediateContent& icon, bool& isOn, int count,
                       const ImmediateStyle& offStyle);
  /// A toolbar button with a caption over it. True when it has turned the switch.
  bool DrawSwitch(ImmediateControls& controls, const ImmediateContent& icon, bool& isOn,
                  const std::string& caption = {});
  void DrawLogs(ImmediateControls& controls, const Rect& place);
  void DrawRow(ImmediateControls& controls, int index, float messageWidth);
  void DrawStack(ImmediateControls& controls, const Rect& place);
  void DrawGraph(ImmediateControls& controls, const Rect& place);
  /// One line of icons with their values, at the top of `place`.
  void DrawReadings(ImmediateControls& controls, const Rect& place, const ImmediateStyle& style,
                    std::initializer_list<std::pair<ImmediateContent, std::string>> readings);

  void DrawInfo(ImmediateControls& controls);
  void DrawBackButton(ImmediateControls& controls);
  void DrawFacts(ImmediateControls& controls);
  void DrawInfoRow(ImmediateControls& controls, const ImmediateContent& icon, std::initializer_list<std::string> texts);
  void DrawCategories(ImmediateControls& controls);
  void DrawInfo_EnableDisableToolBarButtons(ImmediateControls& controls);
  void DrawSizeSlider(ImmediateControls& controls, const char* caption, float& value, float least, float most);

  LogViewerPreferences _preferences;
  LogViewerContents _contents;
  LogViewerStyles _styles;
  /// Read when it first opens, as that is slow.
  std::optional<DeviceFacts> _device;
  /// By their index among the built-in scenes, as far as they have been active.
  std::vector<std::string> _scenes;
  bool _unlocked = false;
  bool _shown = false;
  bool _showCategoryButton = true;
  /// -1 shows all.
  int _filterCategory = -1;

  ILogStorage::Entries _currentLog;
  std::shared_ptr<LogEntry> _selectedLog;
  Dictionary<SharedText, std::string> _shortenedStrings;
  int _startIndex = 0;
  Pane _toolbar, _list, _stack, _graph, _info;
  /// Where the last press began, in pixels from the bottom left.
  Vector2 _downPos;
  /// The selected sample.
  int _currentFrame = 0;
};

/// Exists while the viewer is open, and has it drawn.
class LogDrawCallback : public ImmediateView {
 public:
  void HandleImmediateEvent(ImmediateControls& controls) override { GetComponent<LogGUI>()->DrawViewer(controls); }
};

}  // namespace Tevo::Components::Logging
