#pragma once

#include <functional>

#include "platform/objects/Asset.h"
#include "platform/objects/Handle.h"
#include "startup/fwd.h"

namespace Tevo::Vaskor {

/// One step of the start-up. It is initialised once, and refreshed whenever its runner is.
class BootstrapItemAsync : public Asset {
 public:
  using Test = std::function<bool(BootstrapItemAsync&)>;

  static void Describe(TypeBuilder<BootstrapItemAsync>& type);

  /// A disabled item is initialised, but never refreshed.
  bool IsEnabled() const { return _isEnabled; }
  bool IsDebug() const { return _isDebug; }

  /// The items of the main scene get no runner.
  virtual void Initialize(BootstrapAsync* bootstrap);
  /// A hard refresh is the whole start-up; a soft one is another try at going online. What it throws ends the refresh.
  virtual Task<> Refresh(bool isHardRefresh);

  /// The item itself or, for one that is made of others, the first of those; missing unless it is a T.
  template <class T>
  Handle<T> GetAs() {
    return dynamic_cast<T*>(Find([](BootstrapItemAsync& item) { return dynamic_cast<T*>(&item) != nullptr; }));
  }
  virtual BootstrapItemAsync* Find(const Test& isWanted) { return isWanted(*this) ? this : nullptr; }

 protected:
  void HandleEnable() override { _isInitialized = false; }

  Handle<BootstrapAsync> _bootstrap;
  bool _isInitialized = false;

 private:
  bool _isEnabled = true;
  bool _isDebug = false;
};

}  // namespace Tevo::Vaskor
