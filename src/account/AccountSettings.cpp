/*
 * Reads the account settings from their text, and tells the type system through Describe which
 * name in it belongs to which field.
 */
#include "account/AccountSettings.h"

#include "json/AuthoredText.h"
#include "platform/content/SettingsText.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

AccountSettings AccountSettings::Read() {
  return ReadSettingsText<AccountSettings>("Settings/Account", Components::Json::ReadAuthoredText);
}

void AccountSettings::Describe(TypeBuilder<AccountSettings>& type) {
  type.Field("GoogleWebClientID", &AccountSettings::GoogleWebClientID);
}

}  // namespace Tevo::Vaskor
