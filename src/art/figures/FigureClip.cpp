/*
 * Turns a runner's key poses into animation tracks. `Generate` first gathers the poses, borrowing,
 * mirroring and closing the loop as the clip asks, then runs a table of drives over them; each
 * drive reads a pose and yields the keys for one property of one bone. Parts that no pose names
 * give no track unless the clip covers. The flyer comes last, and its tracks are sampled from a
 * curve through the poses instead of copied from them.
 */
#include "art/figures/FigureClip.h"

#include <algorithm>
#include <cmath>

#include "art/figures/Skeleton.h"
#include "art/kit/Outlines.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

using Part = FigurePose::Part;

/// Each link of the flyer does what the one before it did this long ago.
constexpr float FlyerLagSeconds = .06f;
constexpr float WaveLagDegrees = 100;
constexpr int KeysPerWave = 8;

/// How a part of a pose moves a bone.
struct Drive {
  Bone Target;
  const char* Property;
  std::function<Part(const FigurePose&)> ValueIn;
};

// `rest` matters for positions: a pose names a shift, while the key holds the bone's place, so the
// shift is added to where the bone rests.
Drive Plain(Bone bone, const char* property, Part FigurePose::*part, Vector3 rest = {}) {
  return {bone, property, [=](const FigurePose& pose) { return pose.*part ? Part(*(pose.*part) + rest) : Part(); }};
}

/// The joint at the shoulder or hip; `side` is -1 on the left.
Drive Swing(Bone bone, Part FigurePose::*limb, float side) {
  // Forwards is a negative turn about x, and the side's sign makes outwards point away from the
  // body on both sides. {30, 10} gives (-30, 0, -10) on the left and (-30, 0, 10) on the right.
  return {bone, "rotation", [=](const FigurePose& pose) {
            return pose.*limb ? Part({-(pose.*limb)->x, 0, side * (pose.*limb)->y}) : Part();
          }};
}

// Bends the opposite way to an elbow, hence the positive sign.
Drive Knee(Bone bone, Part FigurePose::*leg) {
  return {bone, "rotation", [=](const FigurePose& pose) { return pose.*leg ? Part({(pose.*leg)->z, 0, 0}) : Part(); }};
}

// Needs the arm to be named: `Forearms` alone makes no key, and a missing `Forearms` counts as
// zero. `side > 0` picks x for the left and y for the right.
Drive Elbow(Bone bone, Part FigurePose::*arm, float side) {
  return {bone, "rotation", [=](const FigurePose& pose) {
            const float outwards = pose.Forearms.value_or(Vector2())[side > 0];
            return pose.*arm ? Part({-(pose.*arm)->z, 0, side * outwards}) : Part();
          }};
}

Drive Ankle(Bone bone, float side) {
  return {bone, "rotation", [=](const FigurePose& pose) {
            return pose.Toes ? Part({(*pose.Toes)[side > 0], 0, 0}) : Part();
          }};
}

std::vector<Drive> Drives() {
  return {Plain(Bone::Bank, "rotation", &FigurePose::Bank),
          Plain(Bone::Body, "scale", &FigurePose::Size),
          Plain(Bone::Centre, "rotation", &FigurePose::Spin),
          Plain(Bone::Centre, "position", &FigurePose::Shift, RestOffsetOf(Bone::Centre)),
          Plain(Bone::Hips, "position", &FigurePose::Tuck, RestOffsetOf(Bone::Hips)),
          Plain(Bone::Hips, "rotation", &FigurePose::Hips),
          Plain(Bone::Torso, "rotation", &FigurePose::Torso),
          Plain(Bone::Head, "rotation", &FigurePose::Head),
          Plain(Bone::Head, "scale", &FigurePose::HeadSize),
          Plain(Bone::Crest, "rotation", &FigurePose::Crest),
          Plain(Bone::Crest, "scale", &FigurePose::CrestSize),
          Plain(Bone::Eyes, "scale", &FigurePose::Eyes),
          Plain(Bone::Mouth, "scale", &FigurePose::Mouth),
          Plain(Bone::FlyerMount, "rotation", &FigurePose::Whip),
          Plain(Bone::FlyerMount, "scale", &FigurePose::FlyerSize),
          Swing(Bone::LeftArm, &FigurePose::LeftArm, -1),
          Swing(Bone::RightArm, &FigurePose::RightArm, 1),
          Swing(Bone::LeftThigh, &FigurePose::LeftLeg, -1),
          Swing(Bone::RightThigh, &FigurePose::RightLeg, 1),
          Elbow(Bone::LeftForearm, &FigurePose::LeftArm, -1),
          Elbow(Bone::RightForearm, &FigurePose::RightArm, 1),
          Knee(Bone::LeftShin, &FigurePose::LeftLeg),
          Knee(Bone::RightShin, &FigurePose::RightLeg),
          Ankle(Bone::LeftFoot, -1),
          Ankle(Bone::RightFoot, 1)};
}

