#pragma once

#include "art/fwd.h"
#include "platform/content/IPreparable.h"
#include "platform/rendering/Mesh.h"
#include "platform/tasks/Future.h"

namespace Tevo::Art {

enum class ModelKind {
  // Made from a city's palette.
  Rails,
  TrackBed,
  Pavement,
  House,
  Weeds,
  Station,
  Market,
  Park,
  Bridge,
  Yard,
  Cutting,
  Tunnel,
  Quay,
  TunnelMouth,
  Gate,
  Skyline,
  Clouds,
  SkyTraffic,
  Bird,
  Flag,
  WheelRim,
  WheelStand,
  Gondola,
  Booth,
  Wagon,
  WagonNose,
  MovingWagonNose,
  // The same everywhere.
  LowBarrier,
  WallBarrier,
  HighBarrier,
  Ramp,
  Bush,
  Signal,
  Tumbler,
  Fan,
  Pad,
  PadLights,
  TapPad,
  SpeedHoop,
  Coin,
  DoubleCoins,
  Key,
  Magnet,
  Jetpack,
  SuperSneakers,
  Pogostick,
  DoubleScore,
  MysteryPowerup,
  MysteryBox,
  SuperMysteryBox,
  Token,
  LetterTile,
  PickupRing,
  FigureShadow,
  Dais,
  Sparkle,
  BurstRing,
  Pill,
  Puff,
  Flake,
  Petal,
  Sliver,
  SwipeArrow,
  Glow,
  Cat,
};

/// A thing of the world that models itself when first used, with its levels of detail. Its sub-meshes are the solid,
/// the shadow and the light; any of them may be empty.
class ModelMesh : public Mesh, public IPreparable {
 public:
  static void Describe(TypeBuilder<ModelMesh>& type);

  ModelKind Kind = ModelKind::Coin;
  Handle<CityPalette> Palette;
  /// Which house, side, cloud, livery or token; for a letter tile, the letter's place in the alphabet from 0; for what
  /// moves by changing its mesh, the phase.
  int Variant = 0;

  bool Prepare() override { return _modelling.IsDone(); }

 protected:
  std::vector<MeshLevel> Generate() const override;
  /// A city has dozens of models, all needed at once: workers begin on them while its bundle is still loading.
  void HandleLoad() override;

 private:
  mutable Future<std::vector<MeshLevel>> _modelling;
};

}  // namespace Tevo::Art
