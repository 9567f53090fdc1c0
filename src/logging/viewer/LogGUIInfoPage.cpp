// The log viewer's page about the device and the categories.
#include <cmath>

#include "json/settings/SettingsRecords.h"
#include "log/LogCategory.h"
#include "logging/LogManager.h"
#include "logging/viewer/LogGUI.h"
#include "platform/loop/Application.h"
#include "platform/loop/Time.h"
#include "platform/text/Clock.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Logging {

// Draws the whole page as one scroll view. It has the screen area to itself, so a drag may start
// anywhere and moves it along both axes. The drag is applied before BeginScrollView, which takes
// the position and gives back the one to keep.
void LogGUI::DrawInfo(ImmediateControls& controls) {
  controls.Skin = _styles.ToolbarScroller;
  _info.Follow(GetDrag(), {1, 1});
  controls.BeginArea(Rect::FromMinMax({}, Extent()), _styles.Back);
  _info.ScrollPosition = controls.BeginScrollView(_info.ScrollPosition);

  DrawBackButton(controls);
  controls.Space(Unit());
  DrawFacts(controls);
  DrawCategories(controls);
  DrawInfo_EnableDisableToolBarButtons(controls);
  controls.FlexibleSpace();
  // Both sliders write straight into the preferences, which HandleQuit saves. A new size already
  // holds for the controls drawn after it in the same event, since they ask Unit() again.
  DrawSizeSlider(controls, "Size", _preferences.Size, 16, 64);
  DrawSizeSlider(controls, "Font", _preferences.FontScale, 0.25f, 2.5f);
  DrawBackButton(controls);

  controls.EndScrollView();
  controls.EndArea();
}

// Only the choice of view changes here. The page is still drawn to its end in this event, so that
// its groups and areas are closed; DrawViewer turns to the logs at the next one.
void LogGUI::DrawBackButton(ImmediateControls& controls) {
  controls.BeginHorizontal();
  controls.Space(Unit());
  if (controls.Button(_contents.Back, _styles.Bar, Units(2, 2))) _preferences.CurrentView = ReportView::Logs;
  controls.EndGroup();
}

void LogGUI::DrawFacts(ImmediateControls& controls) {
  const LogManager& manager = LogManager::Instance();
  const ILogStorage& storage = LogStorage();
  // DoShow fills _device before it adds the component that draws, so it is set by the time this
  // runs.
  const DeviceFacts& device = *_device;
  DrawInfoRow(controls, _contents.BuildFrom, {});
  DrawInfoRow(controls, _contents.SystemInfo, {device.Model, Format("{0}", device.Type), device.Name});
  DrawInfoRow(controls, _contents.GraphicsInfo, {device.GraphicsName, std::to_string(device.GraphicsMemoryMegabytes)});
  // Extent() is the viewer's own area: with a ScreenSize of 0.5 by 1 on a screen of 1920 by 1080,
  // the row reads 960 and 1080.
  DrawInfoRow(controls, {}, {Format("Screen Width {0}", Extent().x), Format("Screen Height {0}", Extent().y)});
  DrawInfoRow(controls, _contents.ShowMemory, {Format("{0} mb", device.TotalMemoryMegabytes())});
  DrawInfoRow(controls, {},
              {Format("Mem Usage Of Logs {0:0.000} mb", storage.LogsMemUsageMB()),
               Format("GC Memory {0:0.000} mb", storage.GcTotalMemoryMB())});
  DrawInfoRow(controls, _contents.Software, {device.System});
  DrawInfoRow(controls, _contents.Date, {Clock::Now().ToString() + " - Application Started At " + storage.LogDate()});
  DrawInfoRow(controls, _contents.ShowTime, {Format("{0:000}", Time::UnscaledNow())});
  DrawInfoRow(controls, _contents.ShowFps, {storage.FpsText()});
  DrawInfoRow(controls, _contents.User, {manager.UserData});
  DrawInfoRow(controls, _contents.ShowScene, {manager.CurrentScene});
  DrawInfoRow(controls, _contents.ShowScene, {"Engine of version " + Application::Current().Version});
}

