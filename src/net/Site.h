#pragma once

#include <string>
#include <string_view>

#include "net/fwd.h"

/// The game's own website.
namespace Tevo::Vaskor::Site {

/// The text "Settings/Site".
struct SiteSettings {
  static void Describe(TypeBuilder<SiteSettings>& type);

  /// Without a closing slash. Empty while there is no site: the local servers bring one.
  std::string Url;
};

/// The whole address of a page that is given by its path, in the player's language. Empty without a site.
/// Any other address stays as it is.
std::string AddressOf(std::string_view page);

}  // namespace Tevo::Vaskor::Site
