// The log viewer's toolbar, list and lower pane.
#include <algorithm>

#include "json/settings/SettingsRecords.h"
#include "logging/LogManager.h"
#include "logging/viewer/LogGUI.h"
#include "platform/loop/Time.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Logging {

namespace {

/// Of a column's value, in pixels at a font scale of 1.
constexpr float ColumnWidth = 60;
/// The width of one sample in the graph's pane, in pixels.
constexpr float GraphSize = 4;

std::string CategoryTextOf(int id) { return std::string(LogManager::Instance().GetCategoryText(id)); }

}  // namespace

// Draws a strip of buttons that scrolls sideways, and beside it the close button in an area of its
// own, so that it cannot be scrolled out of reach. The strip is two units narrower than the viewer
// to leave room for it.
void LogGUI::DrawToolBar(ImmediateControls& controls) {
  LogManager& manager = LogManager::Instance();
  ILogStorage& storage = LogStorage();
  LogViewerPreferences& chosen = _preferences;
  const Rect place{0, 0, Extent().x - 2 * Unit(), 2 * Unit()};
  controls.Skin = _styles.ToolbarScroller;
  // The test serves as the factor for the x axis: 1 if the press began on the toolbar, otherwise
  // 0, so that a drag in the list does not move the buttons.
  _toolbar.Follow(GetDrag(), {PressBeganIn(place), 0});
  controls.BeginArea(place, _styles.Back);
  controls.BeginArea({0, 0, place.Width, 2 * place.Height});  // Taller than what shows, so that no bar covers a button.
  // The vertical position is set to 0 each time, because the area is taller than what shows and
  // must not slide up or down.
  _toolbar.ScrollPosition = controls.BeginScrollView({_toolbar.ScrollPosition.x, 0});
  controls.BeginHorizontal(_styles.Bar);

  // The viewer's list and selection are not touched here; OnLogClear resets them when the store
  // raises its event.
  if (controls.Button(_contents.Clear, _styles.Bar, Units(2, 2))) storage.Clear();
  // Collapse picks another list of the store, so the rows have to be gathered again. The column
  // switches below need no such call, as DrawRow reads them for each row.
  if (DrawSwitch(controls, _contents.Collapse, chosen.Collapse)) CalculateCurrentLog();
  // This switch turns a setting of the log manager and not a preference of the viewer, so a change
  // has to be announced through the settings' own event.
  if (chosen.ShowClearOnNewSceneLoadedButton &&
      DrawSwitch(controls, _contents.ClearOnNewScene, manager.Settings().ClearOnNewSceneLoaded))
    manager.Settings().Changed.Raise();
  if (chosen.ShowTimeButton)
    DrawSwitch(controls, _contents.ShowTime, chosen.ShowTime, Format("{0:0.0}", Time::UnscaledNow()));
  if (chosen.ShowSceneButton) DrawSwitch(controls, _contents.ShowScene, chosen.ShowScene, manager.CurrentScene);
  if (chosen.ShowMemButton)
    DrawSwitch(controls, _contents.ShowMemory, chosen.ShowMemory, Format("{0:0.0}", storage.GcTotalMemoryMB()));
  if (_showCategoryButton)
    DrawSwitch(controls, _contents.ShowCategory, chosen.ShowCategory,
               _filterCategory < 0 ? "" : CategoryTextOf(_filterCategory));
  if (chosen.ShowFpsButton) DrawSwitch(controls, _contents.ShowFps, chosen.ShowFps, storage.FpsText());
  if (chosen.ShowSearchText) DrawSearch(controls);
  if (controls.Button(_contents.Info, _styles.Bar, Units(2, 2))) chosen.CurrentView = ReportView::Info;
  controls.FlexibleSpace();
  // The counts come from the store, so the search text and the category do not alter them. With
  // Collapse on, they count the collapsed entries.
  DrawLevelFilter(controls, _contents.Log, chosen.ShowLog,
                  chosen.Collapse ? storage.NumberOfCollapsedLogs() : storage.NumberOfLogs(), _styles.Bar);
  DrawLevelFilter(controls, _contents.Warning, chosen.ShowWarning,
                  chosen.Collapse ? storage.NumberOfCollapsedLogsWarning() : storage.NumberOfLogsWarning(),
                  _styles.Bar);
  DrawLevelFilter(controls, _contents.Error, chosen.ShowError,
                  chosen.Collapse ? storage.NumberOfCollapsedLogsError() : storage.NumberOfLogsError(), _styles.None);

  controls.EndGroup();
  controls.EndScrollView();
  controls.EndArea();
  controls.EndArea();

  controls.BeginArea({place.XMax(), place.Y, 2 * Unit(), place.Height}, _styles.Back);
  if (controls.Button(_contents.Close, _styles.Bar, Units(2, 2))) DoHide();
  controls.EndArea();
}

