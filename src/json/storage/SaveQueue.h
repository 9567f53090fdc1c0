#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "json/fwd.h"

namespace Tevo::Components::Json {

/// Stores texts on workers, so that no frame waits for the disk. They are stored one at a time, and a new text replaces
/// one that is still waiting. The destructor stores what is left. Main thread only.
class SaveQueue {
 public:
  /// `store` runs on any thread, never twice at once, and never after the queue has ended. It deals with its own
  /// errors: one that it threw could reach somebody whose text had been replaced, and not whoever added the newer one.
  explicit SaveQueue(std::function<void(std::string_view text)> store);
  SaveQueue(const SaveQueue&) = delete;
  ~SaveQueue() { Flush(); }

  /// Done when this text, or a newer one, has been stored.
  Future<> Add(std::string text);
  /// Returns when nothing waits and nothing is being stored.
  void Flush();

 private:
  struct Shared;
  std::shared_ptr<Shared> _shared;
};

}  // namespace Tevo::Components::Json
