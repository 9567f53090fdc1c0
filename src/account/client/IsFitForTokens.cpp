/*
 * Compares the scheme, and for a local host also what follows its name, so that a longer host name
 * cannot pass as local.
 */
#include "account/client/IsFitForTokens.h"

#include <algorithm>

#include "platform/fwd.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

bool IsFitForTokens(std::string_view url) {
  if (StartsWithIgnoringCase(url, "https://")) return true;
  for (const std::string_view start : {"http://127.0.0.1", "http://localhost", "http://[::1]"}) {
    if (!StartsWithIgnoringCase(url, start)) continue;
    const std::string_view rest = url.substr(start.size());
    const std::string_view port = rest.substr(0, rest.find('/'));
    // After localhost, ":8080" and nothing at all pass, while ".example" fails.
    return port.empty() || (port[0] == ':' && std::ranges::all_of(port.substr(1), IsAsciiDigit));
  }
  return false;
}

}  // namespace Tevo::Vaskor
