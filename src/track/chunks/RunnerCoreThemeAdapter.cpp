/*
 * Flattens a theme's boundary pieces into one list, each with the distance from which it may be
 * drawn again, and picks from it at random. Both GetBoundaryAsset overloads only supply a filter;
 * DrawBoundaryAsset does the choosing and moves the chosen piece's distance on. ResetSpawnStates
 * sets the first distances, so it has to come before the draws of a run.
 */
#include "track/chunks/RunnerCoreThemeAdapter.h"

#include "assets/pooling/SpawnPool.h"
#include "core/random/TevoRandom.h"
#include "world/themes/Theme.h"
#include "world/themes/ThemedAsset.h"

namespace Tevo::RunnerCore::BuildingBlocks {

RunnerCoreThemeAdapter::RunnerCoreThemeAdapter(Theme* theme) : _theme(theme) {
  if (!theme) return;
  for (const auto& [name, entry] : theme->Entries()) {
    // Entries of other asset types take no part in the draws and are reached through
    // RequestAssets.
    auto* type = entry.Type.As<BoundarySlotAssetType>();
    if (!type) continue;
    for (const auto& asset : entry.Templates)
      _boundaryAssets.push_back({type, asset, asset->GetComponent<BoundaryAssetConfig>()});
  }
}

std::span<const Handle<ThemedAsset>> RunnerCoreThemeAdapter::RequestAssets(const ThemedAssetType* type) const {
  const ThemedAssets* assets = _theme ? _theme->RequestAssets(type) : nullptr;
  if (!assets) return {};
  return *assets;
}

// Until this has run, NextSpawn is 0 and even a piece with a late FirstSpawn would be due from
// distance 0.
void RunnerCoreThemeAdapter::ResetSpawnStates(Common::TevoRandom& random) {
  for (BoundaryAssetSpawnState& state : _boundaryAssets)
    if (state.Config) state.NextSpawn = state.Config->FirstSpawn + random.Range(0, state.Config->FirstSpawnJitter);
}

RunnerCoreThemeAdapter::BoundaryAssetResult RunnerCoreThemeAdapter::GetBoundaryAsset(SideType side, int maxDepth,
                                                                                     int currentDistance,
                                                                                     Common::TevoRandom& random) {
  const auto fits = [=](const BoundarySlotAssetType& type) { return type.Side == side && type.CellDepth <= maxDepth; };
  return DrawBoundaryAsset(fits, currentDistance, random);
}

ThemedAsset* RunnerCoreThemeAdapter::GetBoundaryAsset(const BoundarySlotAssetType& type, int currentDistance,
                                                      Common::TevoRandom& random) {
  // Compared by address, so another type with the same side and depth does not fit.
  const auto fits = [&](const BoundarySlotAssetType& candidate) { return &candidate == &type; };
  return DrawBoundaryAsset(fits, currentDistance, random).Template;
}

template <class Fits>
RunnerCoreThemeAdapter::BoundaryAssetResult RunnerCoreThemeAdapter::DrawBoundaryAsset(Fits fits, int currentDistance,
                                                                                      Common::TevoRandom& random) {
  // The cache is a member only to keep its memory between draws. Its pointers lead into
  // _boundaryAssets, which must not grow while they are in use.
  _availableBoundaryAssetCache.clear();
  for (BoundaryAssetSpawnState& state : _boundaryAssets)
    if (fits(*state.Type) && state.IsDueAt(currentDistance)) _availableBoundaryAssetCache.push_back(&state);
  if (_availableBoundaryAssetCache.empty()) return {};

  BoundaryAssetSpawnState& chosen = *random.RandomElement(_availableBoundaryAssetCache);
  // With a cooldown of 40 and a jitter draw of 5, a piece chosen at 100 is due again from 145.
  if (const BoundaryAssetConfig* config = chosen.Config)
    chosen.NextSpawn = currentDistance + config->SpawnCooldown + random.Range(0, config->SpawnCooldownJitter);
  return {chosen.Type, chosen.Template};
}

void RunnerCoreThemeAdapter::SetBlockPreloadAmounts(Components::Pooling::SpawnPool& spawnPool) const {
  if (!_theme) return;
  // Each template gets its type's full amount, not a share of it.
  for (const auto& [name, entry] : _theme->Entries())
    for (const auto& asset : entry.Templates)
      spawnPool.GetTemplatePool(asset->Owner())->preloadAmount = entry.Type->PreloadAmount();
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
