/*
 * Dresses a chunk in small steps spread over time: models for its blocks, scenery along its sides,
 * then models for placers, including those that arrive inside the scenery. SpawnBlockAssets
 * returns the job, Dressing holds its working state, and every model goes through SpawnAsset,
 * which records it for CleanupBlockAssets. A cleanup counter ties a job to one use of the chunk,
 * so a job left over from an earlier use stops by itself.
 */
#include "track/chunks/ChunkBlockRenderer.h"

#include <functional>

#include "assets/pooling/SpawnPool.h"
#include "platform/console/Console.h"
#include "platform/maths/Random.h"
#include "track/chunks/Chunk.h"
#include "track/chunks/ChunkAssetPlacer.h"
#include "track/chunks/RunnerCoreThemeAdapter.h"
#include "track/randomizers/ChunkRandomizer.h"
#include "world/WorldConstants.h"
#include "world/blocks/Block.h"
#include "world/themes/ThemedAsset.h"

namespace Tevo::RunnerCore::BuildingBlocks {
namespace {

/// Passes on the steps of a job, and drops it as soon as it is no longer wanted.
Task<> RunWhile(std::function<bool()> isWanted, Task<> job) {
  SteppedRoutine routine(std::move(job));
  // The check comes before the step, so a job that has lost its chunk between two yields does no
  // more work on it.
  while (isWanted() && routine.Step()) {
    co_await Yield();
  }
}

}  // namespace

/// The work on one use of the chunk.
class ChunkBlockRenderer::Dressing {
 public:
  Dressing(ChunkBlockRenderer* renderer, std::shared_ptr<RunnerCoreThemeAdapter> theme, int distance,
           Common::TevoRandom random)
      : _renderer(renderer),
        _chunk(renderer->_chunk),
        _theme(std::move(theme)),
        _distance(distance),
        _random(std::move(random)) {}

  /// One step for each block and piece of scenery, one for the chunk's placers and one for those inside the scenery.
  static Task<> Run(Dressing work) {
    // The work is passed by value and so lives in the coroutine's own frame. A reference would
    // dangle after the first yield, since the caller's temporary is gone by then.
    for (const auto& block : work._chunk->Blocks()) {
      work.PlaceModel(*block);
      co_await Yield();
    }

    if (const ChunkInfo& info = work._chunk->Info(); info.SpawnBoundaryAssets) {
      for (const BoundarySlotStreak& streak : info.BoundaryStreaks) {
        // PlaceScenery advances `covered`, and its result ends the loop, so a streak that cannot
        // be filled is given up without holding back the next one.
        for (int covered = 0; work.PlaceScenery(streak, covered);) {
          co_await Yield();
        }
      }
    }

    for (const auto& placer : work._chunk->AssetPlacers()) work.Fill(*placer);
    co_await Yield();
    // Has to follow the scenery, because PlaceScenery gathers the placers that this goes through.
    work.FillNestedPlacers();
    co_await Yield();
    // Reached only when the job was not dropped on the way, so listeners can take the chunk as
    // fully dressed.
    work._chunk->OnGraphicsSpawned.Raise(work._chunk);
  }

 private:
  void PlaceModel(const Block& block) {
    if (!block.UseBlockModel() || !block.Owner()->IsActive()) return;
    const auto models = _theme->RequestAssets(block.AssetType());
    // No models for a type is no error here. Returning also keeps the modulo below from dividing
    // by zero.
    if (models.empty()) return;
    const int count = static_cast<int>(models.size());
    // With three models, variant 4 wraps round to index 1, unlike a placer's variant, which would
    // be drawn anew. A negative one draws from the shared source and leaves `_random` untouched.
    const int index = block.VisualVariant() >= 0 ? block.VisualVariant() % count : Random::Range(0, count);
    _renderer->SpawnAsset(models[index], {}, block.Owner());
  }

  /// Places the streak's next piece and adds its cells to `covered`; false when the streak is full or cannot be filled.
  bool PlaceScenery(const BoundarySlotStreak& streak, int& covered) {
    // Counted in cells. If a border slot were 5 cells deep, a streak of 2 would have 10 to fill:
    // pieces of 6 and 4 start at 0 and 6, and the third call finds 0 left. A constrained type is
    // not measured against the rest, so the value can also fall below 0.
    const int remaining = streak.Length * WorldConstants::ChunkBorderCellDepth - covered;
    if (remaining <= 0) return false;
    const Vector3i cell = streak.StartOffset + Vector3i(0, 0, covered);

    const auto [type, scenery] = ChooseScenery(streak, remaining, cell.z);
    if (!type) {
      const char* side = streak.Side == SideType::Left ? "Left" : "Right";
      Console::WriteError("Couldn't find a Boundary asset for side {0} and length {1}", side, remaining);
      return false;
    }
    // Such a type would leave `covered` as it was, and the loop in Run would never end.
    if (type->CellDepth <= 0) {
      Console::WriteError("The boundary type '{0}' has no depth", type->Name());
      return false;
    }
    // Counted before spawning, so a piece that the pool refuses leaves a gap and the streak still
    // moves on.
    covered += type->CellDepth;

    const Vector3 position = WorldConstants::WorldFromCellPositionCentered(cell.x, cell.y, cell.z);
    if (const Handle placed = scenery ? _renderer->SpawnAsset(scenery, position, _chunk->Owner()) : nullptr) {
      _renderer->BoundarySpawned.Raise(type, position);
      Randomize(*placed->Owner(), nullptr);
      placed->Owner()->CollectComponentsInChildren(_nestedPlacers);
    }
    return true;
  }

