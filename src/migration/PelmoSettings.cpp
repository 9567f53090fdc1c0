/*
 * Loads the migration settings from their authored text, and ties each key of that text to the
 * member it fills, so a key and its member have to change together.
 */
#include "migration/PelmoSettings.h"

#include "json/AuthoredText.h"
#include "platform/content/SettingsText.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

PelmoSettings PelmoSettings::Read() {
  return ReadSettingsText<PelmoSettings>("Settings/OlderEdition", Components::Json::ReadAuthoredText);
}

void PelmoSettings::Describe(TypeBuilder<PelmoSettings>& type) {
  type.Field("UserdataPath", &PelmoSettings::UserdataPath);
  type.Field("AuthenticationUrl", &PelmoSettings::AuthenticationUrl);
  type.Field("CloudSaveUrl", &PelmoSettings::CloudSaveUrl);
}

}  // namespace Tevo::Vaskor
