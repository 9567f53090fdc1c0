#pragma once

#include "core/systems/SystemAsset.h"
#include "core/time/WorkerQueue.h"
#include "platform/events/Event.h"
#include "track/route/RouteContext.h"
#include "track/sections/SectionConfig.h"

namespace Tevo::Vaskor {

/// Builds the track ahead of the runner and clears it behind him, in jobs on the worker queue.
///
/// Initialize once. Then PrepareTheme whenever the city changes, Prepare for every run, and Process in every fixed
/// step; when that sets ShouldResetWorld, shift the runner, this and all else back by WorldResetDistance.
class RouteGenerationSystem : public Common::SystemAsset {
 public:
  static constexpr const char* ChunkPoolName = "Chunks";
  /// How far ahead chunks are laid out, and how far ahead they get their models and pickups.
  static constexpr float DefaultPlaceDistance = 6000;
  static constexpr float DefaultSpawnDistance = 3000;

  static void Describe(TypeBuilder<RouteGenerationSystem>& type);

  Event<Handle<ThemeConfig>> OnThemeUpdate;

  void Initialize() override;

  void PrepareTheme(ThemeConfig* themeConfig);
  virtual void UpdateTheme(ThemeConfig* themeConfig);
  void UnloadTheme();

  /// Clears the old route and begins a new one. The same seed gives the same track.
  void Prepare(std::uint32_t seed, RouteConfig* routeConfig);
  void Process(Vector3 observerPosition);
  void WorldReposition(float amount);
  void CleanUpRoute();

  /// The start of the next chunk.
  Vector3 FindReviveSpot(Vector3 position) const;

  /// True while a chunk job is due or running; after Prepare, until the first track stands.
  bool IsWorking() const;
  bool ShouldPlaceMoreChunks() const;
  bool ShouldSpawnMoreChunks() const;
  bool DidSpawnAllChunks() const { return !_currentSection.IsValid() || !_currentSection.Iterator->HasNextChunk(); }
  bool ShouldResetWorld() const { return _shouldResetWorld; }
  void SetShouldResetWorld(bool shouldReset) { _shouldResetWorld = shouldReset; }

  Vector3 Origin() const { return _origin; }
  float WorldResetDistance() const { return _worldResetDistance; }
  /// Where this route began; it moves back with every world reset.
  Vector3 StartPos() const { return _currentStartPos; }
  void SetStartPos(Vector3 position) { _currentStartPos = position; }
  RouteContext& Context() { return _context; }

 private:
  void Reseed(std::uint32_t seed);
  bool IsChunkJobInFlight() const;
  void EndChunkJob();

  Task<> LoadTheme(Handle<ThemeConfig> themeConfig);
  Task<> Preload(std::vector<Handle<Chunk>> chunkTemplates, int amount);
  Task<> BuildChunks();
  bool StartNextSection();
  bool TryPlaceNextChunk();
  void CountFruitlessAttempt();
  void SpawnNearestChunk();

  Handle<RunnerCore::Entities::EntityContainer> _entityContainer;
  Vector3 _origin{0, 0, -180};
  Vector3 _startPos;
  float _worldResetDistance = 50000;
  /// Copies to make of each of the scheduler's chunks. A section may come again while its last use still lies there.
  int _chunkPreloadAmount = 1;
  /// The generator that the spawn controller draws from; when it is set here, pickups follow the seed too.
  Handle<Common::TevoRandomContainer> _pickupRandom;

  RouteContext _context;
  Handle<Scheduler> _scheduler;
  RunnerCore::BuildingBlocks::SectionInstance _currentSection;
  /// Where the section's next chunk is inserted, from the route's start; 0 appends it.
  float _currentSectionRequestedZ = 0;
  /// Placed but not spawned, nearest last.
  std::vector<Handle<VaskorChunk>> _chunkSpawnQueue;
  std::shared_ptr<Common::WorkerQueue::Task> _spawnJob;
  /// The next step starts a chunk job if there is anything to do.
  bool _isChunkJobDue = false;
  int _fruitlessAttempts = 0;
  Handle<RunnerCore::BuildingBlocks::QuickPlayChunkManager> _quickPlayChunk;
  Handle<RunnerCore::BuildingBlocks::QuickPlaySectionConfigManager> _quickPlaySection;

  std::shared_ptr<RunnerCore::BuildingBlocks::RunnerCoreThemeAdapter> _currentThemeAdapter;
  Handle<ThemeConfig> _themeConfig;
  Common::TevoRandom _assetSpawnRandom;

  float _observerPosition = 0;
  Vector3 _currentStartPos;
  bool _shouldResetWorld = false;
};

}  // namespace Tevo::Vaskor
