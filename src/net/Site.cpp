#include "net/Site.h"

#include "json/AuthoredText.h"
#include "platform/content/SettingsText.h"
#include "platform/text/Culture.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Tevo::Vaskor::Site {

void SiteSettings::Describe(TypeBuilder<SiteSettings>& type) { type.Field("Url", &SiteSettings::Url); }

std::string AddressOf(std::string_view page) {
  if (!page.starts_with('/')) return std::string(page);
  const std::string site = ReadSettingsText<SiteSettings>("Settings/Site", Components::Json::ReadAuthoredText).Url;
  if (site.empty()) return site;
  return Format("{0}{1}?language={2}", site, page, Components::Localization::LocalizationPrefs::Language().Name());
}

}  // namespace Tevo::Vaskor::Site
