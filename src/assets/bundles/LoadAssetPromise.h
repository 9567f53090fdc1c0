/*
 * Wraps a bundle load in a promise: it starts the request, waits for it, then resolves with the
 * asset or rejects with one of two errors.
 */
#pragma once

#include "assets/bundles/AssetBundleSystem.h"
#include "core/promises/RunnableDeferred.h"

namespace Tevo::Common {

enum class LoadAssetError { None, UnableToLoadAssetTypeFromBundle, UnableToLoadBundle };

/// Promises the asset that a reference points at, as a T.
template <class T>
class LoadAssetPromise : public RunnableDeferred<Platform::Handle<T>, LoadAssetError> {
 public:
  // Stores the reference as its own Kind behind the base pointer, so nothing of a derived
  // reference is cut off.
  template <class Kind>
  explicit LoadAssetPromise(Kind reference) : Reference(std::make_shared<Kind>(std::move(reference))) {}

  const std::shared_ptr<const Vaskor::AssetBundleReference> Reference;

 protected:
  Task<> Sequence() override {
    const auto request = Vaskor::AssetBundleSystem::Instance()->LoadAssetAsync(*Reference);
    co_await request->WaitForRequest();
    const auto loaded = request->template GetAsset<T>();
    // No value means that the load failed; a value with a null asset means that it succeeded but
    // gave no T.
    if (!loaded) {
      Console::WriteError("Failed to load {0} from bundle {1} with error: {2}", Reference->AssetName,
                          Reference->AssetBundleName, request->Error());
      this->Reject(LoadAssetError::UnableToLoadBundle);
    } else if (loaded->Asset) {
      this->Resolve(loaded->Asset);
    } else {
      this->Reject(LoadAssetError::UnableToLoadAssetTypeFromBundle);
    }
  }
};

}  // namespace Tevo::Common
