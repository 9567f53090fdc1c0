#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "json/fwd.h"

namespace Tevo::Components::Json {

/// Keeps the wait for the disk out of the frame. Workers store one text at a time, and of the texts that wait only the
/// newest. What still waits when the queue ends is stored then. Main thread only.
class SaveQueue {
 public:
  /// `store` runs on any thread, never twice at once, and never after the queue has ended.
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
