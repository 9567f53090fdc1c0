#pragma once

#include "account/fwd.h"

namespace Tevo::Vaskor {

/// Keeps the backend client's identity token usable.
class ITokenMaintainer {
 public:
  virtual ~ITokenMaintainer() = default;

  /// Whether requests may go out with the present token.
  virtual bool IsTokenValid() const = 0;
  /// True once the client has a valid token.
  virtual Task<bool> RefreshAuthenticationTokenAsync(bool forceRefresh) = 0;
};

}  // namespace Tevo::Vaskor
