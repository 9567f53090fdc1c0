#pragma once

#include "platform/events/Event.h"
#include "platform/loop/Module.h"
#include "platform/text/Format.h"

namespace Platform {

/// Stand-ins tell here what they are asked to do, as "Adverts.SetAge(12)", so that a test can follow it. Questions
/// that change nothing are left out, and so are keys and tokens.
struct ServiceCalls : Module {
  /// Raised on the caller's thread.
  Event<std::string> OnCall;

  /// Costs next to nothing while nobody listens.
  template <class... A>
  static void Note(std::string_view format, const A&... arguments) {
    if (const ServiceCalls* calls = ExistingModule<ServiceCalls>()) calls->OnCall.Raise(Format(format, arguments...));
  }
};

}  // namespace Platform
