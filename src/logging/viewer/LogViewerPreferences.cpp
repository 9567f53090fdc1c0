/*
 * Loads and saves the log viewer's settings in Preferences under fixed keys. Two tables pair a key
 * with a bool member, and Read and Save walk the same tables, so a switch added to one is both
 * read and written. Changing a key's text loses the value stored under the old one.
 */
#include "logging/viewer/LogViewerPreferences.h"

#include <algorithm>
#include <utility>

#include "platform/fwd.h"
#include "platform/storage/Preferences.h"

namespace Tevo::Components::Logging {

namespace {

using Stored = LogViewerPreferences;
using Switch = std::pair<const char*, bool Stored::*>;

constexpr Switch ListSwitches[] = {
    {"Reporter_collapse", &Stored::Collapse},         {"Reporter_showTime", &Stored::ShowTime},
    {"Reporter_showScene", &Stored::ShowScene},       {"Reporter_showMemory", &Stored::ShowMemory},
    {"Reporter_showCategory", &Stored::ShowCategory}, {"Reporter_showFps", &Stored::ShowFps},
    {"Reporter_showGraph", &Stored::ShowGraph},       {"Reporter_showLog", &Stored::ShowLog},
    {"Reporter_showWarning", &Stored::ShowWarning},   {"Reporter_showError", &Stored::ShowError},
};
constexpr Switch ToolbarSwitches[] = {
    {"Reporter_showClearOnNewSceneLoadedButton", &Stored::ShowClearOnNewSceneLoadedButton},
    {"Reporter_showTimeButton", &Stored::ShowTimeButton},
    {"Reporter_showSceneButton", &Stored::ShowSceneButton},
    {"Reporter_showMemButton", &Stored::ShowMemButton},
    {"Reporter_showFpsButton", &Stored::ShowFpsButton},
    {"Reporter_showSearchText", &Stored::ShowSearchText},
};

}  // namespace

LogViewerPreferences LogViewerPreferences::Read() {
  Stored read;
  // Stored as a number, 1 being Logs. Reordering ReportView would change what stored values mean.
  read.CurrentView = static_cast<ReportView>(Preferences::GetInt("Reporter_currentView", 1));
  // The member's own default stands in for a missing key. Only 1 counts as on; 2 reads as off.
  for (const auto& [key, member] : ListSwitches) read.*member = Preferences::GetInt(key, read.*member) == 1;
  read.FilterText = Preferences::GetString("Reporter_filterText");
  // The limits are applied here, not in Save: a stored 100 reads as 64, and 8 as 16.
  read.Size = std::clamp(Preferences::GetFloat("Reporter_size", read.Size), 16.f, 64.f);
  read.FontScale = Preferences::GetFloat("Reporter_fontScale");
  for (const auto& [key, member] : ToolbarSwitches) read.*member = Preferences::GetInt(key, read.*member) == 1;
  return read;
}

void LogViewerPreferences::Save() const {
  Preferences::SetInt("Reporter_currentView", static_cast<int>(CurrentView));
  for (const auto& [key, member] : ListSwitches) Preferences::SetInt(key, this->*member);
  Preferences::SetString("Reporter_filterText", FilterText);
  Preferences::SetFloat("Reporter_size", Size);
  Preferences::SetFloat("Reporter_fontScale", FontScale);
  for (const auto& [key, member] : ToolbarSwitches) Preferences::SetInt(key, this->*member);
  // Comes last, so that it covers every value set above.
  Preferences::Save();
}

}  // namespace Tevo::Components::Logging
