/*
 * Keeps a route standing ahead of the observer by placing chunks far out and spawning their
 * contents once they come closer. Process clears what was passed and, when more is needed, queues
 * BuildChunks, which yields after each small piece of work. Placed chunks wait in _chunkSpawnQueue
 * until SpawnNearestChunk takes them from its back. Scheduler, sections and chunks draw from the
 * one generator in _context, so the order of their draws is part of what a seed means. At most one
 * chunk job is in flight, and whatever replaces the route or its theme ends that job first.
 */
#include "track/route/RouteGenerationSystem.h"

#include "assets/pooling/PoolManager.h"
#include "assets/pooling/SpawnPool.h"
#include "core/random/MTRandomGen.h"
#include "core/random/TevoRandomContainer.h"
#include "platform/console/Console.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "runner/entities/EntityManager.h"
#include "track/chunks/ChunkBlockRenderer.h"
#include "track/chunks/ChunkBuilder.h"
#include "track/chunks/RunnerCoreThemeAdapter.h"
#include "track/chunks/VaskorChunk.h"
#include "track/route/QuickPlayManager.h"
#include "track/sections/Scheduler.h"
#include "track/themes/ThemeConfig.h"
#include "world/WorldConstants.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {

using namespace RunnerCore::BuildingBlocks;
using Common::WorkerQueue;
namespace PoolManager = Components::Pooling::PoolManager;

namespace {

/// After so many tries in a row without a chunk, the route's data is taken to be broken.
constexpr int MaxFruitlessAttempts = 16;
constexpr int PreloadBudgetMilliseconds = 10;

}  // namespace

void RouteConfig::Describe(TypeBuilder<RouteConfig>& type) {
  type.Base<Asset>();
  type.Field("Scheduler", &RouteConfig::Scheduler);
}

void RouteGenerationSystem::Describe(TypeBuilder<RouteGenerationSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_entityContainer", &RouteGenerationSystem::_entityContainer);
  type.Field("_origin", &RouteGenerationSystem::_origin);
  type.Field("_startPos", &RouteGenerationSystem::_startPos);
  type.Field("_worldResetDistance", &RouteGenerationSystem::_worldResetDistance);
  type.Field("_chunkPreloadAmount", &RouteGenerationSystem::_chunkPreloadAmount);
  type.Field("_pickupRandom", &RouteGenerationSystem::_pickupRandom);
}

void RouteGenerationSystem::Initialize() {
  SystemAsset::Initialize();
  _themeConfig = nullptr;
  // An adapter without a theme stands in until LoadTheme makes the real one, because Preload calls
  // through this pointer without testing it.
  _currentThemeAdapter = std::make_shared<RunnerCoreThemeAdapter>(nullptr);

  _context.ChunkPool = PoolManager::Pools().Create(ChunkPoolName);
  _context.ChunkBuilder = std::make_shared<ChunkBuilder>(_context.ChunkPool);
  _context.EntityManager =
      std::make_shared<RunnerCore::Entities::EntityManager>(PoolManager::Pools().Create("Entities"));
  if (_entityContainer)
    WorkerQueue::Instance()->StartRoutine(_context.EntityManager->PrewarmEntityPool(_entityContainer));
  // Serves only until Prepare, where Reseed gives it a seeded generator.
  _context.Random = Common::TevoRandom();
  _context.BlockPool = PoolManager::Pools().Create("Blocks");

  // Both holders keep themselves across scenes, so they are looked up once here and not again for
  // each route.
  _quickPlayChunk = QuickPlayChunkManager::GetOrCreateInstance();
  _quickPlaySection = QuickPlaySectionConfigManager::GetOrCreateInstance();
}

void RouteGenerationSystem::PrepareTheme(ThemeConfig* themeConfig) {
  if (!themeConfig) return Console::WriteError("FATAL: Theme cannot be null. Aborting level preparation");
  // Must be read before the job is cancelled. It keeps IsWorking true until the next Process can
  // start a job in place of the cancelled one.
  _isChunkJobDue |= IsChunkJobInFlight();
  EndChunkJob();  // The next one is queued behind the theme, so none ever has to wait for it.
  WorkerQueue::Instance()->Enqueue(LoadTheme(themeConfig));
}

