#pragma once

#include <string>

#include "platform/events/Event.h"
#include "platform/objects/Asset.h"
#include "startup/fwd.h"

namespace Tevo::Components::Bootstraps {

/// One step of the frame-stepped start-up. Its `Refresh` calls this one's first, and sooner or later ends the item with
/// success or with an error.
class BootstrapItem : public Asset {
 public:
  static void Describe(TypeBuilder<BootstrapItem>& type);

  Event<Handle<BootstrapItem>> OnStart;
  /// With the progress, and a message that may be empty.
  Event<Handle<BootstrapItem>, float, std::string> OnProgress;
  Event<Handle<BootstrapItem>, std::string> OnError;
  Event<Handle<BootstrapItem>> OnSuccess;
  /// Set by an item whose refresh has changed something.
  bool HasChanged = false;

  bool IsEnabled() const { return _isEnabled; }
  bool IsDebug() const { return _isDebug; }
  bool IsInitialized() const { return _isInitialized; }
  Handle<Bootstraps::Bootstrap> Bootstrap() const { return _bootstrap; }

  virtual void Initialize(Bootstraps::Bootstrap& bootstrap);
  virtual void Refresh(bool isHardRefresh);

 protected:
  void HandleEnable() override { _isInitialized = false; }
  void SetItemProgress(float progress, const std::string& message = "") { OnProgress.Raise(this, progress, message); }
  void EndItemWithSuccess() { OnSuccess.Raise(this); }
  void EndItemWithError(const std::string& error) { OnError.Raise(this, error); }

 private:
  bool _isEnabled = true;
  bool _isDebug = false;

  Handle<Bootstraps::Bootstrap> _bootstrap;
  bool _isInitialized = false;
};

}  // namespace Tevo::Components::Bootstraps