  RunnerCoreThemeAdapter::BoundaryAssetResult ChooseScenery(const BoundarySlotStreak& streak, int maxDepth, int cellZ) {
    BoundarySlotAssetType* type = _renderer->ConstraintOf(streak);
    // The theme is asked for the piece's own distance along the route, not the chunk's: a chunk at
    // 200 asks for 206 at its cell 6.
    if (!type) return _theme->GetBoundaryAsset(streak.Side, maxDepth, _distance + cellZ, _random);
    return {type, _theme->GetBoundaryAsset(*type, _distance + cellZ, _random)};
  }

  void Fill(const ChunkAssetPlacer& placer) {
    const auto assets = _theme->RequestAssets(placer.AssetType());
    if (ThemedAsset* model = ThemedAssetExtensions::Variant(assets, placer.VisualVariant(), &_random))
      _renderer->SpawnAsset(model, {}, placer.Owner());
  }

  /// Breadth first. A placer below another is found twice, but filled once.
  void FillNestedPlacers() {
    std::vector<Handle<ChunkAssetPlacer>> found;
    // The list grows while it is walked, so the loop goes by index and takes a copy of the handle;
    // push_back may move the elements.
    for (std::size_t i = 0; i < _nestedPlacers.size(); ++i) {
      const Handle placer = _nestedPlacers[i];
      Fill(*placer);
      // The placer's own object is left out because the pass over the piece that contains it has
      // already covered it.
      Randomize(*placer->Owner(), placer->Owner());

      found.clear();
      placer->Owner()->CollectComponentsInChildren(found);
      for (const auto& nested : found)
        if (std::count(_nestedPlacers.begin(), _nestedPlacers.end(), nested) == 0) _nestedPlacers.push_back(nested);
    }
  }

  void Randomize(const SceneObject& top, const SceneObject* leftOut) {
    for (const auto& randomizer : top.GetComponentsInChildren<ChunkRandomizer>()) {
      if (randomizer->Owner() == leftOut) continue;
      // These models came after the chunk woke, so Chunk::HandleWake has not initialized their
      // randomizers.
      randomizer->Initialize();
      randomizer->ApplyRandomizer(_random);
    }
  }

  Handle<ChunkBlockRenderer> _renderer;
  Handle<Chunk> _chunk;
  std::shared_ptr<RunnerCoreThemeAdapter> _theme;
  int _distance;
  Common::TevoRandom _random;
  std::vector<Handle<ChunkAssetPlacer>> _nestedPlacers;
};

void ChunkBlockRenderer::Initialize(Chunk* chunk) {
  _chunk = chunk;
  chunk->OnDespawned.Add(this, &ChunkBlockRenderer::CleanupBlockAssets);
}

Task<> ChunkBlockRenderer::SpawnBlockAssets(std::shared_ptr<RunnerCoreThemeAdapter> theme,
                                            Components::Pooling::SpawnPool* pool, int currentSpawn,
                                            Common::TevoRandom random) {
  _blockPool = pool;
  // The count is taken now, not at the first step, so a chunk despawned before its job begins is
  // not dressed at all. A job started at count 4 stops once a cleanup makes it 5. The handle
  // covers a renderer that has itself been destroyed.
  const auto isSameUse = [self = Handle(this), use = _cleanupCount] { return self && self->_cleanupCount == use; };
  return RunWhile(isSameUse, Dressing::Run(Dressing(this, std::move(theme), currentSpawn, std::move(random))));
}

ThemedAsset* ChunkBlockRenderer::SpawnAsset(ThemedAsset* assetTemplate, Vector3 localPosition, SceneObject* parent) {
  ThemedAsset* asset = _blockPool->Spawn(assetTemplate, parent);
  // Nothing is recorded for a refused spawn, and callers have to cope with the null.
  if (!asset) return nullptr;
  asset->PlaceAssetAtParent(parent, localPosition);
  _spawnedAssets.emplace_back(asset);
  return asset;
}

void ChunkBlockRenderer::CleanupBlockAssets() {
  // Ends the running job for this use, which would otherwise go on adding models to a chunk that
  // is back in the pool.
  ++_cleanupCount;
  for (std::size_t i = 0; i < _spawnedAssets.size(); ++i) {
    // A change of theme destroys the models where they stand.
    if (const Handle asset = _spawnedAssets[i]) {
      // Listeners hear of it before the pool takes the model back.
      asset->OnAssetDespawned.Raise();
      _blockPool->Despawn(asset->Owner());
    }
  }
  _spawnedAssets.clear();
}

BoundarySlotAssetType* ChunkBlockRenderer::ConstraintOf(const BoundarySlotStreak& streak) const {
  if (streak.Constraint) return streak.Constraint;
  return Constraints ? Constraints->GetConstraint(streak.Side) : nullptr;
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
