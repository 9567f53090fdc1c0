#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "assets/fwd.h"
#include "core/values/ToggleValue.h"
#include "device/fwd.h"
#include "device/rating/DeviceQualityProfile.h"
#include "platform/base/Dictionary.h"
#include "platform/events/Event.h"
#include "platform/objects/Asset.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// The part of a loading queue that does not depend on what it loads: its settings, and the sweep of unused assets
/// that weak devices get every few unloads.
class AssetLoadingQueueBase : public Asset {
 public:
  static void Describe(TypeBuilder<AssetLoadingQueueBase>& type);

  /// `owner` is the screen that uses the queue; the sweep runs on it.
  void Initialize(Component* owner);
  /// No request starts meanwhile.
  bool IsUnloading() const { return _isUnloading; }

 protected:
  AssetLoadingQueueBase() = default;

  /// Starts one request at most.
  virtual void ProcessQueue() = 0;
  bool MayStart(int activeRequests) const { return !_isUnloading && activeRequests < _maxSimultaneousRequests; }
  bool MayCache(int cachedAssets) const { return !_maxCacheSize.On || cachedAssets < _maxCacheSize.Value; }
  void CountUnload();
  void ResetUnloadCount() { _unloadedCount = 0; }

 private:
  void CheckAutoUnload();
  Task<> Sweep();

  int _maxSimultaneousRequests = 3;
  Common::ToggleInt _maxCacheSize;
  /// The sweep follows one more unload than this.
  int _autoUnloadRate = 5;
  /// Devices up to this level sweep.
  Common::DeviceRating::DeviceLevels _unloadingDeviceLevel = Common::DeviceRating::DeviceLevels::Low;
  /// Without it nothing is swept.
  Handle<DeviceRatingSystem> _ratingSystem;

  bool _isUnloading = false;
  int _unloadedCount = 0;
  Handle<Component> _ownerBehaviour;
  bool _shouldAutoUnload = false;
};

/// Loads assets by id, a few at a time, and caches them, so that a grid does not start all its loads in one frame.
/// T is a handle or a list; an empty one stands for none.
template <class T>
class AssetLoadingQueue : public AssetLoadingQueueBase {
 public:
  /// Answers at once from the cache, and with none when the load fails. Requests for one id are not merged.
  void RequestAsset(const std::string& id, Action<T> onLoaded) {
    if (const T* cached = _cachedAssets.Find(id); cached && IsAsset(*cached)) return onLoaded(T(*cached));
    _cachedAssets.Remove(id);
    _queuedRequests.push_back(std::make_shared<LoadingRequest>(LoadingRequest{id, std::move(onLoaded)}));
    ProcessQueue();
  }

  /// Unloads a cached asset, or else cancels the requests for it.
  void UnloadAsset(const std::string& id) {
    if (_cachedAssets.Remove(id)) {
      UnloadAssetInternal(id);
      return CountUnload();
    }
    const auto cancel = [&](const Request& request) { return request->Cancelled = request->Id == id; };
    if (std::erase_if(_queuedRequests, cancel) + std::erase_if(_activeRequests, cancel) > 0) ProcessQueue();
  }

  /// Gives back what this queue has loaded, and what is still loading as soon as it comes. What others use stays open.
  void ReturnAssets() {
    _queuedRequests.clear();
    for (const Request& request : std::exchange(_activeRequests, {})) request->Cancelled = true;
    for (const auto& [id, asset] : std::exchange(_cachedAssets, {})) UnloadAssetInternal(id);
    ResetUnloadCount();
  }

  /// Forgets everything. Loads in flight still answer and are cached.
  virtual void Cleanup() {
    _cachedAssets.Clear();
    _queuedRequests.clear();
    _activeRequests.clear();
    ResetUnloadCount();
  }

  int QueuedRequestCount() const { return static_cast<int>(_queuedRequests.size()); }
  int ActiveRequestCount() const { return static_cast<int>(_activeRequests.size()); }

 protected:
  struct LoadingRequest {
    std::string Id;
    Action<T> LoadedCallback;
    T Asset{};
    bool Cancelled = false;
  };

  virtual void CleanupCancelledRequest(const LoadingRequest& request) {
    if (IsAsset(request.Asset)) UnloadAssetInternal(request.Id);
  }
  virtual void LoadAsset(const std::string& id, Action<T> success, Action<> error) = 0;
  virtual void UnloadAssetInternal(const std::string& id) = 0;

 private:
  using Request = std::shared_ptr<LoadingRequest>;

  static bool IsAsset(const T& asset) {
    if constexpr (requires { asset.empty(); })
      return !asset.empty();
    else
      return static_cast<bool>(asset);
  }

  void ProcessQueue() final {
    if (_queuedRequests.empty() || !MayStart(ActiveRequestCount())) return;
    const Request request = _activeRequests.emplace_back(_queuedRequests.front());
    _queuedRequests.erase(_queuedRequests.begin());
    const Action<T> success(this, [this, request](const T& asset) {
      request->Asset = asset;
      Resolve(request);
    });
    LoadAsset(request->Id, success, {this, [this, request] { Resolve(request); }});
  }

  void Resolve(const Request& request) {
    if (request->Cancelled) return CleanupCancelledRequest(*request);
    std::erase(_activeRequests, request);
    if (IsAsset(request->Asset) && _cachedAssets.ContainsKey(request->Id))
      UnloadAssetInternal(request->Id);  // It was asked for twice, and will be given back once.
    else if (IsAsset(request->Asset) && MayCache(static_cast<int>(_cachedAssets.size())))
      _cachedAssets[request->Id] = request->Asset;
    request->LoadedCallback(request->Asset);
    ProcessQueue();
  }

  std::vector<Request> _queuedRequests;
  std::vector<Request> _activeRequests;
  Dictionary<std::string, T> _cachedAssets;
};

}  // namespace Tevo::Vaskor
