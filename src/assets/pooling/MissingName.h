#pragma once

#include "core/errors/VaskorException.h"
#include "platform/base/Dictionary.h"
#include "platform/console/CrashReports.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Pooling {

/// "[first, second]"
template <class V>
std::string NamesIn(const Dictionary<std::string, V>& dictionary) {
  std::string names;
  for (const auto& [name, value] : dictionary) names += names.empty() ? name : ", " + name;
  return "[" + names + "]";
}

/// A look-up by name that misses goes to the crash reports, not to the caller. {0} is the name, {1} those there are.
template <class V>
void ReportMissingName(std::string_view format, std::string_view name, const Dictionary<std::string, V>& known) {
  CrashReports::LogException(Vaskor::VaskorException(KeyNotFoundError(Format(format, name, NamesIn(known)))));
}

}  // namespace Tevo::Components::Pooling
