#pragma once

#include "track/chunks/Chunk.h"
#include "track/themes/BoundaryConfig.h"

namespace Tevo::Vaskor {

/// The game's chunk: it joins its rails to its neighbours', marks changes of scenery, and spawns its entities.
/// It has no invisible walls; its template brings side blocks.
class VaskorChunk : public Chunk {
 public:
  static void Describe(TypeBuilder<VaskorChunk>& type);

  /// The stretches of rails, in order along the chunk.
  std::vector<Handle<TrackController>> Tracks;

  using Chunk::Prepare;
  void Prepare(Common::TevoRandom& random, Vaskor::ThemeConfig* themeConfig, SectionConfig* owningSection);
  /// Joins the last stretch again, now that it has a neighbour.
  void ResolveFinalTrack();
  void Spawn() override;
  void Despawn() override;

  /// What the left side's scenery at that local z says about rails.
  const BoundaryTrackInfo& GetBoundaryInfoAt(float depth) const;
  /// Negative when this chunk lies further ahead, so that sorting puts the nearest last.
  int CompareTo(const VaskorChunk& other) const;

  Vaskor::ThemeConfig* ThemeConfig() const { return _themeConfig; }
  SectionConfig* OwningSection() const { return _owningSection; }
  const std::vector<Handle<VaskorEntity>>& Entities() const { return _entities; }
  /// The kind of the last piece of scenery on the left.
  BoundarySlotAssetType* LastBoundaryType() const { return _lastBoundaryType; }
  bool GraphicsSpawned() const { return _graphicsSpawned; }

 private:
  void HandleWake() override;
  void HandleOnGraphicsSpawned() { _graphicsSpawned = true; }
  void HandleBoundarySpawned(const Handle<BoundarySlotAssetType>& boundaryType, Vector3 position);
  void PlaceTransition(const BoundaryTransitionInfo& transition, BoundarySlotAssetType* neighbour, Vector3 position);

  void ComputeTracksInternal();
  void PrepareTrack(TrackController& track) const;
  void ResolveTrack(std::size_t index);
  void SpawnEntites();
  void DespawnEntites();
  const BoundaryConfig* Boundaries() const;

  Handle<Vaskor::ThemeConfig> _themeConfig;
  std::vector<Handle<VaskorEntity>> _entities;
  Handle<BoundarySlotAssetType> _lastBoundaryType;
  Handle<SectionConfig> _owningSection;
  bool _graphicsSpawned = false;
};

}  // namespace Tevo::Vaskor
