#pragma once

#include <string_view>

namespace Tevo::Vaskor {

/// Whether a secret may be sent to this address: HTTPS, or plain HTTP that does not leave this machine.
bool IsFitForTokens(std::string_view url);

}  // namespace Tevo::Vaskor