Task<> RouteGenerationSystem::LoadTheme(Handle<ThemeConfig> themeConfig) {
  // Asking for the theme that is already loaded skips the swap and only resets the spawn states
  // and render settings.
  if (_themeConfig != themeConfig) {
    // The second test covers a theme that was destroyed meanwhile, as its blocks must still leave
    // the pool.
    if (_themeConfig || _themeConfig.WasDestroyed()) UnloadTheme();
    UpdateTheme(themeConfig);
    _currentThemeAdapter = std::make_shared<RunnerCoreThemeAdapter>(themeConfig->Theme);
    WorkerQueue::Instance()->EndPass();
    co_await Yield();
  }
  _currentThemeAdapter->ResetSpawnStates(_assetSpawnRandom);
  _themeConfig->ApplyRenderSettings();
}

// LoadTheme calls this before it makes the new adapter, so listeners hear of the theme while
// _currentThemeAdapter still belongs to the old one.
void RouteGenerationSystem::UpdateTheme(ThemeConfig* themeConfig) {
  _themeConfig = themeConfig;
  OnThemeUpdate.Raise(_themeConfig);
}

void RouteGenerationSystem::UnloadTheme() {
  _context.BlockPool->WipeSpawnPool();
  _themeConfig = nullptr;
}

// The old route goes first, since a running job uses the section and queue that are replaced here.
// Reseeding has to come before the scheduler and the section make their first draws. routeConfig
// is used untested and must not be null.
void RouteGenerationSystem::Prepare(std::uint32_t seed, RouteConfig* routeConfig) {
  CleanUpRoute();
  _currentStartPos = _startPos;
  _context.RouteConfig = routeConfig;
  Reseed(seed);
  _context.ChunkBuilder->Prepare(_origin);
  _scheduler = _context.RouteConfig->Scheduler;
  _currentSection = {};
  _fruitlessAttempts = 0;
  _observerPosition = 0;

  SectionConfig* const tried = _quickPlaySection->QuickPlayAsset();
  SectionConfig* section = tried;
  if (!tried && _scheduler) {
    _scheduler->OnPrepare(_context.Random);
    section = _scheduler->GetNextSection(0, _context.Random, _currentSectionRequestedZ);
  }
  // The current section stays empty, so Process builds nothing and IsWorking is false at once.
  if (!section) return;

  _currentSection = section->MakeInstance(_context.Random);
  // Keeps IsWorking true while the preload runs, up to the Process call that queues the first
  // chunk job.
  _isChunkJobDue = true;
  // A tried section can follow itself, so two copies of each of its chunks are made, as the first
  // may still lie on the track.
  WorkerQueue::Instance()->Enqueue(tried ? Preload(tried->GetChunkTemplates(), 2)
                                         : Preload(_scheduler->GetAllChunkTemplates(), _chunkPreloadAmount));
}

// Scenery and pickups are drawn in other frames than the chunks, so each has a sequence of its own.
void RouteGenerationSystem::Reseed(std::uint32_t seed) {
  using Common::MTRandomGen;
  _context.Random.SetGenerator(std::make_shared<MTRandomGen>(seed));
  // Flipping every other bit here and all bits below gives three different seeds for any input: 0
  // becomes 0, 0x55555555 and 0xFFFFFFFF.
  _assetSpawnRandom.SetGenerator(std::make_shared<MTRandomGen>(seed ^ 0x55555555u));
  if (_pickupRandom) _pickupRandom->Random()->SetGenerator(std::make_shared<MTRandomGen>(~seed));
}

Task<> RouteGenerationSystem::Preload(std::vector<Handle<Chunk>> chunkTemplates, int amount) {
  // The cool-downs of the last route would keep this one's start bare.
  _currentThemeAdapter->ResetSpawnStates(_assetSpawnRandom);

  // The amount is set, not added, so a template that is listed twice still gets the same number of
  // copies.
  for (const Chunk* chunk : chunkTemplates)
    if (chunk) _context.ChunkPool->GetTemplatePool(chunk->Owner())->preloadAmount = amount;
  _currentThemeAdapter->SetBlockPreloadAmounts(*_context.BlockPool);
  PoolManager::SetBalancingBudgetMS(PreloadBudgetMilliseconds);
  PoolManager::BeginBalancing();
  while (PoolManager::Working()) {
    WorkerQueue::Instance()->EndPass();  // The pools spend a budget of their own.
    co_await Yield();
  }
}

