#pragma once

#include <functional>
#include <list>

#include "platform/loop/Module.h"

namespace Harness {

/// Makes each frame wait until all HTTP requests are answered, so that an answer takes one frame however busy the
/// machine is. While a server holds one back on purpose, the frames go on, one a millisecond.
struct PromptAnswers : Platform::Module {
  void RunPhase(Platform::FramePhase phase) override;
};

/// A server of the test, for as long as this lives. Its function tells whether it is holding an answer back.
class HoldingServer {
 public:
  explicit HoldingServer(std::function<bool()> isHolding);
  HoldingServer(const HoldingServer&) = delete;
  ~HoldingServer();

 private:
  std::list<std::function<bool()>>::iterator _entry;
};

}  // namespace Harness
