/*
 * Runs the randomizers below a themed asset each time the asset is spawned, and holds the helper
 * that shows one child. The controller calls Initialize once, on waking, but ApplyRandomizer at
 * each spawn, so a randomizer must clear its last choice there itself.
 */
#include "track/randomizers/ChunkRandomizer.h"

#include "core/random/EngineRandomGen.h"
#include "core/random/TevoRandom.h"
#include "platform/types/TypeBuilder.h"
#include "world/themes/ThemedAsset.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void ChunkRandomizer::Describe(TypeBuilder<ChunkRandomizer>& type) { type.Base<Component>(); }

void ThemedAssetRandomizerController::HandleWake() {
  // Switched-off objects are included, since a randomizer may sit on the very object that it is to
  // show.
  Owner()->CollectComponentsInChildren(_randomizers, Inactive::Include);
  const Handle asset = GetComponent<ThemedAsset>();
  asset->OnAssetSpawned.Add(this, &ThemedAssetRandomizerController::HandleAssetSpawned);
  for (const auto& randomizer : _randomizers) randomizer->Initialize();
}

void ThemedAssetRandomizerController::HandleAssetSpawned() {
  for (const auto& randomizer : _randomizers) randomizer->ApplyRandomizer(*Common::EngineRandomGen::DefaultRandom());
}

void ShowOnlyChild(const SceneObject& parent, int index) {
  // An index outside the children, such as NoChild, hides them all.
  for (int i = 0; i < parent.ChildCount(); ++i) parent.Child(i)->SetActive(i == index);
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
