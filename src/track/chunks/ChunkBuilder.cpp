/*
 * Keeps the spawned chunks as one unbroken row along z, ordered from the rearmost to the foremost
 * and linked through Previous and Next. New chunks are appended at a stored anchor or inserted
 * further back, which pushes the later ones on; passed chunks leave from the front of the list.
 * Each placement has two halves: a Begin call puts the chunk down, and FinishChunkPlacement then
 * moves the anchor to the end of the row.
 */
#include "track/chunks/ChunkBuilder.h"

#include "assets/pooling/SpawnPool.h"
#include "platform/console/Console.h"
#include "platform/physics/Collider.h"
#include "platform/physics/Queries.h"
#include "track/chunks/VaskorChunk.h"
#include "track/sections/SectionConfig.h"

namespace Tevo::RunnerCore::BuildingBlocks {
namespace {

const SectionConfig* SectionOf(const Handle<Chunk>& chunk) {
  // Null both for a chunk of another class and for one without a section, so callers treat the two
  // alike.
  const auto* gameChunk = chunk.As<Vaskor::VaskorChunk>();
  return gameChunk ? gameChunk->OwningSection() : nullptr;
}

std::string NameOf(const SectionConfig* section) { return section ? section->Name() : ""; }

}  // namespace

ChunkBuilder::ChunkBuilder(Components::Pooling::SpawnPool* chunkPool) : _chunkPool(chunkPool) {
  _chunkPool->dontReparent = true;
}

Chunk* ChunkBuilder::BeginChunkPlacement(Chunk* chunkTemplate) {
  // The anchor stays where it is until FinishChunkPlacement. A second call before that would put
  // its chunk in the same place.
  return Insert(chunkTemplate, _chunks.size(), _nextAnchorPosition);
}

Chunk* ChunkBuilder::BeginChunkInsertPlacement(Chunk* chunkTemplate, float preferredPosition) {
  const std::size_t index = FindInsertIndex(preferredPosition);
  if (index == _chunks.size()) return BeginChunkPlacement(chunkTemplate);

  // The index is at least 1 here: FindInsertIndex gives 0 only for an empty row, and that case was
  // appended above.
  Chunk* chunk = Insert(chunkTemplate, index, _chunks[index - 1]->ExitAnchorWorldPosition());
  // With chunks at 0, 10 and 20, a new one of length 5 behind the first lands at 10 and moves the
  // others to 15 and 25.
  for (std::size_t i = index + 1; i < _chunks.size(); ++i)
    _chunks[i]->Owner()->SetPosition(_chunks[i - 1]->ExitAnchorWorldPosition());
  return chunk;
}

std::size_t ChunkBuilder::FindInsertIndex(float preferredPosition) const {
  // Starts as the end of the row, which stands when no place is found and makes the caller append.
  // The walk goes backwards and a later hit replaces an earlier one, so the place nearest to the
  // preferred position wins.
  std::size_t index = _chunks.size();
  for (std::size_t i = _chunks.size(); i-- > 0 && _chunks[i]->ExitAnchorWorldPosition().z >= preferredPosition;) {
    const SectionConfig* section = SectionOf(_chunks[i]);
    if (i == 0 || section != SectionOf(_chunks[i - 1]) || (section && section->IsInterruptible)) index = i + 1;
  }
  return index;
}

Chunk* ChunkBuilder::Insert(Chunk* chunkTemplate, std::size_t index, Vector3 position) {
  // Checked on the template, before anything is taken from the pool. A chunk without length would
  // not move the row forward.
  if (chunkTemplate->Depth() <= 0) {
    Console::WriteError("Chunk {0} has no length and cannot be placed", chunkTemplate->Name());
    return nullptr;
  }
  Chunk* chunk = _chunkPool->Spawn(chunkTemplate, position, Quaternion(), nullptr);
  if (!chunk) return nullptr;
  chunk->Owner()->SetParent(nullptr);
  chunk->Owner()->SetPosition(position);

  // The neighbours are read before the list changes, while `_chunks[index]` is still the chunk
  // that will follow.
  chunk->Previous = index > 0 ? _chunks[index - 1] : nullptr;
  chunk->Next = index < _chunks.size() ? _chunks[index] : nullptr;
  if (chunk->Previous) chunk->Previous->Next = chunk;
  if (chunk->Next) chunk->Next->Previous = chunk;
  _chunks.emplace(_chunks.begin() + index, chunk);
  return chunk;
}

void ChunkBuilder::FinishChunkPlacement() {
  // The exit is read afresh, so a mirror since the Begin call counts, as does the shift after an
  // insertion. With an empty row the anchor keeps its place.
  if (const Chunk* last = LastChunk()) _nextAnchorPosition = last->ExitAnchorWorldPosition();
}

void ChunkBuilder::CleanupPassedChunks(float observerPosition) {
  // With a CleanupDistance of 20, say, and the observer at 100, a chunk that ends at 79 goes and
  // one that ends at 80 stays. The row is in order, so the first that stays ends the search.
  while (!_chunks.empty() && _chunks.front()->ExitAnchorWorldPosition().z < observerPosition - CleanupDistance)
    RemoveFirstChunk();
}

void ChunkBuilder::CleanAllChunks() {
  while (!_chunks.empty()) RemoveFirstChunk();
}

void ChunkBuilder::RemoveFirstChunk() {
  // Copied, because the erase destroys the list's own handle. Erasing before the null check lets
  // CleanAllChunks come to an end even when chunks have gone.
  const Handle<Chunk> chunk = _chunks.front();
  _chunks.erase(_chunks.begin());
  if (!chunk) return;  // Its scene has gone.
  // Comes before the return to the pool, so that the chunk's listeners can give back its models
  // first.
  chunk->Despawn();
  if (chunk->Next) chunk->Next->Previous = nullptr;
  _chunkPool->Despawn(chunk->Owner());
}

void ChunkBuilder::WorldReposition(float amount) {
  const Vector3 shift(0, 0, -amount);
  // The anchor moves with the chunks, or the next one would be placed `amount` too far ahead.
  _nextAnchorPosition += shift;
  for (const auto& chunk : _chunks) chunk->Owner()->SetPosition(chunk->Owner()->Position() + shift);
  // Flips each collider instead of setting it, so the second call restores what was off as well as
  // what was on. The two calls must stay paired.
  ToggleColliders();
  Physics::ApplyMoves();
  ToggleColliders();
  Physics::ApplyMoves();
}

void ChunkBuilder::ToggleColliders() {
  for (const auto& chunk : _chunks)
    for (Collider* collider : chunk->Colliders())
      if (collider) collider->SetEnabled(!collider->IsEnabled());
}

Chunk* ChunkBuilder::FindCurrentChunk(Vector3 position) const {
  // Both ends are excluded: between chunks [0, 10] and [10, 20], a position at exactly 10 gives
  // null.
  for (const auto& chunk : _chunks)
    if (chunk->StartZ() < position.z && position.z < chunk->ExitAnchorWorldPosition().z) return chunk;
  return nullptr;
}

Chunk* ChunkBuilder::FindNextChunk(Vector3 position) const {
  // The row is in order, so the first match is also the nearest; the search for the previous chunk
  // runs backwards for the same reason.
  for (const auto& chunk : _chunks)
    if (chunk->StartZ() > position.z) return chunk;
  return nullptr;
}

Chunk* ChunkBuilder::FindPreviousChunk(Vector3 position) const {
  for (auto chunk = _chunks.rbegin(); chunk != _chunks.rend(); ++chunk)
    if ((*chunk)->ExitAnchorWorldPosition().z < position.z) return *chunk;
  return nullptr;
}

void ChunkBuilder::PrintSpawnedChunks() const {
  std::string text = "Spawned Chunks:\n";
  for (const auto& chunk : _chunks) {
    text += Format("\n[{0}, {1}] {2} ({3})", chunk->StartZ(), chunk->ExitAnchorWorldPosition().z, chunk->Name(),
                   NameOf(SectionOf(chunk)));
  }
  Console::Write(MessageType::Info, text);
}

void ChunkBuilder::PrintSpawnedSections() const {
  std::string text = "Spawned Sections:\n";
  for (auto first = _chunks.begin(); first != _chunks.end();) {
    const SectionConfig* section = SectionOf(*first);
    // A chunk without a section does not end a run: A, A, none, B prints one line for the first
    // three and one for B.
    const auto isOfAnother = [&](const Handle<Chunk>& chunk) {
      return SectionOf(chunk) && SectionOf(chunk) != section;
    };
    const auto next = std::find_if(first, _chunks.end(), isOfAnother);
    // The first chunk never counts as another's, so `next` lies at least one past it. That makes
    // next[-1] valid and moves the loop forward.
    text += Format("\n[{0}, {1}] {2}", (*first)->StartZ(), next[-1]->ExitAnchorWorldPosition().z, NameOf(section));
    first = next;
  }
  Console::Write(MessageType::Info, text);
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