void LogGUI::DrawInfoRow(ImmediateControls& controls, const ImmediateContent& icon,
                         std::initializer_list<std::string> texts) {
  controls.BeginHorizontal();
  controls.Space(Unit());
  // Drawn even when the icon is empty, so that the texts of all rows begin at the same place.
  controls.Box(icon, _styles.None, Units(1, 1));
  for (const std::string& text : texts) {
    controls.Space(Unit());
    controls.Label(text, _styles.None, {.Height = Unit()});
  }
  controls.FlexibleSpace();
  controls.EndGroup();
}

void LogGUI::DrawCategories(ImmediateControls& controls) {
  const auto drawLevel = [&](const char* caption, int level) {
    controls.BeginHorizontal();
    controls.Space(3 * Unit());
    controls.Label(caption, _styles.None, Units(5, 1));
    controls.Label(std::to_string(level), _styles.None, Units(1, 1));
    const float moved = controls.Slider(static_cast<float>(level), 0, 5, Units(8, 1));
    controls.EndGroup();
    // The slider moves in fractions while levels are whole: 2.6 becomes 3, and 2.4 becomes 2,
    // which equals the old level and so changes nothing.
    return static_cast<int>(std::nearbyint(moved));
  };

  DrawInfoRow(controls, {}, {"Log Categories"});
  LogManager& manager = LogManager::Instance();
  for (LogCategory& category : manager.Categories()) {
    controls.BeginHorizontal();
    controls.Space(2 * Unit());
    controls.Label(std::string(category.CategoryText), _styles.None, {.Height = Unit()});
    controls.EndGroup();
    const int level = drawLevel("Log Level", category.Level());
    const int hideStackLevel = drawLevel("Hide Stack Level", category.HideStackLevel());
    if (level == category.Level() && hideStackLevel == category.HideStackLevel()) continue;

    // On a copy of its settings, so that the change is not stored.
    LogCategorySettings settings = manager.Settings().Categories.ValueOr(category.CategoryText);
    // Both levels are set even if just one slider moved. The copy starts from the stored settings,
    // which lack earlier changes made on this page, so setting one alone would put the other back
    // to its stored level.
    settings.logLevel = level;
    settings.hideStackLevel = hideStackLevel;
    category.ApplySetting(settings);
  }
}

// These switches decide which buttons the toolbar offers, not what the buttons control: a time
// column that is on stays on when its button is hidden. Likewise, a search text keeps filtering
// after the search field is gone. The category switch is kept in the viewer itself and not in the
// preferences, so it is not saved with them.
void LogGUI::DrawInfo_EnableDisableToolBarButtons(ImmediateControls& controls) {
  LogViewerPreferences& chosen = _preferences;
  DrawInfoRow(controls, {}, {"Hide or Show tool bar buttons"});
  controls.BeginHorizontal();
  controls.Space(Unit());
  DrawSwitch(controls, _contents.ClearOnNewScene, chosen.ShowClearOnNewSceneLoadedButton);
  DrawSwitch(controls, _contents.ShowTime, chosen.ShowTimeButton, Format("{0:0.0}", Time::UnscaledNow()));
  DrawSwitch(controls, _contents.ShowScene, chosen.ShowSceneButton, LogManager::Instance().CurrentScene);
  DrawSwitch(controls, _contents.ShowMemory, chosen.ShowMemButton, Format("{0:0.0}", LogStorage().GcTotalMemoryMB()));
  DrawSwitch(controls, _contents.ShowCategory, _showCategoryButton, "Category");
  DrawSwitch(controls, _contents.ShowFps, chosen.ShowFpsButton, LogStorage().FpsText());
  DrawSwitch(controls, _contents.Search, chosen.ShowSearchText, chosen.FilterText);
  controls.FlexibleSpace();
  controls.EndGroup();
}

void LogGUI::DrawSizeSlider(ImmediateControls& controls, const char* caption, float& value, float least, float most) {
  controls.BeginHorizontal();
  controls.Space(Unit());
  controls.Label(Format("{0} = {1:0.0}", caption, value), _styles.None, Units(4, 1));
  const float moved =
      controls.Slider(value, least, most, _styles.SliderBack, _styles.SliderThumb, {.Width = Extent().x * 0.5f});
  controls.EndGroup();
  // The styles are built from the size and the font scale, so they are made anew, but only when
  // the value really moved. `least` has to be above 0: CalculateStartIndex divides by the size,
  // and InitializeStyle replaces a font scale of 0 by its default.
  if (std::exchange(value, moved) != moved) InitializeStyle();
}

}  // namespace Tevo::Components::Logging