// The job ends before anything is cleared, or it could go on placing chunks into the emptied
// route.
void RouteGenerationSystem::CleanUpRoute() {
  EndChunkJob();
  _isChunkJobDue = false;
  _chunkSpawnQueue.clear();
  _context.ChunkBuilder->CleanAllChunks();
  _context.EntityManager->CleanupAllEntities();
}

// Called in every step, also while a job runs; the job reads the new _observerPosition after its
// next yield.
void RouteGenerationSystem::Process(Vector3 observerPosition) {
  _observerPosition = observerPosition.z;
  _context.ChunkBuilder->CleanupPassedChunks(_observerPosition);
  _context.EntityManager->CleanupEntities(_observerPosition);
  // After a leap ahead, chunks can be back in their pool before they were ever spawned.
  while (!_chunkSpawnQueue.empty() && !_chunkSpawnQueue.back()->Owner()->IsActive()) _chunkSpawnQueue.pop_back();

  // A reset waits for the running job, because a shift between two of its steps would move the
  // track under it. With a distance of 50000 and the observer at 50010, the first step without a
  // job sets the flag and starts no new one, which leaves room for the shift.
  _shouldResetWorld = !IsChunkJobInFlight() && _worldResetDistance < _observerPosition;
  if (!_currentSection.IsValid() || IsChunkJobInFlight() || _shouldResetWorld) return;
  // Cleared even if there turns out to be nothing to build, so that IsWorking cannot stay true for
  // good.
  _isChunkJobDue = false;
  if (ShouldPlaceMoreChunks() || ShouldSpawnMoreChunks()) _spawnJob = WorkerQueue::Instance()->Enqueue(BuildChunks());
}

// The start moves along with the track, so distances from it stay the same: an anchor at 50400
// with the start at 0 becomes 400 with the start at -50000, and both give 50400. The reset flag is
// left for the next Process to work out again.
void RouteGenerationSystem::WorldReposition(float amount) {
  _currentStartPos.z -= amount;
  _observerPosition -= amount;
  _context.ChunkBuilder->WorldReposition(amount);
  _context.EntityManager->WorldReposition(amount);
}

// With no chunk ahead, it falls back to a fixed cell offset from the given position, so the caller
// gets a spot either way.
Vector3 RouteGenerationSystem::FindReviveSpot(Vector3 position) const {
  if (const Chunk* next = _context.ChunkBuilder->FindNextChunk(position)) return next->Owner()->Position();
  Console::WriteWarning("Unable to find revive chunk");
  return position + RunnerCore::WorldConstants::WorldFromCellPosition(0, 5, 10);
}

bool RouteGenerationSystem::IsWorking() const { return _isChunkJobDue || IsChunkJobInFlight(); }

bool RouteGenerationSystem::IsChunkJobInFlight() const {
  return _spawnJob && _spawnJob->State != Common::TaskState::Done;
}

void RouteGenerationSystem::EndChunkJob() {
  if (IsChunkJobInFlight()) WorkerQueue::Instance()->Cancel(_spawnJob);
}

bool RouteGenerationSystem::ShouldPlaceMoreChunks() const {
  // Comes first so that a broken route stops even with a section queued. Once the limit is
  // reached, only Prepare lets placing begin again.
  if (_fruitlessAttempts >= MaxFruitlessAttempts) return false;
  return _context.ChunkBuilder->NextAnchorPosition().z < _observerPosition + DefaultPlaceDistance ||
         (_scheduler && _scheduler->HasQueuedSection());
}

// Looking at the back is enough, as it is the nearest. With the observer at 1000, chunks that
// start before 4000 are spawned, while placing reaches to 7000.
bool RouteGenerationSystem::ShouldSpawnMoreChunks() const {
  return !_chunkSpawnQueue.empty() && _chunkSpawnQueue.back()->StartZ() < _observerPosition + DefaultSpawnDistance;
}

// Lays out all that is due before it spawns anything. Process starts it only with a valid section,
// so the iterator can be used untested.
Task<> RouteGenerationSystem::BuildChunks() {
  while (ShouldPlaceMoreChunks()) {
    if (!_currentSection.Iterator->HasNextChunk()) {
      // Leaving the loop still lets the chunks already placed be spawned below.
      if (!StartNextSection()) break;
      co_await Yield();
    }
    // A new section is not asked again whether it has a chunk. An empty one therefore yields null
    // and counts as a fruitless attempt, which keeps this loop from running on forever.
    if (TryPlaceNextChunk())
      _fruitlessAttempts = 0;
    else
      CountFruitlessAttempt();
    co_await Yield();
  }
  while (ShouldSpawnMoreChunks()) {
    SpawnNearestChunk();
    co_await Yield();
  }
}

