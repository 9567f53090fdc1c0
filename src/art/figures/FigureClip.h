#pragma once

#include <optional>
#include <vector>

#include "art/fwd.h"
#include "platform/animation/AnimationClip.h"

namespace Tevo::Art {

/// A key pose, in degrees and units. A part that is left out passes smoothly between the poses that name it.
struct FigurePose {
  static void Describe(TypeBuilder<FigurePose>& type);
  using Part = std::optional<Vector3>;

  float Time = 0;
  /// Turns: forwards, to the right, and tipping to the left. `Spin` is about the middle, `Bank` about the feet.
  Part Bank, Spin, Hips, Torso, Head, Crest;
  /// How far the middle moves from its place, and the hips from theirs against the middle.
  Part Shift, Tuck;
  /// Scales; `Size` is from the floor up and does not turn with the figure.
  Part Size, HeadSize, CrestSize, Eyes, Mouth, FlyerSize;
  /// Forwards, outwards, and the bend of the elbow or knee.
  Part LeftArm, RightArm, LeftLeg, RightLeg;
  /// Forearms swing outwards and toes point down by x on the left and y on the right.
  std::optional<Vector2> Forearms, Toes;
  /// Where the flyer points from straight back: upwards, to the right; and how far it flutters.
  Part Flyer;
  /// Turns the flyer on top of that, for clips of a higher layer.
  Part Whip;

  /// Left for right. The flyer keeps to its side.
  FigurePose Mirrored() const;
};

/// A runner's clip, written as key poses. The flyer follows them late, link by link, and flutters by itself.
/// A clip that sizes the eyes takes them over: they neither blink nor glance meanwhile.
/// A loop closes by itself, so its first pose names every part that it moves, and its length must be given.
class FigureClip : public AnimationClip {
 public:
  static void Describe(TypeBuilder<FigureClip>& type);

 protected:
  void Generate() override;

 private:
  std::vector<FigurePose> AllPoses();
  void AddFlyerTracks(const ClipTrack& aim, float seconds);

  std::vector<FigurePose> _poses;
  /// Takes the poses of that clip instead.
  Handle<FigureClip> _posesOf;
  /// The same, left for right.
  Handle<FigureClip> _mirrorOf;
  /// The poses are one step, and the second half of the loop is their mirror image.
  bool _alternates = false;
  /// How many waves run down the flyer during the clip; a whole number for a loop.
  float _waves = 1;
  /// Holds the parts that no pose names at rest, so that on a higher layer it hides the lower ones entirely.
  bool _covers = false;
  /// Lets the particles on the figure's object "Dust" emit.
  bool _raisesDust = false;
};

}  // namespace Tevo::Art
