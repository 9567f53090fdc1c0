/*
 * Declares asset and pooling classes by name, so that headers which only point or refer to them
 * need not include their definitions.
 */
#pragma once

#include "platform/fwd.h"

namespace Tevo::Components::Pooling {
class SpawnPool;
}

namespace Tevo::Vaskor {
class AbsRequest;
class AbsWorker;
class AssetBundleLoaderAsync;
class AssetBundleSystem;
class AssetLoaderAsync;
class BundledSpriteAtlasesHelper;
class CharacterIdlesLoadingQueue;
class CharacterSelectionSystem;
class CharacterThumbnailLoadingQueue;
class CityIconAssetSystem;
class EventChannelAssetBundleRequested;
class LoaderRunner;
}  // namespace Tevo::Vaskor
