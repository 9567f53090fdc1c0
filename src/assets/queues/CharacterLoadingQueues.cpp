/*
 * Supplies the load and unload steps of two character queues, both of which go through
 * CharacterSelectionSystem. The idle queue turns one bundle id into a chain of outfit requests,
 * each sent after the answer to the one before, and reports the whole list at the end. The
 * thumbnail queue makes a single request for each id.
 */
#include "assets/queues/CharacterLoadingQueues.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "meta/GameDataManager.h"
#include "meta/data/CharacterData.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

std::shared_ptr<Meta::Data::CharacterData> CharacterOfBundle(const std::string& bundleId) {
  return Meta::GameDataManager::Instance().Characters()->GetCharacterByBundle(bundleId);
}

}  // namespace

struct CharacterIdlesLoadingQueue::CharacterIdlesRequest {
  // The number of answers is also the index of the next outfit: after two answers it is
  // `Outfits[2]`. Not to be called once `IsDone` holds.
  const std::string& NextOutfitID() const { return Data->Outfits[Outfits.size()]->ID; }
  bool IsDone() const { return Outfits.size() == Data->Outfits.size(); }

  std::shared_ptr<Meta::Data::CharacterData> Data;
  Action<CharacterIdles> SuccessCallback;
  /// The answers so far.
  CharacterIdles Outfits;
};

void CharacterIdlesLoadingQueue::Describe(TypeBuilder<CharacterIdlesLoadingQueue>& type) {
  type.Base<AssetLoadingQueueBase>();
  type.Field("_charactersSystem", &CharacterIdlesLoadingQueue::_charactersSystem);
}

void CharacterIdlesLoadingQueue::LoadAsset(const std::string& bundleId, Action<CharacterIdles> success,
                                           Action<> error) {
  const auto character = CharacterOfBundle(bundleId);
  // The base queue answers its caller with an empty list then.
  if (!character) return error();
  RequestNextOutfit(std::make_shared<CharacterIdlesRequest>(CharacterIdlesRequest{character, std::move(success)}));
}

void CharacterIdlesLoadingQueue::RequestNextOutfit(const std::shared_ptr<CharacterIdlesRequest>& request) {
  // A character without outfits ends here at once with an empty list, which the base queue does
  // not cache.
  if (request->IsDone()) return request->SuccessCallback(request->Outfits);
  const auto keep = [this, request](const Handle<ICharacterOutfitIdleConfig>& config) {
    // Logged before the push, after which `NextOutfitID` would name the following outfit or run
    // past the end.
    if (!config)
      Console::Write(MessageType::Error,
                     Format("CharacterIdlesLoadingQueue: Failed to load outfit idle {0} for character {1}.",
                            request->NextOutfitID(), request->Data->ID),
                     this);
    // A failed outfit is stored as null, so that the list keeps the positions of `Data->Outfits`.
    request->Outfits.push_back(config);
    RequestNextOutfit(request);
  };
  _charactersSystem->RequestCharacterOutfit<ICharacterOutfitIdleConfig>(
      request->Data->BundleID, request->NextOutfitID(), OutfitVisualMode::Idle, {this, keep},
      {this, [keep] { keep(nullptr); }});
}

// The outfits are given back one by one, for the grid may still show a thumbnail from the same bundle.
void CharacterIdlesLoadingQueue::UnloadAssetInternal(const std::string& bundleId) {
  if (const auto character = CharacterOfBundle(bundleId))
    for (const auto& outfit : character->Outfits)
      _charactersSystem->DropOutfit(bundleId, outfit->ID, OutfitVisualMode::Idle);
}

void CharacterThumbnailLoadingQueue::Describe(TypeBuilder<CharacterThumbnailLoadingQueue>& type) {
  type.Base<AssetLoadingQueueBase>();
  type.Field("_charactersSystem", &CharacterThumbnailLoadingQueue::_charactersSystem);
}

void CharacterThumbnailLoadingQueue::Cleanup() {
  // The base drops its cache without unloading item by item; the system's own cleanup follows.
  AssetLoadingQueue::Cleanup();
  _charactersSystem->Cleanup();
}

void CharacterThumbnailLoadingQueue::LoadAsset(const std::string& id, Action<Handle<ICharacterOutfitConfig>> success,
                                               Action<> error) {
  const auto [bundleId, outfitId] = CharacterOutfitIdentifier::FromID(id);
  _charactersSystem->RequestCharacterOutfit<ICharacterOutfitConfig>(bundleId.value_or(""), outfitId.value_or(""),
                                                                    OutfitVisualMode::Thumbnail, success, error);
}

void CharacterThumbnailLoadingQueue::UnloadAssetInternal(const std::string& id) {
  // Split as in `LoadAsset`, so that the drop names the outfit that was requested.
  const auto [bundleId, outfitId] = CharacterOutfitIdentifier::FromID(id);
  _charactersSystem->DropOutfit(bundleId.value_or(""), outfitId.value_or(""), OutfitVisualMode::Thumbnail);
}

}  // namespace Tevo::Vaskor
