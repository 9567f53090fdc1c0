#pragma once

#include <vector>

#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "platform/physics/fwd.h"

namespace Tevo::Vaskor {

/// A thing on the track as a player sees it: what it is, and the box that it fills.
struct Sighting {
  enum class Kind { Block, Ramp, Pad, Coin, Gift };

  Kind What = Kind::Block;
  /// Its z counts from where the runner was when he looked.
  Vector3 Min, Max;
  /// Of a pad, as one knows it after the first time.
  float ThrowHeight = 0, ThrowSpeed = 0;

  /// The height of a ramp's slope or a block's roof.
  float TopAt(float z) const;
};

/// What a player knows of the stretch of track in front of the runner: all that the camera has shown of it. What a
/// train hides is unknown until it comes into view. An oncoming train is seen where he will meet it.
class Outlook {
 public:
  static constexpr float SightDistance = 450;

  /// Powers, keys, boxes and letters are overlooked without it.
  bool SeesGifts = false;

  /// Looks again; the result holds until the next time.
  const std::vector<Sighting>& LookFrom(Vector3 feet);

 private:
  std::vector<Handle<Collider>> _colliders{256};
  std::vector<Handle<Collider>> _seen, _seenBefore;
  std::vector<Sighting> _sightings;
};

}  // namespace Tevo::Vaskor
