#pragma once

#include <string>
#include <string_view>

#include "platform/console/Console.h"

namespace Platform {

/// The calling thread's stack, one "Namespace.Type:Operation" a line, topmost first.
std::string CaptureStackTrace(StackTraceMode mode);

/// "void A::B::Run<int>(int) const" becomes "A.B:Run"; a lambda counts as the function that it stands in.
std::string StackLineOf(std::string_view cppFunction);

}  // namespace Platform