bool LogGUI::DrawSwitch(ImmediateControls& controls, const ImmediateContent& icon, bool& isOn,
                        const std::string& caption) {
  // The style is chosen before the switch turns, so a press shows from the next draw event on. The
  // caption is placed by LastRect(), so no other control may come between the two calls.
  const bool isPressed = controls.Button(icon, _styles.OfSwitch(isOn), Units(2, 2));
  controls.LabelAt(controls.LastRect(), caption, _styles.LowerLeftFont);
  if (isPressed) isOn = !isOn;
  return isPressed;
}

void LogGUI::DrawSearch(ImmediateControls& controls) {
  if (controls.Button(_contents.Search, _styles.Bar, Units(2, 2))) {
    // Each press moves on to the next category and then back to all: with three categories, -1, 0,
    // 1, 2, -1.
    if (++_filterCategory == LogManager::Instance().GetCategoriesCount()) _filterCategory = -1;
    CalculateCurrentLog();
  }
  const std::string text = controls.TextFieldAt(controls.LastRect(), _preferences.FilterText, _styles.Search);
  // The exchange stores the new text and gives back the old one, so the list is rebuilt only when
  // the text has changed.
  if (std::exchange(_preferences.FilterText, text) != text) CalculateCurrentLog();
}

void LogGUI::DrawLevelFilter(ImmediateControls& controls, const ImmediateContent& icon, bool& isOn, int count,
                             const ImmediateStyle& offStyle) {
  controls.BeginHorizontal(isOn ? _styles.ButtonActive : offStyle);
  const bool isIconPressed = controls.Button(icon, _styles.None, Units(2, 2));
  // Icon and count act as one button. Both are drawn before either result is looked at; joining
  // the calls with || would leave out the count whenever the icon is pressed.
  const bool isCountPressed = controls.Button(Format(" {0}", count), _styles.None, {.Height = 2 * Unit()});
  controls.EndGroup();
  if (!isIconPressed && !isCountPressed) return;
  isOn = !isOn;
  CalculateCurrentLog();
}

void LogGUI::DrawLogs(ImmediateControls& controls, const Rect& place) {
  const LogViewerPreferences& chosen = _preferences;
  const float countWidth = chosen.Collapse ? controls.Measure("000", _styles.Bar).x + 3 : 0;
  const int columns = chosen.ShowTime + chosen.ShowScene + chosen.ShowMemory + chosen.ShowCategory + chosen.ShowFps;
  // Each switched-on column takes an icon of one unit and its value. With a Unit() of 32 and a
  // font scale of 1, two columns take 2 * (32 + 60) = 184 pixels. Without Collapse, a width of
  // 1920 then leaves 1920 - 96 - 184 = 1640 for the message, which gets at least two units however
  // narrow the place is.
  const float columnsWidth = static_cast<float>(columns) * (Unit() + ColumnWidth * chosen.FontScale);
  const float messageWidth = std::max(place.Width - countWidth - 3 * Unit() - columnsWidth, 2 * Unit());

  controls.Skin = _styles.LogScroller;
  _list.Follow(GetDrag(), {0, PressBeganIn(place)});
  controls.BeginArea(place, _styles.Back);
  _list.ScrollPosition = controls.BeginScrollView(_list.ScrollPosition, true);

  // Only the rows in view are laid out. One space stands for those above, and one for those below.
  const int count = static_cast<int>(_currentLog.size());
  // _startIndex is clamped to the list's length, so `end` is not below it and neither space is
  // negative. With 100 entries, a start of 90 and room for 25 rows, `end` is 100: the loop draws
  // 10 rows and the space below is 0. A scroll made in this event reaches _startIndex at the next
  // HandleFrame.
  const int end = std::min(count, _startIndex + static_cast<int>(Extent().y * 0.75f / (Unit() * chosen.FontScale)));
  controls.Space(static_cast<float>(_startIndex) * Unit());
  for (int index = _startIndex; index < end; ++index) DrawRow(controls, index, messageWidth);
  controls.Space(static_cast<float>(count - end) * Unit());

  controls.EndScrollView();
  controls.EndArea();
}

