#pragma once

#include <string>

#include "platform/maths/Color.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor::SitePages {

// Pages of the game's website. Empty without a site.
std::string Support();
std::string PrivacyPolicy();
std::string TermsOfService();

/// A coloured link for a label, named by the text of that key. Only the name without an address.
std::string Link(const std::string& address, std::string_view nameKey, Color color);
/// "By connecting you accept the …", with its link.
std::string TermsOfServicePrompt(Color linkColor);

/// In the player's browser.
void Open(const std::string& address);

}  // namespace Tevo::Vaskor::SitePages
