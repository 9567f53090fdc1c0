/*
 * Keeps the viewer's state between draw events: the entries that pass the filters, the scroll
 * position of each pane and the selected entry. HandleWake reads the preferences and subscribes to
 * the store. After that, new entries are appended one by one, while a changed filter rebuilds the
 * list through CalculateCurrentLog. DoShow adds the component that calls DrawViewer, and DoHide
 * destroys it. _startIndex depends on both scroll position and list length, so it has to be worked
 * out again when either changes.
 */
#include "logging/viewer/LogGUI.h"

#include <algorithm>
#include <cmath>

#include "logging/LogManager.h"
#include "platform/content/Scenes.h"
#include "platform/input/Input.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Text.h"
#include "platform/text/Unicode.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Logging {

void LogGUI::Describe(TypeBuilder<LogGUI>& type) {
  type.Base<Component>();
  type.Field("Images", &LogGUI::Images);
  type.Field("ScreenSize", &LogGUI::ScreenSize);
  type.Field("OnShowLog", &LogGUI::OnShowLog);
  type.Field("OnHideLog", &LogGUI::OnHideLog);
  type.Operation("Unlock", &LogGUI::Unlock);
  type.Operation("DoShow", &LogGUI::DoShow);
  type.Operation("DoHide", &LogGUI::DoHide);
}

ILogStorage& LogGUI::LogStorage() { return LogManager::Instance().LogStorage(); }

void LogGUI::HandleWake() {
  _contents = LogViewerContents(Images);
  _preferences = LogViewerPreferences::Read();
  InitializeStyle();
  _scenes.resize(Scenes::BuiltInCount());
  LogStorage().OnLogAdded().Add(this, &LogGUI::OnLogUpdated);
  LogStorage().OnLogCleared().Add(this, &LogGUI::OnLogClear);
  CalculateCurrentLog();  // What was logged before the scene came.
}

void LogGUI::InitializeStyle() {
  // Written this way, the test also catches NaN. A density of 384 gives sqrt(384 / 96) = 2, and
  // anything up to 96 gives 1.
  if (!(_preferences.FontScale > 0)) _preferences.FontScale = std::sqrt(std::max(Screen::Density() / 96, 1.f));
  _styles = LogViewerStyles(Images, Vector2(Unit()), _preferences.FontScale);
}

void LogGUI::HandleFrame() {
  if (const Scene scene = Scenes::Active(); scene.Index >= 0 && scene.Index < std::ssize(_scenes))
    _scenes[scene.Index] = scene.Name;
  CalculateStartIndex();
  if (IsGestureDone()) DoShow();
}

bool LogGUI::IsGestureDone() const { return _unlocked && Input::TouchCount() > 2; }

void LogGUI::DoShow() {
  // HandleFrame calls this on every frame while the fingers stay down; the exchange keeps a second
  // drawing component from being added.
  if (std::exchange(_shown, true)) return;
  _preferences.CurrentView = ReportView::Logs;
  if (!_device) _device = Device::Facts();
  Owner()->AddComponent<LogDrawCallback>();
  OnShowLog.Raise();
  LogStorage().StoreLogs();
}

void LogGUI::DoHide() {
  if (!std::exchange(_shown, false)) return;
  Destroy(GetComponent<LogDrawCallback>());
  OnHideLog.Raise();
}

bool LogGUI::PassesFilters(const LogEntry& entry) const {
  const bool isLevelShown = entry.EntryType == MessageType::Info      ? _preferences.ShowLog
                            : entry.EntryType == MessageType::Warning ? _preferences.ShowWarning
                                                                      : _preferences.ShowError;
  return isLevelShown && (_filterCategory < 0 || _filterCategory == entry.CategoryId) &&
         (_preferences.FilterText.empty() || ContainsIgnoringCase(*entry.Condition, _preferences.FilterText));
}

void LogGUI::CalculateCurrentLog() {
  _currentLog.clear();
  for (const auto& entry : _preferences.Collapse ? LogStorage().GetCollapsedLogs() : LogStorage().GetLogs())
    if (PassesFilters(*entry)) _currentLog.push_back(entry);

  if (_selectedLog) {
    auto row = std::ranges::find(_currentLog, _selectedLog);
    // Once Collapse is on, the selected entry may be a duplicate that the list leaves out, so the
    // entry that stands for it is sought instead. If neither is listed, the scroll position stays
    // as it was.
    if (row == _currentLog.end()) row = std::ranges::find(_currentLog, LogStorage().GetCollapsedEntry(*_selectedLog));
    if (row != _currentLog.end()) _list.ScrollPosition.y = static_cast<float>(row - _currentLog.begin()) * Unit();
  }
  CalculateStartIndex();
}