/// Leaves the lean of a lane change to its own layer.
FigurePose RestPose() {
  // `Forearms` can stay out because `Elbow` takes it as zero, whereas `Ankle` needs `Toes` to make
  // a key.
  FigurePose pose{.Toes = Vector2()};
  for (Part* part : {&pose.Spin, &pose.Hips, &pose.Torso, &pose.Head, &pose.Crest, &pose.Shift, &pose.Tuck,
                     &pose.LeftArm, &pose.RightArm, &pose.LeftLeg, &pose.RightLeg})
    *part = Vector3();
  for (Part* size : {&pose.Size, &pose.HeadSize, &pose.CrestSize, &pose.Eyes, &pose.Mouth, &pose.FlyerSize})
    *size = Vector3(1);
  return pose;
}

ClipTrack EmptyTrack(Bone bone, const char* property) { return {std::string(NameOf(bone)), property}; }

void AddKey(ClipTrack& track, float time, Vector3 value) { track.Keys.push_back({time, value.x, value.y, value.z}); }

ClipTrack TrackOf(const Drive& drive, const std::vector<FigurePose>& poses) {
  ClipTrack track = EmptyTrack(drive.Target, drive.Property);
  for (const FigurePose& pose : poses)
    if (const Part value = drive.ValueIn(pose)) AddKey(track, pose.Time, *value);
  return track;
}

}  // namespace

void FigurePose::Describe(TypeBuilder<FigurePose>& type) {
  type.Field("Time", &FigurePose::Time);
  type.Field("Bank", &FigurePose::Bank);
  type.Field("Spin", &FigurePose::Spin);
  type.Field("Hips", &FigurePose::Hips);
  type.Field("Torso", &FigurePose::Torso);
  type.Field("Head", &FigurePose::Head);
  type.Field("Crest", &FigurePose::Crest);
  type.Field("Shift", &FigurePose::Shift);
  type.Field("Tuck", &FigurePose::Tuck);
  type.Field("Size", &FigurePose::Size);
  type.Field("HeadSize", &FigurePose::HeadSize);
  type.Field("CrestSize", &FigurePose::CrestSize);
  type.Field("Eyes", &FigurePose::Eyes);
  type.Field("Mouth", &FigurePose::Mouth);
  type.Field("FlyerSize", &FigurePose::FlyerSize);
  type.Field("LeftArm", &FigurePose::LeftArm);
  type.Field("RightArm", &FigurePose::RightArm);
  type.Field("LeftLeg", &FigurePose::LeftLeg);
  type.Field("RightLeg", &FigurePose::RightLeg);
  type.Field("Forearms", &FigurePose::Forearms);
  type.Field("Toes", &FigurePose::Toes);
  type.Field("Flyer", &FigurePose::Flyer);
  type.Field("Whip", &FigurePose::Whip);
}

FigurePose FigurePose::Mirrored() const {
  FigurePose image = *this;
  // In a mirror a turn about x stays, while turns about y and z reverse: (10, 20, 5) becomes (10,
  // -20, -5). Limbs are only swapped, as their outwards is already told from their own side.
  for (Part* turn : {&image.Bank, &image.Spin, &image.Hips, &image.Torso, &image.Head, &image.Crest, &image.Whip})
    if (*turn) **turn *= Vector3(1, -1, -1);
  for (Part* shift : {&image.Shift, &image.Tuck})
    if (*shift) (*shift)->x *= -1;
  for (std::optional<Vector2>* pair : {&image.Forearms, &image.Toes})
    if (*pair) std::swap((*pair)->x, (*pair)->y);
  std::swap(image.LeftArm, image.RightArm);
  std::swap(image.LeftLeg, image.RightLeg);
  return image;
}

void FigureClip::Describe(TypeBuilder<FigureClip>& type) {
  type.Base<AnimationClip>();
  type.Field("_poses", &FigureClip::_poses);
  type.Field("_posesOf", &FigureClip::_posesOf);
  type.Field("_mirrorOf", &FigureClip::_mirrorOf);
  type.Field("_alternates", &FigureClip::_alternates);
  type.Field("_waves", &FigureClip::_waves);
  type.Field("_covers", &FigureClip::_covers);
  type.Field("_raisesDust", &FigureClip::_raisesDust);
}