void LogGUI::DrawRow(ImmediateControls& controls, int index, float messageWidth) {
  const std::shared_ptr<LogEntry>& entry = _currentLog[index];
  // The stripes go by the index in the list and not by the place on screen, so a row keeps its
  // shade while it scrolls.
  const ImmediateStyle& style = entry == _selectedLog ? _styles.SelectedLog
                                : index % 2 == 0      ? _styles.EvenLog
                                                      : _styles.OddLog;
  const ImmediateContent& icon = entry->EntryType == MessageType::Info      ? _contents.Log
                                 : entry->EntryType == MessageType::Warning ? _contents.Warning
                                                                            : _contents.Error;
  controls.BeginHorizontal(style);
  if (controls.Button(icon, _styles.None, Units(1, 1))) _selectedLog = entry;
  if (controls.Button(GetUIString(entry->Condition), _styles.LogButton, {.Width = messageWidth})) _selectedLog = entry;

  // The entry holds only the id of its sample. Time, scene, memory and frame rate are read from
  // there, while the category is the entry's own.
  const Sample& sample = LogStorage().GetSample(entry->SampleId);
  const auto drawColumn = [&](const ImmediateContent& columnIcon, const std::string& value) {
    // Icon and value together must be as wide as DrawLogs reckons for a column, or the message
    // width it passes in no longer fits the row.
    controls.Box(columnIcon, style, {.Width = Unit()});
    controls.Label(value, style, {.Width = ColumnWidth * _preferences.FontScale});
  };
  if (_preferences.ShowTime) drawColumn(_contents.ShowTime, Format("{0:0.000}", sample.time));
  if (_preferences.ShowScene) drawColumn(_contents.ShowScene, SceneOf(sample));
  if (_preferences.ShowMemory) drawColumn(_contents.ShowMemory, Format("{0:0.000} mb", sample.memory));
  if (_preferences.ShowCategory) drawColumn(_contents.ShowCategory, CategoryTextOf(entry->CategoryId));
  if (_preferences.ShowFps) drawColumn(_contents.ShowFps, sample.fpsText);
  if (_preferences.Collapse) controls.Label(std::to_string(entry->Count), _styles.Bar, {.Widens = false});
  controls.EndGroup();
}

void LogGUI::DrawStack(ImmediateControls& controls, const Rect& place) {
  // The lowest unit is kept for the readings and does not scroll. A place from 810 to 1080 with a
  // Unit() of 32 is split at 1048.
  const Rect upper{place.X, place.Y, place.Width, place.Height - Unit()};
  const Rect bottom = Rect::FromMinMax({place.X, upper.YMax()}, place.Max());
  _stack.Follow(GetDrag(), {0, PressBeganIn(upper)});
  controls.BeginArea(upper, _styles.Back);
  if (_selectedLog) {
    _stack.ScrollPosition = controls.BeginScrollView(_stack.ScrollPosition);
    controls.Label(GetUIString(_selectedLog->Condition), _styles.StackLabel);
    controls.Space(Unit() * 0.25f);
    controls.Label(*_selectedLog->Stacktrace, _styles.StackLabel);
    controls.Space(Unit());
    controls.EndScrollView();
  }
  controls.EndArea();

  // Without a selection the bar is still drawn, but empty, so that the pane keeps its background.
  if (!_selectedLog) return DrawReadings(controls, bottom, _styles.Back, {});
  const Sample& sample = LogStorage().GetSample(_selectedLog->SampleId);  // A cleared store clears the selection.
  DrawReadings(controls, bottom, _styles.Back,
               {{_contents.ShowTime, Format("{0:0.000}", sample.time)},
                {_contents.ShowScene, SceneOf(sample)},
                {_contents.ShowMemory, Format("{0:0.000}", sample.memory)},
                {_contents.ShowCategory, CategoryTextOf(_selectedLog->CategoryId)},
                {_contents.ShowFps, sample.fpsText}});
}

