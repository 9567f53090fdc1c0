/*
 * Builds the addresses of the website's pages, turns them into coloured links for labels, and
 * opens them in the browser. The prompt is built on Link, which falls back to plain text when
 * there is no address.
 */
#include "screens/menus/settings/SitePages.h"

#include "net/Site.h"
#include "platform/services/Browser.h"
#include "platform/services/Services.h"
#include "ui/texts/Localization.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor::SitePages {

std::string Support() { return Site::AddressOf("/contact/"); }

std::string PrivacyPolicy() { return Site::AddressOf("/privacy-policy/"); }

std::string TermsOfService() { return Site::AddressOf("/terms-of-service/"); }

std::string Link(const std::string& address, std::string_view nameKey, Color color) {
  const std::string name = Localization::Instance().GetString(nameKey);
  // The colour wraps the finished link, and a bare name gets neither link nor colour, so it does
  // not look clickable.
  return address.empty() ? name : UIHelper::ColorText(UIHelper::FormatLink(address, name), color);
}

std::string TermsOfServicePrompt(Color linkColor) {
  // The link goes into the translated sentence as an argument, so each translation can place it
  // where its grammar needs it.
  const std::string link = Link(TermsOfService(), "ui.legal.termsOfService", linkColor);
  return Localization::Instance().FormatString("ui.legal.termsOfServicePrompt", link);
}

void Open(const std::string& address) { Services::Get<IBrowser>().Open(address); }

}  // namespace Tevo::Vaskor::SitePages
