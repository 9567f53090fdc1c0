#pragma once

#include <mutex>
#include <string>
#include <utility>
#include <vector>

#include "platform/services/ServiceCalls.h"

namespace Harness {

/// Keeps what the present engine's stand-ins are asked to do, from any thread:
/// `EXPECT_THAT(recorder.Take(), ElementsAre("Clipboard.Write(hello)"));`
class ServiceRecorder : public Platform::Listener {
 public:
  ServiceRecorder() { Platform::ModuleOf<Platform::ServiceCalls>().OnCall.Add(this, &ServiceRecorder::Keep); }

  /// Hands out each call once.
  std::vector<std::string> Take() {
    const std::lock_guard lock(_mutex);
    return std::exchange(_calls, {});
  }

 private:
  void Keep(const std::string& call) {
    const std::lock_guard lock(_mutex);
    _calls.push_back(call);
  }

  std::mutex _mutex;
  std::vector<std::string> _calls;
};

}  // namespace Harness
