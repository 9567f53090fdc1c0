/*
 * Connects a chunk to its neighbours in rails and scenery and passes spawning on to its entities.
 * Waking collects the entities and subscribes to the renderer; Prepare then clears the state of
 * the last use, prepares the rails, joins them and runs the base preparation. Previous must be
 * linked before Prepare, because the joins look at it and the last stretch of the chunk before is
 * joined anew. The last boundary type on the left is handed from chunk to chunk, so a change
 * across a joint is noticed too.
 */
#include "track/chunks/VaskorChunk.h"

#include "platform/console/Console.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "track/chunks/ChunkBlockRenderer.h"
#include "track/furniture/TrackController.h"
#include "track/sections/SectionConfig.h"
#include "track/themes/ThemeConfig.h"
#include "world/WorldConstants.h"

namespace Tevo::Vaskor {
namespace {

using RunnerCore::BuildingBlocks::SideType;

std::span<const Handle<TrackController>> TracksOf(const Handle<Chunk>& chunk) {
  const auto* gameChunk = chunk.As<VaskorChunk>();
  if (!gameChunk) return {};
  return gameChunk->Tracks;
}

}  // namespace

void VaskorChunk::Describe(TypeBuilder<VaskorChunk>& type) {
  type.Base<Chunk>();
  type.Field("Tracks", &VaskorChunk::Tracks);
}

void VaskorChunk::HandleWake() {
  Chunk::HandleWake();
  // Inactive entities are collected as well, so that Despawn can switch them back on.
  Owner()->CollectComponentsInChildren(_entities, Inactive::Include);
  ChunkBlockRenderer()->BoundarySpawned.Add(this, &VaskorChunk::HandleBoundarySpawned);
  OnGraphicsSpawned.Add(this, &VaskorChunk::HandleOnGraphicsSpawned);
  if (Tracks.empty()) {
    Console::WriteWarning("There are no tracks defined in {0}. Computing in runtime (We don't want this!!)", Name());
    ComputeTracksInternal();
  }
}

void VaskorChunk::ComputeTracksInternal() {
  Owner()->CollectComponentsInChildren(Tracks, Inactive::Include);
  std::stable_sort(Tracks.begin(), Tracks.end(), [](const auto& a, const auto& b) { return a->CompareTo(*b) < 0; });
  // Each start builds on the one before, so the loop has to run front to back. With the first at 0
  // and depths of 20 and 30, the next two start at 20 and 50.
  for (std::size_t i = 1; i < Tracks.size(); ++i)
    Tracks[i]->Owner()->SetLocalPosition({0, 0, Tracks[i - 1]->Position() + Tracks[i - 1]->Depth()});
}

void VaskorChunk::Prepare(Common::TevoRandom& random, Vaskor::ThemeConfig* themeConfig, SectionConfig* owningSection) {
  _graphicsSpawned = false;
  _lastBoundaryType = nullptr;
  _owningSection = owningSection;
  _themeConfig = themeConfig;

  // All stretches are prepared before the first is joined, since a join also looks at the stretch
  // after it.
  for (const auto& track : Tracks) PrepareTrack(*track);
  for (std::size_t i = 0; i < Tracks.size(); ++i) ResolveTrack(i);
  // When the previous chunk was prepared, its last stretch may have had nothing after it.
  if (auto* previous = Previous.As<VaskorChunk>()) previous->ResolveFinalTrack();
  Prepare(random);
}

void VaskorChunk::PrepareTrack(TrackController& track) const {
  const BoundaryTrackInfo& info = GetBoundaryInfoAt(track.Position());
  track.Prepare(info.SpawnTracks, info.ShowShadows);
}

void VaskorChunk::ResolveFinalTrack() {
  // Without the check, an empty list would wrap the index round to a huge value.
  if (!Tracks.empty()) ResolveTrack(Tracks.size() - 1);
}

void VaskorChunk::ResolveTrack(std::size_t index) {
  const std::span<const Handle<TrackController>> tracks = Tracks;
  // The first stretch looks back to the previous chunk's last, and the last one ahead to the next
  // chunk's first. Of three stretches, only index 1 finds both neighbours in its own chunk.
  const auto before = index > 0 ? tracks.first(index) : TracksOf(Previous);
  const auto after = index + 1 < tracks.size() ? tracks.subspan(index + 1) : TracksOf(Next);

  TrackController& track = *tracks[index];
  // A stretch at an open end, or one without rails, takes variant 0.
  if (before.empty() || after.empty() || !track.HasTracks())
    track.UpdateVariant(0);
  else
    track.UpdateVariant(*before.back(), *after.front());
}

const BoundaryTrackInfo& VaskorChunk::GetBoundaryInfoAt(float depth) const {
  if (depth < 0 || depth > Depth() || !Boundaries()) return BoundaryTrackInfo::Default;
  const int cell = FloorToInt(depth / RunnerCore::WorldConstants::CellDepth);
  const auto& streaks = Info().BoundaryStreaks;
  // Walking backwards finds the last left streak that starts at or before the cell, provided they
  // are listed in ascending order. With starts at 0, 4 and 9, cell 6 gets the streak at 4.
  for (auto streak = streaks.rbegin(); streak != streaks.rend(); ++streak) {
    if (streak->Side == SideType::Left && streak->StartOffset.z <= cell)
      return Boundaries()->GetTrackInfo(ChunkBlockRenderer()->ConstraintOf(*streak));
  }
  return BoundaryTrackInfo::Default;
}

const BoundaryConfig* VaskorChunk::Boundaries() const {
  return _themeConfig ? _themeConfig->Boundaries.Get() : nullptr;
}

void VaskorChunk::HandleBoundarySpawned(const Handle<BoundarySlotAssetType>& boundaryType, Vector3 position) {
  // Prepare has cleared the type, so it is taken over here on the first piece. This comes before
  // the side check, so a chunk with pieces only on the right still passes it on.
  if (const auto* previous = Previous.As<VaskorChunk>(); previous && !_lastBoundaryType)
    _lastBoundaryType = previous->_lastBoundaryType;
  if (!_themeConfig || boundaryType->Side != SideType::Left || boundaryType == _lastBoundaryType) return;

  if (const BoundaryConfig* boundaries = Boundaries()) {
    // Going from one type to another can place two assets at the same position: the new type's
    // entry and the old type's exit. Each is checked against the type on the other side.
    PlaceTransition(boundaries->GetTransitionInfo(boundaryType, TransitionType::Entering), _lastBoundaryType, position);
    PlaceTransition(boundaries->GetTransitionInfo(_lastBoundaryType, TransitionType::Exiting), boundaryType, position);
  }
  _lastBoundaryType = boundaryType;
}

void VaskorChunk::PlaceTransition(const BoundaryTransitionInfo& transition, BoundarySlotAssetType* neighbour,
                                  Vector3 position) {
  if (!transition.AssetType || std::count(transition.Exceptions.begin(), transition.Exceptions.end(), neighbour) > 0)
    return;
  // A random value is drawn only for a transition that passed the checks, so a changed exception
  // list also shifts the later draws.
  if (Random().Value() < transition.Probability)
    ChunkBlockRenderer()->SpawnAsset(transition.AssetType, position, Owner());
}

void VaskorChunk::Spawn() {
  Owner()->SetActive(true);
  // Listeners run before the entities spawn, so an entity that one of them switches off is
  // skipped.
  OnSpawned.Raise(this);
  SpawnEntites();
}

void VaskorChunk::Despawn() {
  OnDespawned.Raise(this);
  DespawnEntites();
  Owner()->SetActive(false);
  // A revive or a randomizer may have switched some off.
  for (const auto& entity : _entities) entity->Owner()->SetActive(true);
}

void VaskorChunk::SpawnEntites() {
  for (const auto& entity : _entities)
    if (entity->Owner()->IsActive()) entity->Spawn();
}

void VaskorChunk::DespawnEntites() {
  for (const auto& entity : _entities) entity->Despawn();
}

int VaskorChunk::CompareTo(const VaskorChunk& other) const {
  // With this chunk at 60 and the other at 20, the result is 0 - 1 = -1.
  return (other.StartZ() > StartZ()) - (other.StartZ() < StartZ());
}

}  // namespace Tevo::Vaskor
