#pragma once

#include <exception>
#include <functional>
#include <memory>

namespace Tevo::Components::Utilities {

class AsyncWrapperBase {
 public:
  /// From any thread: blocks until the call has finished, then throws what it threw.
  void EndInvoke() const;
  /// Null unless the call has finished by throwing.
  std::exception_ptr Error() const;

 protected:
  void Begin(std::function<void()> method, std::function<void()> callback);

 private:
  struct Call;
  std::shared_ptr<Call> _call;
};

/// Runs a plain function on a worker, and keeps its error for the caller.
template <class... A>
class AsyncWrapper : public AsyncWrapperBase {
 public:
  explicit AsyncWrapper(std::function<void(A...)> method) : _method(std::move(method)) {}

  /// From the main thread. The callback runs on the worker, once the call has finished.
  void BeginInvoke(A... arguments, std::function<void()> callback = {}) {
    Begin([method = _method, arguments...] { method(arguments...); }, std::move(callback));
  }

 private:
  std::function<void(A...)> _method;
};

}  // namespace Tevo::Components::Utilities