std::vector<FigurePose> FigureClip::AllPoses() {
  std::vector<FigurePose> poses = _posesOf ? _posesOf->_poses : _poses;
  if (_mirrorOf)
    for (const FigurePose& pose : _mirrorOf->_poses) poses.push_back(pose.Mirrored());
  // Walks `_poses` because `poses` grows meanwhile. With a length of .6, poses at 0 and .15 come
  // back mirrored at .3 and .45, so the step has to fit into the first half.
  if (_alternates)
    for (const FigurePose& pose : _poses) poses.emplace_back(pose.Mirrored()).Time += Length() / 2;
  // Repeats the first pose at the very end; a part missing from it gets no closing key.
  if (IsLooping && !poses.empty()) poses.emplace_back(FigurePose(poses.front())).Time = Length();
  return poses;
}

void FigureClip::Generate() {
  const std::vector<FigurePose> poses = AllPoses();
  for (const Drive& drive : Drives()) {
    ClipTrack track = TrackOf(drive, poses);
    // A covering clip holds an unnamed part with a single key from the rest pose. The bank and the
    // whip stay free even so, as the rest pose leaves them out.
    if (track.Keys.empty() && _covers) track = TrackOf(drive, {RestPose()});
    if (!track.Keys.empty()) AddTrack(std::move(track));
  }
  if (std::any_of(poses.begin(), poses.end(), [](const FigurePose& pose) { return pose.Eyes.has_value(); }))
    AddTrack({"EyeSwitch", "position", {{0, 0, 1, 0}}});
  // A covering clip without dust writes a zero, which keeps emission off; other clips without dust
  // leave it alone.
  if (_raisesDust || _covers) AddTrack({"Dust", "ParticleEffect.EmissionEnabled", {{0, _raisesDust ? 1.f : 0.f}}});
  const ClipTrack aim = TrackOf(Plain(Bone::Flyer1, "rotation", &FigurePose::Flyer), poses);
  if (!aim.Keys.empty()) AddFlyerTracks(aim, poses.back().Time);
}

void FigureClip::AddFlyerTracks(const ClipTrack& aim, float seconds) {
  // Times are divided by the length below, so a clip whose last pose is at zero gets no flyer
  // tracks.
  if (seconds <= 0) return;
  // Where a link points, seen from the torso: up, to the left, and its twist.
  const auto headingOf = [&](int link, float time) {
    // At .5 the third link shows the aim of .38. Near the start of a loop the lag reaches back
    // into its end: -.06 in a loop of .8 reads .74.
    const float late = time - link * FlyerLagSeconds;
    const Vector4 aimed = aim.Sample(IsLooping && late < 0 ? late + seconds : late, IsLooping);
    // The flutter grows towards the tip: the links take .5, 1 and 1.5 times the pose's z.
    const Vector2 wave = OnCircle(360 * _waves * time / seconds - link * WaveLagDegrees) * (aimed.z * (1 + link) / 2);
    const float faceToCamera = std::max(aimed.x, 0.f) * .8f;  // A rising ribbon would be seen edge on.
    return Vector3(aimed.x + wave.y, -aimed.y + wave.x * .35f, faceToCamera + wave.x * .4f);
  };
  const int steps = std::max(1, int(std::ceil(_waves * KeysPerWave)));
  for (int link = 0; link < 3; ++link) {
    // Relies on the flyer's three bones following one another in `Bone`.
    ClipTrack track = EmptyTrack(Bone(int(Bone::Flyer1) + link), "rotation");
    for (int step = 0; step <= steps; ++step) {
      // A link turns within the one before it, so only the difference goes into its key: headings
      // of 30 and 20 give the second link -10. Both are taken at the same time, each with its own
      // lag.
      const float time = seconds * step / steps;
      AddKey(track, time, headingOf(link, time) - (link > 0 ? headingOf(link - 1, time) : Vector3()));
    }
    AddTrack(std::move(track));
  }
  // A rotor looks the same after half a turn, so its loop has no seam either.
  AddTrack({std::string(NameOf(Bone::Rotor)),
            "rotation",
            {{0, 0, 0, 0}, {seconds, 0, 0, 180 * _waves}},
            Interpolation::Linear});
}

}  // namespace Tevo::Art
