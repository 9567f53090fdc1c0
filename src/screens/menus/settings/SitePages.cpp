#include "screens/menus/settings/SitePages.h"

#include "json/AuthoredText.h"
#include "platform/content/SettingsText.h"
#include "platform/services/Browser.h"
#include "platform/services/Services.h"
#include "platform/types/TypeBuilder.h"
#include "ui/texts/Localization.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor::SitePages {
namespace {

std::string Page(const char* path) {
  const std::string site = ReadSettingsText<SiteSettings>("Settings/Site", Components::Json::ReadAuthoredText).Url;
  return site.empty() ? site : site + path;
}

}  // namespace

void SiteSettings::Describe(TypeBuilder<SiteSettings>& type) { type.Field("Url", &SiteSettings::Url); }

std::string Support() { return Page("/contact/"); }

std::string PrivacyPolicy() { return Page("/privacy-policy/"); }

std::string TermsOfService() { return Page("/terms-of-service/"); }

std::string Link(const std::string& address, std::string_view nameKey, Color color) {
  const std::string name = Localization::Instance().GetString(nameKey);
  return address.empty() ? name : UIHelper::ColorText(UIHelper::FormatLink(address, name), color);
}

std::string TermsOfServicePrompt(Color linkColor) {
  const std::string link = Link(TermsOfService(), "ui.legal.termsOfService", linkColor);
  return Localization::Instance().FormatString("ui.legal.termsOfServicePrompt", link);
}

void Open(const std::string& address) { Services::Get<IBrowser>().Open(address); }

}  // namespace Tevo::Vaskor::SitePages
