#pragma once

#include <vector>

#include "platform/objects/Asset.h"
#include "platform/objects/Handle.h"
#include "startup/fwd.h"

namespace Tevo::Vaskor {

/// One step of the start-up. It is initialised once, and refreshed whenever its runner is.
class BootstrapItemAsync : public Asset {
 public:
  static void Describe(TypeBuilder<BootstrapItemAsync>& type);

  /// A disabled item is initialised, but never refreshed.
  bool IsEnabled() const { return _isEnabled; }
  bool IsDebug() const { return _isDebug; }

  /// The items of the main scene get no runner.
  virtual void Initialize(BootstrapAsync* bootstrap);
  /// A hard refresh is the whole start-up; a soft one is another try at going online. What it throws ends the refresh.
  virtual Task<> Refresh(bool isHardRefresh);

  /// The first of its parts that is a T; missing when there is none.
  template <class T>
  Handle<T> GetAs() {
    for (BootstrapItemAsync* part : Parts())
      if (T* found = dynamic_cast<T*>(part)) return found;
    return nullptr;
  }
  /// The item itself or, for one that is made of others, all those.
  virtual std::vector<BootstrapItemAsync*> Parts() { return {this}; }

 protected:
  void HandleEnable() override { _isInitialized = false; }

  Handle<BootstrapAsync> _bootstrap;
  bool _isInitialized = false;

 private:
  bool _isEnabled = true;
  bool _isDebug = false;
};

}  // namespace Tevo::Vaskor
