/*
 * Turns the ids of two loading queues into requests to HoverboardSystem. The menu queue spreads
 * one board over a request for each variation and gathers the answers into a single result, while
 * the thumbnail queue asks for one variation. Unloading drops what loading asked for, under the
 * same ids and mode.
 */
#include "run/boards/HoverboardLoadingQueues.h"

#include "meta/CompoundIds.h"
#include "meta/GameDataManager.h"
#include "meta/data/BoardData.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardSystem.h"

namespace Tevo::Vaskor {

namespace {

// Shared by the callbacks of one load and kept alive by them. The count includes failed
// variations.
struct HoverboardMenuRequest {
  HoverboardMenuVariations Variations;
  std::size_t LoadedVariations = 0;
};

}  // namespace

void HoverboardMenuLoadingQueue::Describe(TypeBuilder<HoverboardMenuLoadingQueue>& type) {
  type.Base<AssetLoadingQueueBase>();
  type.Field("_hoverboardSystem", &HoverboardMenuLoadingQueue::_hoverboardSystem);
}

void HoverboardMenuLoadingQueue::LoadAsset(const std::string& id, Action<HoverboardMenuVariations> success,
                                           Action<> error) {
  const auto board = Meta::GameDataManager::Instance().Boards()->GetBoardByBundle(id);
  // An unknown board is the one case that reports an error; a variation that fails does not.
  if (!board) return error();
  const std::vector<std::string> variationIds = board->GetAllVariationIDs();
  const auto request = std::make_shared<HoverboardMenuRequest>();
  // Sized before the first request, since each answer writes to its own slot and the count is
  // compared with the full size. With three variations the third answer calls success, in whatever
  // order they arrive.
  request->Variations.resize(variationIds.size());

  for (std::size_t index = 0; index < variationIds.size(); ++index) {
    const auto store = [request, board, index, success](const Handle<IHoverboardMenuVariationConfig>& variation) {
      if (!variation)
        Console::WriteError("HoverboardMenuLoadingQueue: Failed to load menu variation {0} for board {1}.", index,
                            board->ID);
      request->Variations[index] = variation;
      if (++request->LoadedVariations == request->Variations.size()) success(request->Variations);
    };
    // A failure goes through the same callback as null, so it still counts. If the second of two
    // fails, success gets the first config and an empty handle.
    _hoverboardSystem->RequestBoardVariation<IHoverboardMenuVariationConfig>(
        id, variationIds[index], BoardVisualMode::Menu, store, [store] { store(nullptr); });
  }
}

void HoverboardMenuLoadingQueue::UnloadAssetInternal(const std::string& id) {
  if (const auto board = Meta::GameDataManager::Instance().Boards()->GetBoardByBundle(id))
    for (const std::string& variation : board->GetAllVariationIDs())
      _hoverboardSystem->DropVariation(id, variation, BoardVisualMode::Menu);
}

void HoverboardThumbnailLoadingQueue::Describe(TypeBuilder<HoverboardThumbnailLoadingQueue>& type) {
  type.Base<AssetLoadingQueueBase>();
  type.Field("_hoverboardSystem", &HoverboardThumbnailLoadingQueue::_hoverboardSystem);
}

void HoverboardThumbnailLoadingQueue::LoadAsset(const std::string& id,
                                                Action<Handle<IHoverboardThumbnailVariationConfig>> success,
                                                Action<> error) {
  // For "kipper.jumper" the board is "kipper" and the upgrade "jumper".
  const auto parts = BoardUpgradeIdentifier::FromID(id);
  _hoverboardSystem->RequestBoardVariation<IHoverboardThumbnailVariationConfig>(
      parts.Board.value_or(""), parts.Upgrade.value_or(""), BoardVisualMode::Thumbnail, success, error);
}

void HoverboardThumbnailLoadingQueue::UnloadAssetInternal(const std::string& id) {
  const auto parts = BoardUpgradeIdentifier::FromID(id);
  _hoverboardSystem->DropVariation(parts.Board.value_or(""), parts.Upgrade.value_or(""), BoardVisualMode::Thumbnail);
}

// Also cleans up the system behind the queue, after the queue itself. The menu queue has no such
// override.
void HoverboardThumbnailLoadingQueue::Cleanup() {
  AssetLoadingQueue::Cleanup();
  _hoverboardSystem->Cleanup();
}

}  // namespace Tevo::Vaskor
