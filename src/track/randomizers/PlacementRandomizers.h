#pragma once

#include "track/randomizers/ChunkRandomizer.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Puts its object into one of the allowed lanes.
class RandomLane : public ChunkRandomizer {
 public:
  static void Describe(TypeBuilder<RandomLane>& type);

  void ApplyRandomizer(Common::TevoRandom& random) override;

 private:
  bool _left = true;
  bool _middle = true;
  bool _right = true;
};

/// Nudges its object about its first pose. This is only for the eye, and does not follow the route's seed.
class TransformRandomizer : public ChunkRandomizer {
 public:
  static void Describe(TypeBuilder<TransformRandomizer>& type);

  void Initialize() override;
  void ApplyRandomizer(Common::TevoRandom& random) override;

 private:
  Vector3 _offsetJitter;
  Vector3 _rotationJitter;
  Vector3 _initialLocalPosition;
  Quaternion _initialLocalRotation;
  bool _hasInitialPose = false;
};

/// Swaps the left and right of its direct children by chance, or as the nearest one above it did.
class MirrorRandomizer : public ChunkRandomizer {
 public:
  static void Describe(TypeBuilder<MirrorRandomizer>& type);

  void ApplyRandomizer(Common::TevoRandom& random) override;
  /// "Chunk/Parent/This"
  std::string NameInChunk() const;

 private:
  bool WantsMirroring(Common::TevoRandom& random) const;

  float _mirrorProbability = 0.5f;
  bool _inheritParentMirroring = false;
  bool _mirrored = false;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
