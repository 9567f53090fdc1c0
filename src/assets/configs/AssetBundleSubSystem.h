#pragma once

#include <cmath>

#include "assets/bundles/AssetBundleSystem.h"
#include "assets/configs/AssetBundleRequestedEventData.h"
#include "platform/base/Dictionary.h"
#include "platform/loop/Time.h"

namespace Tevo::Vaskor {

/// Base of the assets that load one kind of configuration from bundles. Every callback may be empty.
class AssetBundleSubSystem : public Asset {
 public:
  enum class RequestState { Pending, Ready, Error };

  /// One load that many callers share. It resolves once.
  template <class T>
  class ConfigRequest {
   public:
    explicit ConfigRequest(std::string id) : Id(std::move(id)) {}

    void Success(const Handle<T>& config) { Resolve(RequestState::Ready, config); }
    void Error() { Resolve(RequestState::Error, nullptr); }

    const std::string Id;
    Handle<T> Config;
    RequestState State = RequestState::Pending;
    /// Milliseconds from its creation to its resolution.
    std::optional<std::int64_t> RequestTime;
    Event<ConfigRequest> OnResolved;

   private:
    void Resolve(RequestState state, const Handle<T>& config) {
      if (State != RequestState::Pending) return;
      State = state;
      Config = config;
      RequestTime = std::llround((Time::RealTime() - _startTime) * 1000);
      OnResolved.Raise(*this);
      OnResolved.RemoveAll();
    }

    double _startTime = Time::RealTime();
  };

  /// The loads in flight, by id.
  template <class T>
  using RequestTable = Dictionary<std::string, std::shared_ptr<ConfigRequest<T>>>;
  template <class T>
  using OnSuccess = std::type_identity_t<Action<Handle<T>>>;

  static void Describe(TypeBuilder<AssetBundleSubSystem>& type);

  /// Fails at once while the asset-bundle system is not initialised. A template without a T succeeds with nothing.
  template <class T>
  static void LoadAsset(const std::string& bundle, const std::string& asset, OnSuccess<T> onSuccess, Action<> onError) {
    AssetBundleSystem* system = InitializedSystem();
    if (!system) return onError();
    system->LoadAssetAsync<T>(bundle, asset, [onSuccess, onError](const AbsRequest& request) {
      if (const auto loaded = request.GetAsset<T>()) return onSuccess(loaded->Asset);
      onError();
    });
  }

  /// Lets the load resolve `request`, which it keeps alive until then.
  template <class T>
  static void LoadAsset(const std::string& bundle, const std::string& asset,
                        std::shared_ptr<ConfigRequest<T>> request) {
    LoadAsset<T>(
        bundle, asset, [request](const Handle<T>& config) { request->Success(config); },
        [request] { request->Error(); });
  }

  /// Answers at once when the request has resolved, else when it does, in the order hooked.
  template <class T>
  static void HookToRequest(ConfigRequest<T>& request, OnSuccess<T> success, Action<> error) {
    const auto answer = [success, error](const ConfigRequest<T>& resolved) {
      if (resolved.State == RequestState::Ready) return success(resolved.Config);
      error();
    };
    if (request.State != RequestState::Pending) return answer(request);
    request.OnResolved.Add(answer);
  }

  /// Takes a request out of its table, but not a later one with the same id.
  template <class T>
  static void Forget(RequestTable<T>& table, const ConfigRequest<T>& request) {
    if (table.ValueOr(request.Id).get() == &request) table.Remove(request.Id);
  }

  static bool WillTriggerDownload(const std::string& bundle);
  /// Never forces its dependencies out. Does nothing while the game shuts down.
  static void UnloadBundle(const std::string& bundle, bool force);

 protected:
  void HandleLoad() override { SetFlags(HideFlags::KeptWhenUnused); }

  /// Tells analytics of a request that has resolved.
  template <class T>
  void Report(AssetBundleRequestedPlacement placement, const std::string& bundleId,
              const ConfigRequest<T>& request) const {
    const int status = request.State == RequestState::Ready ? 1 : 0;
    if (_assetBundleRequestedEvent)
      _assetBundleRequestedEvent->Raise({placement, bundleId, status, request.RequestTime});
  }

 private:
  Handle<EventChannelAssetBundleRequested> _assetBundleRequestedEvent;

  static AssetBundleSystem* InitializedSystem();
};

}  // namespace Tevo::Vaskor