void LogGUI::CalculateStartIndex() {
  _startIndex = std::clamp(static_cast<int>(_list.ScrollPosition.y / Unit()), 0, static_cast<int>(_currentLog.size()));
}

void LogGUI::OnLogUpdated(const std::shared_ptr<LogEntry>& entry) {
  if ((_preferences.Collapse && entry->WasDuplicate) || !PassesFilters(*entry)) return;
  _currentLog.push_back(entry);
  CalculateStartIndex();
  // With a height of 1080 and a Unit() of 32, rows is 810 / 32 = 25. Of 100 entries, a start index
  // of 75 or more then counts as the end and the list moves on by one row; someone reading further
  // up is not disturbed. The toolbar takes the height of two rows, hence rows - 2 below.
  const int rows = static_cast<int>(Extent().y * 0.75f / Unit());
  const bool isAtEnd = _startIndex >= std::ssize(_currentLog) - rows;
  const bool fillsList = static_cast<float>(_currentLog.size()) * _preferences.FontScale > static_cast<float>(rows - 2);
  if (isAtEnd && fillsList) _list.ScrollPosition.y += Unit();
}

void LogGUI::OnLogClear() {
  _currentLog.clear();
  _selectedLog = nullptr;
  _shortenedStrings.Clear();
  _list.ScrollPosition = {};
  _startIndex = 0;
}

const std::string& LogGUI::GetUIString(const SharedText& text) {
  // The size counts bytes but the cut counts code points, so no character is split. 6,000
  // characters of two bytes each go through the cut and come out whole.
  if (text->size() < MostShownCharacters) return *text;
  std::string& shortened = _shortenedStrings[text];
  if (shortened.empty()) shortened = ToUtf8(ToUtf32(*text).substr(0, MostShownCharacters));
  return shortened;
}

Vector2 LogGUI::Extent() const { return ScreenSize * Screen::Size(); }

Vector2 LogGUI::GetDrag() const {
  return Input::TouchCount() == 1 && Input::PrimaryIsHeld() ? Input::PointerPosition() - _downPos : Vector2();
}

bool LogGUI::PressBeganIn(const Rect& place) const {
  // The press is measured from the bottom and `place` from the top: on a screen 1080 high, a press
  // at y = 1000 is tested at 80.
  return place.Contains({_downPos.x, Screen::Size().y - _downPos.y});
}

void LogGUI::Pane::Follow(Vector2 drag, Vector2 axes) {
  // `drag` is the whole way since the press, so only its growth is added: from 10 to 25 scrolls by
  // 15. The zero after a release must not be added, as it would undo the entire scroll; it only
  // resets OldDrag for the next press.
  if (drag != Vector2()) ScrollPosition += (drag - OldDrag) * Vector2(-1, 1) * axes;
  OldDrag = drag;
}

std::string LogGUI::SceneOf(const Sample& sample) const {
  return sample.loadedScene < _scenes.size() ? _scenes[sample.loadedScene] : "";
}

void LogGUI::DrawViewer(ImmediateControls& controls) {
  if (!_shown) return;
  // Must come before the panes are drawn, as they measure the drag and choose who follows it from
  // this point.
  if (Input::PrimaryWentDown()) _downPos = Input::PointerPosition();
  if (_preferences.CurrentView == ReportView::Info) return DrawInfo(controls);
  if (_preferences.CurrentView != ReportView::Logs) return;

  const Vector2 extent = Extent();
  const float split = extent.y * 0.75f;
  DrawToolBar(controls);
  DrawLogs(controls, Rect::FromMinMax({0, 2 * Unit()}, {extent.x, split}));
  const Rect lowerPane = Rect::FromMinMax({0, split}, extent);
  if (_preferences.ShowGraph)
    DrawGraph(controls, lowerPane);
  else
    DrawStack(controls, lowerPane);
}

}  // namespace Tevo::Components::Logging
