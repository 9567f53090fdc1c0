/*
 * Decides when a loading queue sweeps unused assets, and holds back new requests meanwhile.
 * Unloads are counted; past the set rate, a routine on the owner blocks the queue, sweeps, waits a
 * frame and then lets requests start again. `Initialize` must come first, for without an owner no
 * sweep starts.
 */
#include "assets/queues/AssetLoadingQueue.h"

#include "device/rating/DeviceRatingSystem.h"
#include "platform/base/ScopeExit.h"
#include "platform/content/Resources.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void AssetLoadingQueueBase::Describe(TypeBuilder<AssetLoadingQueueBase>& type) {
  type.Base<Asset>();
  type.Field("_maxSimultaneousRequests", &AssetLoadingQueueBase::_maxSimultaneousRequests);
  type.Field("_maxCacheSize", &AssetLoadingQueueBase::_maxCacheSize);
  type.Field("_autoUnloadRate", &AssetLoadingQueueBase::_autoUnloadRate);
  type.Field("_unloadingDeviceLevel", &AssetLoadingQueueBase::_unloadingDeviceLevel);
  type.Field("_ratingSystem", &AssetLoadingQueueBase::_ratingSystem);
}

void AssetLoadingQueueBase::Initialize(Component* owner) {
  _ownerBehaviour = owner;
  if (_ratingSystem && _unloadingDeviceLevel >= _ratingSystem->DeviceLevel()) _shouldAutoUnload = true;
}

void AssetLoadingQueueBase::CountUnload() {
  ++_unloadedCount;
  CheckAutoUnload();
}

void AssetLoadingQueueBase::CheckAutoUnload() {
  // At a rate of 5, the sixth unload is the first to pass.
  if (_isUnloading || !_shouldAutoUnload || _unloadedCount <= _autoUnloadRate) return;
  // The count is kept here, so a later unload tries again.
  if (!_ownerBehaviour || !_ownerBehaviour->Owner()->IsActive()) return;
  _unloadedCount = 0;
  _ownerBehaviour->StartRoutine(Sweep());
}

Task<> AssetLoadingQueueBase::Sweep() {
  const Handle<AssetLoadingQueueBase> self = this;
  {
    // The routine ends when its screen is hidden; the queue must not stay blocked then.
    const ScopeExit unblock([self] {
      if (self) self->_isUnloading = false;
    });
    _isUnloading = true;
    Resources::UnloadUnusedAssets();
    co_await NextFrame();
  }
  if (!self) co_return;
  CheckAutoUnload();
  // Requests made during the sweep were only queued; this starts the next one.
  ProcessQueue();
}

}  // namespace Tevo::Vaskor
