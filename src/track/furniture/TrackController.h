#pragma once

#include "track/entities/VaskorEntity.h"

namespace Tevo::Vaskor {

/// A stretch of rails in a chunk.
class TrackController : public VaskorEntity {
 public:
  static void Describe(TypeBuilder<TrackController>& type);

  bool HasTracks() const { return _hasTracks; }
  bool HasShadow() const { return _hasShadow; }
  float Depth() const;
  /// Its z in the chunk.
  float Position() const { return Owner()->LocalPosition().z; }

  virtual int CompareTo(const TrackController& other) const;
  virtual void Prepare(bool hasTracks, bool hasShadow);
  virtual void UpdateVariant(const TrackController& /*previous*/, const TrackController& /*next*/) {}
  virtual void UpdateVariant(int /*variant*/) {}

 private:
  int _cellDepth = 16;
  bool _hasTracks = false;
  bool _hasShadow = false;
};

/// Shows the rails that the scenery asks for, and picks the model whose shadow joins its neighbours'.
class TrackControllerDynamic : public TrackController {
 public:
  static void Describe(TypeBuilder<TrackControllerDynamic>& type);

  void UpdateVariant(const TrackController& previous, const TrackController& next) override;
  void UpdateVariant(int variant) override;

 private:
  Handle<RunnerCore::BuildingBlocks::ChunkAssetPlacer> _leftLane;
  Handle<RunnerCore::BuildingBlocks::ChunkAssetPlacer> _middleLane;
  Handle<RunnerCore::BuildingBlocks::ChunkAssetPlacer> _rightLane;
};

/// Rails that are part of the chunk; it only tells its neighbours about them.
class TrackControllerStatic : public TrackController {
 public:
  static void Describe(TypeBuilder<TrackControllerStatic>& type);

  void Prepare(bool, bool) override { TrackController::Prepare(_authoredTracks, _authoredShadow); }

 private:
  bool _authoredTracks = true;
  bool _authoredShadow = false;
};

}  // namespace Tevo::Vaskor