void LogGUI::DrawGraph(ImmediateControls& controls, const Rect& place) {
  const ILogStorage& storage = LogStorage();
  const int count = storage.GetSampleCount();
  const float width = GraphSize * static_cast<float>(count);
  controls.Skin = _styles.GraphScroller;
  _graph.Follow(GetDrag(), {PressBeganIn(place), 0});
  controls.BeginArea(place, _styles.Back);
  // Kept at 0 or above, as the first frame is worked out from it and a negative one would be no
  // valid sample index.
  _graph.ScrollPosition = glm::max(controls.BeginScrollView(_graph.ScrollPosition), 0.f);
  // A blank label as wide as all samples together gives the scroll view its range: 500 samples
  // make 2000 pixels.
  controls.Label(" ", _styles.None, {.Width = width});
  controls.EndScrollView();
  controls.EndArea();

  const int startFrame = static_cast<int>(_graph.ScrollPosition.x / GraphSize);
  // With a scroll position of 400, the first frame is 100; a press at x = 200 adds 50 and selects
  // sample 150. This is worked out at each draw event as long as the last press lies in the pane,
  // so the selection moves along when the graph scrolls.
  if (PressBeganIn(place)) _currentFrame = startFrame + static_cast<int>(_downPos.x / GraphSize);
  if (_graph.ScrollPosition.x >= width - place.Width) _graph.ScrollPosition.x += GraphSize;  // Follows new samples.

  // The starting values lie at the far ends, so that the first sample replaces them. If no sample
  // is in view, they are shown as they are.
  Vector2 least(100'000), most(0);  // Memory, and frame rate.
  // Bounded by the samples that exist and by those that fit: a pane of 1920 pixels holds 480.
  for (int frame = startFrame; frame < std::min(count, startFrame + static_cast<int>(place.Width / GraphSize));
       ++frame) {
    const Vector2 values(storage.GetSample(frame).memory, storage.GetSample(frame).fps);
    least = glm::min(least, values);
    most = glm::max(most, values);
  }
  const auto drawRange = [&](float top, Vector2 values) {
    DrawReadings(
        controls, {place.X, top, place.Width, Unit()}, {},
        {{_contents.ShowMemory, Format("{0:0.000}", values.x)}, {_contents.ShowFps, Format("{0:0.000}", values.y)}});
  };
  drawRange(place.Y, most);
  // Two units above the lower edge, since the last unit belongs to the selected sample.
  drawRange(place.YMax() - 2 * Unit(), least);

  // A press to the right of the last sample, or a store that has been cleared since, can leave the
  // selection past the end. The bottom line is then left out.
  if (_currentFrame >= count) return;
  const Sample& sample = storage.GetSample(_currentFrame);
  DrawReadings(controls, {place.X, place.YMax() - Unit(), place.Width, Unit()}, _styles.Back,
               {{_contents.ShowTime, Format("{0:0.0}", sample.time)},
                {_contents.ShowScene, SceneOf(sample)},
                {_contents.ShowMemory, Format("{0:0.000}", sample.memory)},
                {_contents.ShowFps, sample.fpsText},
                {_contents.Graph, std::to_string(_currentFrame)}});
}

void LogGUI::DrawReadings(ImmediateControls& controls, const Rect& place, const ImmediateStyle& style,
                          std::initializer_list<std::pair<ImmediateContent, std::string>> readings) {
  controls.BeginArea(place, style);
  controls.BeginHorizontal();
  for (const auto& [icon, value] : readings) {
    controls.Box(icon, _styles.None, Units(1, 1));
    controls.Label(value, _styles.None, {.Height = Unit()});
    controls.Space(Unit());
  }
  controls.FlexibleSpace();
  controls.EndGroup();
  controls.EndArea();
}

}  // namespace Tevo::Components::Logging
