#pragma once

#include <vector>

#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "track/fwd.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Owns the chunks that lie on the track, end to end and in track order.
class ChunkBuilder {
 public:
  static constexpr float DefaultCleanupDistance = 300;

  explicit ChunkBuilder(Components::Pooling::SpawnPool* chunkPool);
  virtual ~ChunkBuilder() = default;

  /// How far behind the observer a chunk must end before it goes.
  float CleanupDistance = DefaultCleanupDistance;

  void Prepare(Vector3 startPosition) { _nextAnchorPosition = startPosition; }

  /// Appends a chunk. A template without length would never move the anchor: it is an error and gives null.
  virtual Chunk* BeginChunkPlacement(Chunk* chunkTemplate);
  /// The same, but behind the first chunk of the earliest section that starts around or after that world z.
  /// In an interruptible section any chunk will do. Everything that follows moves on.
  virtual Chunk* BeginChunkInsertPlacement(Chunk* chunkTemplate, float preferredPosition);
  /// Moves the anchor on. It comes after the chunk is prepared, since mirroring may move its exit.
  void FinishChunkPlacement();

  void CleanupPassedChunks(float observerPosition);
  void CleanAllChunks();
  /// Shifts the whole track back without the runner touching anything on the way.
  void WorldReposition(float amount);

  const std::vector<Handle<Chunk>>& Chunks() const { return _chunks; }
  Chunk* LastChunk() const { return _chunks.empty() ? nullptr : _chunks.back().Get(); }
  Vector3 NextAnchorPosition() const { return _nextAnchorPosition; }

  // All three are strict, so a position on a joint lies in no chunk.
  Chunk* FindCurrentChunk(Vector3 position) const;
  Chunk* FindNextChunk(Vector3 position) const;
  Chunk* FindPreviousChunk(Vector3 position) const;

  void PrintSpawnedChunks() const;
  void PrintSpawnedSections() const;

 private:
  Chunk* Insert(Chunk* chunkTemplate, std::size_t index, Vector3 position);
  std::size_t FindInsertIndex(float preferredPosition) const;
  void RemoveFirstChunk();
  void ToggleColliders();

  Vector3 _nextAnchorPosition;
  Handle<Components::Pooling::SpawnPool> _chunkPool;
  std::vector<Handle<Chunk>> _chunks;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
