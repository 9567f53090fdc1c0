/*
 * Lets a settings text stand in for the real device. Read turns the text into optional fields, and
 * Apply hands each one that is present to the part of the engine that keeps it: Device, Screen,
 * Network, or the module here for locale and zone. An absent field causes no call at all.
 */
#include "platform/device/DeviceSettings.h"

#include "platform/console/Console.h"
#include "platform/content/SettingsText.h"
#include "platform/loop/Module.h"
#include "platform/rendering/Screen.h"
#include "platform/text/DeviceLocale.h"
#include "platform/text/ManualZone.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

constexpr const char* SettingsPath = "Settings/Device";

// Kept in a module so that both outlast the DeviceSettings whose Apply made them; applying again
// replaces them.
struct GivenPlace : Module {
  std::optional<ManualLocale> Locale;
  std::optional<ManualZone> Zone;
};

// An unknown name leaves the zone given before, if there was one, in force.
void UseZone(const std::string& id) {
  if (const std::optional<TimeZone> zone = TimeZone::Find(id))
    ModuleOf<GivenPlace>().Zone.emplace(*zone);
  else
    Console::WriteError("{0}.json: there is no time zone named '{1}'.", SettingsPath, id);
}

}  // namespace

void DeviceSettings::ChangedFacts::Describe(TypeBuilder<ChangedFacts>& type) { type.Base<DeviceFacts>(); }

void DeviceSettings::Describe(TypeBuilder<DeviceSettings>& type) {
  type.Field("Facts", &DeviceSettings::Facts);
  type.Field("ScreenDensity", &DeviceSettings::ScreenDensity);
  type.Field("SafeArea", &DeviceSettings::SafeArea);
  type.Field("Locale", &DeviceSettings::Locale);
  type.Field("Zone", &DeviceSettings::Zone);
  type.Field("Reachability", &DeviceSettings::Reachability);
}

DeviceSettings DeviceSettings::Read(const DocumentReader& reader) {
  return ReadSettingsText<DeviceSettings>(SettingsPath, reader);
}

void DeviceSettings::Apply() const {
  // A present but empty text is passed on as nullopt, a device that names no locale; an absent one
  // changes nothing.
  if (Locale) ModuleOf<GivenPlace>().Locale.emplace(Locale->empty() ? std::nullopt : Locale);
  if (Zone) UseZone(*Zone);
  if (Facts) Device::SetFacts(*Facts);
  if (ScreenDensity) Screen::SetDensity(*ScreenDensity);
  if (SafeArea) Screen::SetSafeArea(*SafeArea);
  if (Reachability) Network::SetReachability(Reachability);
}

}  // namespace Platform