// Without a scheduler the tried section simply repeats. On false the used-up section stays
// current, so a later job asks again.
bool RouteGenerationSystem::StartNextSection() {
  const int distance = TruncateToInt(_context.ChunkBuilder->NextAnchorPosition().z - _currentStartPos.z);
  SectionConfig* section = _scheduler ? _scheduler->GetNextSection(distance, _context.Random, _currentSectionRequestedZ)
                                      : _quickPlaySection->QuickPlayAsset();
  if (section) _currentSection = section->MakeInstance(_context.Random);
  return section != nullptr;
}

bool RouteGenerationSystem::TryPlaceNextChunk() {
  SectionConfig& section = *_currentSection.Config;
  Chunk* chunkTemplate = _currentSection.Iterator->GetNextChunkTemplate(_context.Random);
  // The iterator has already moved on, so a section keeps its number of chunks and its random
  // draws even when each chunk is replaced.
  if (Chunk* tried = _quickPlayChunk->QuickPlayAsset()) chunkTemplate = tried;
  if (!chunkTemplate) {
    Console::Write(MessageType::Error, Format("RouteGenerator: Section {0} returned null chunk", section.Name()),
                   &section);
    return false;
  }
  // The static_cast below relies on this check.
  if (!dynamic_cast<const VaskorChunk*>(chunkTemplate)) {
    Console::WriteError("RouteGenerator: Chunk {0} is not a VaskorChunk", chunkTemplate->Name());
    return false;
  }

  ChunkBuilder& builder = *_context.ChunkBuilder;
  // The requested position counts from the route's start and is turned into a world position: 1200
  // with the start at -50000 is inserted at -48800.
  const bool isInserted = _currentSectionRequestedZ > 0;
  auto* chunk = static_cast<VaskorChunk*>(
      isInserted ? builder.BeginChunkInsertPlacement(chunkTemplate, _currentSectionRequestedZ + _currentStartPos.z)
                 : builder.BeginChunkPlacement(chunkTemplate));
  if (!chunk) return false;
  // The section's next chunk goes right behind this one: 1200 and a depth of 300 give 1500. A
  // failed placement returns earlier and leaves the position as it was.
  if (isInserted) _currentSectionRequestedZ += chunk->Depth();

  std::optional<ConstraintPair>& scenery = chunk->ChunkBlockRenderer()->Constraints;
  scenery = section.GetConstraints(_context.Random);
  // A landing may come to lie in the middle of a bridge, and must not leave a hole in it.
  if (!scenery && isInserted && chunk->Previous) scenery = chunk->Previous->ChunkBlockRenderer()->Constraints;
  chunk->Theme = _currentThemeAdapter;
  chunk->Prepare(_context.Random, _themeConfig, &section);
  if (isInserted) chunk->ResolveFinalTrack();
  builder.FinishChunkPlacement();

  // The new chunk goes before the first queued one that it sorts ahead of, or to the end if there
  // is none. Inserted chunks need this search, since they are not the farthest.
  const auto isNearer = [chunk](const Handle<VaskorChunk>& queued) { return chunk->CompareTo(*queued) < 0; };
  _chunkSpawnQueue.emplace(std::find_if(_chunkSpawnQueue.begin(), _chunkSpawnQueue.end(), isNearer), chunk);
  return true;
}

void RouteGenerationSystem::CountFruitlessAttempt() {
  // Testing for equality writes the error once, at the 16th failure in a row.
  if (++_fruitlessAttempts == MaxFruitlessAttempts)
    Console::WriteError("RouteGenerator: No section gives a chunk that can be placed. The route ends here");
}

void RouteGenerationSystem::SpawnNearestChunk() {
  const Handle<VaskorChunk> chunk = _chunkSpawnQueue.back();
  _chunkSpawnQueue.pop_back();
  chunk->Spawn();
  // Rounds down also below zero, which matters because the track can begin before the start
  // position: -180.5 becomes -181.
  const int distance = FloorToInt(chunk->StartZ() - _currentStartPos.z);
  WorkerQueue::Instance()->Enqueue(chunk->ChunkBlockRenderer()->SpawnBlockAssets(
      _currentThemeAdapter, _context.BlockPool, distance, chunk->Random()));
}

}  // namespace Tevo::Vaskor
