#pragma once

#include "run/camera/CameraModifiers.h"

namespace Tevo::Vaskor {

/// Keeps the whole runner in the picture. It lifts the camera with a high jump and over whatever he has just passed,
/// and then tips it down until his feet show.
class CameraFramingModifier : public CameraRunnerModifier {
 public:
  static void Describe(TypeBuilder<CameraFramingModifier>& type);

  bool Apply(CameraContext& context) override;

 private:
  float HeightToFollow(float feetY, float rise) const;
  float HeightOverObstacles(const CameraContext& context, Vector3 feet) const;
  /// Tips the camera down until they are in the picture.
  void ShowFeet(CameraContext& context, Vector3 feet) const;

  /// The share of a jump that the camera makes too, and how far he may get ahead of it.
  float _jumpFollow = 0.4f;
  float _mostLag = 12;
  /// Seconds for which his movement is foreseen, which makes up for the camera's easing.
  float _foresight = 0.12f;
  /// What it keeps above an obstacle, and beside it.
  float _headroom = 11;
  float _clearance = 4.8f;
  /// How low his feet may be, as a share of the angle from the picture's middle to its lower edge.
  float _lowestFeet = 0.78f;
};

}  // namespace Tevo::Vaskor
