#pragma once

#include <memory>

#include "controllers/fwd.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {

/// Keeps tasks of the main thread from overlapping: `const Turns::Turn turn = co_await _turns.Wait();`
class Turns {
 public:
  /// The turn ends with this value, so also when its task fails or is cancelled.
  using Turn = std::shared_ptr<const void>;

  Task<Turn> Wait() {
    while (!_current.expired()) {
      co_await NextFrame();
    }
    Turn turn = std::make_shared<char>();
    _current = turn;
    co_return turn;
  }

 private:
  std::weak_ptr<const void> _current;
};

}  // namespace Tevo::Vaskor
