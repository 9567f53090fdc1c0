#pragma once

#include <cstdint>
#include <string>
#include <variant>

#include "analytics/fwd.h"
#include "platform/base/Dictionary.h"
#include "platform/objects/Asset.h"

namespace Tevo::Vaskor::Analytics {

/// The first kind is "no value". Booleans go as 0 and 1, enumerations by name.
using ParameterValue = std::variant<std::monostate, std::string, int, std::int64_t, float>;
using Parameters = Dictionary<std::string, ParameterValue>;

/// One kind of event. Its sender sets the inputs on the shared asset and hands it to `AnalyticsWrapper::LogEvent`.
class AnalyticsEvent : public Asset {
 public:
  static void Describe(TypeBuilder<AnalyticsEvent>& type);

  virtual std::string_view EventName() const = 0;
  /// Built anew for each logging, from the inputs as they stand.
  virtual Parameters GetEventParameters() = 0;

  /// A fresh "event_id".
  Parameters GetBaseParameters() const;
  /// The base parameters, then the event's own.
  Parameters GetParameters();

 protected:
  Handle<AnalyticsHelper> _helper;

 private:
  /// A note for designers; it changes nothing.
  bool _debug = false;
};

}  // namespace Tevo::Vaskor::Analytics
