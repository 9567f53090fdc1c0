#pragma once

#include <memory>
#include <vector>

#include "core/singletons/SingletonComponent.h"
#include "platform/events/DesignerEvent.h"
#include "startup/stepped/BootstrapItem.h"

namespace Tevo::Components::Bootstraps {

class BootstrapItemStateInfo;

struct BootstrapItemWrapper {
  static void Describe(TypeBuilder<BootstrapItemWrapper>& type);

  /// May be missing.
  Handle<Bootstraps::BootstrapItem> BootstrapItem;
};

class BootstrapConfig : public Asset {
 public:
  static void Describe(TypeBuilder<BootstrapConfig>& type);

  /// Opened at the start of each refresh; may be missing.
  Handle<UI::ViewConfig> ViewConfig;
  std::vector<BootstrapItemWrapper> BootstrapItemWrappers;
  /// The runner does not use it.
  float WaitForSecondsPerBI = 0;
  /// Only when the network is lost.
  bool IsRefreshedUponNetworkReachabilityChanged = true;
  bool IsRefreshedUponAppEntersForeground = true;
  bool IsRefreshedUponAppFirstOpens = true;
};

/// The frame-stepped runner, which a scene may use in place of `BootstrapAsync`. It refreshes its items one after
/// another, looks once a frame whether the current one has ended, and stops at the first error.
class Bootstrap : public Utilities::SingletonComponent<Bootstrap> {
 public:
  static void Describe(TypeBuilder<Bootstrap>& type);

  DesignerEvent<> OnInitialized, OnStart, OnError, OnSuccess;
  /// Never raised.
  DesignerEvent<> OnProgress;

  /// Throws without a configuration, or without items.
  void Initialize();
  /// Refused while another runs. An item that throws ends it like one that reports an error.
  void Refresh(bool isHardRefresh);

  bool IsInitialized() const override { return SingletonComponent::IsInitialized() && _isBootstrapInitialized; }
  Handle<Bootstraps::BootstrapConfig> BootstrapConfig() const { return _bootstrapConfig; }
  const std::vector<BootstrapItemWrapper>& BootstrapItemWrappers() const {
    return _bootstrapConfig->BootstrapItemWrappers;
  }
  /// Some item has, in the latest refresh.
  bool HasChanged() const { return _hasChanged; }
  bool IsRefreshing() const { return _isRefreshing; }
  /// Milliseconds.
  float LastElapsedRefreshTime() const { return _lastElapsedRefreshTime; }
  /// The current item counts as done, and disabled ones count as still to come.
  float RefreshPercentComplete() const;

  template <class T>
  Handle<T> GetBootstrapItem() const {
    for (const BootstrapItemWrapper& wrapper : BootstrapItemWrappers())
      if (T* item = dynamic_cast<T*>(wrapper.BootstrapItem.Get())) return item;
    return nullptr;
  }

 private:
  enum class Ending { None, Success, Error };

  void SubclassInitialize() override;
  void HandlePause(bool isPaused) override;
  void OnNetworkReachabilityChanged();
  void RefreshBecause(const char* reason);
  Task<> RunRefresh(bool isHardRefresh);
  Task<> RefreshItem(Handle<BootstrapItem> item, bool isHardRefresh);
  void HandleItemSuccess() { _itemEnding = Ending::Success; }
  void HandleItemError() { _itemEnding = Ending::Error; }
  void NoteElapsedTime();

  Handle<Bootstraps::BootstrapConfig> _bootstrapConfig;

  bool _isBootstrapInitialized = false;
  bool _isRefreshing = false;
  bool _hasChanged = false;
  int _currentRefreshIndex = 0;
  Ending _itemEnding = Ending::None;
  double _refreshStart = 0;
  float _lastElapsedRefreshTime = 0;
};

}  // namespace Tevo::Components::Bootstraps
