/*
 * Reads the store addresses from the settings text and opens pages in the browser, with a banner
 * when that fails.
 */
#include "screens/menus/popups/StoreSettings.h"

#include "core/channels/EventChannel.h"
#include "json/AuthoredText.h"
#include "platform/content/SettingsText.h"
#include "platform/device/Device.h"
#include "platform/services/Browser.h"
#include "platform/services/Services.h"
#include "platform/types/TypeBuilder.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void StoreSettings::Describe(TypeBuilder<StoreSettings>& type) {
  type.Field("PackageId", &StoreSettings::PackageId);
  type.Field("AndroidUrl", &StoreSettings::AndroidUrl);
  type.Field("IosUrl", &StoreSettings::IosUrl);
}

StoreSettings StoreSettings::Read() {
  return ReadSettingsText<StoreSettings>("Settings/Store", Components::Json::ReadAuthoredText);
}

// The reference points into this object. On a temporary, as in Read().PageUrl(), it lasts only to
// the end of the full expression.
const std::string& StoreSettings::PageUrl() const {
  // Any kind of device other than IPhone gets AndroidUrl.
  return Device::Facts().Kind == PlatformKind::IPhone ? IosUrl : AndroidUrl;
}

bool OpenPage(const std::string& address, Common::EventChannelString& banner) {
  if (Services::Get<IBrowser>().Open(address)) return true;
  banner.Raise(Localization::Instance().GetString("ui.rate.noPage"));
  return false;
}

}  // namespace Tevo::Vaskor
