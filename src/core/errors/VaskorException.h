#pragma once

#include "platform/base/Errors.h"
#include "platform/fwd.h"

namespace Tevo::Vaskor {

/// What the game hands to the crash reporter for a failure it has caught. It takes over the message and nothing else.
struct VaskorException : Error {
  explicit VaskorException(const std::exception& caught) : Error(caught.what()) {}
  explicit VaskorException(const std::exception_ptr& caught) : Error(MessageOf(caught)) {}
};

}  // namespace Tevo::Vaskor
