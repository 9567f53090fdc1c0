#include "art/assets/ModelMesh.h"

#include <algorithm>

#include "art/assets/CityPalette.h"
#include "art/city/House.h"
#include "art/city/Skyline.h"
#include "art/city/Street.h"
#include "art/effects/Sparks.h"
#include "art/figures/Body.h"
#include "art/furniture/Obstacles.h"
#include "art/furniture/Wagon.h"
#include "art/kit/Finish.h"
#include "art/kit/Lights.h"
#include "art/kit/Outlines.h"
#include "art/pickups/Pickups.h"
#include "art/places/Places.h"
#include "platform/base/Errors.h"
#include "platform/tasks/Workers.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

/// The distances from which the near, the middle and the far model are drawn, as many as the kind has.
std::vector<float> LevelDistancesOf(ModelKind kind) {
  switch (kind) {
    case ModelKind::Rails: return {0, 170, 430};
    case ModelKind::WheelRim:
    case ModelKind::Gondola: return {0, 250, 640};
    case ModelKind::Pavement:
    case ModelKind::Station:
    case ModelKind::Market:
    case ModelKind::Park:
    case ModelKind::Bridge:
    case ModelKind::Yard:
    case ModelKind::Cutting:
    case ModelKind::Tunnel: return {0, 200, 640};
    case ModelKind::House: return {0, 260, 640};
    case ModelKind::Wagon:
    case ModelKind::WagonNose:
    case ModelKind::MovingWagonNose: return {0, 220, 620};
    case ModelKind::Bush:
    case ModelKind::LowBarrier:
    case ModelKind::WallBarrier:
    case ModelKind::HighBarrier:
    case ModelKind::Ramp: return {0, 300};
    case ModelKind::Coin: return {0, 150, 480};
    default: return {0};
  }
}

/// From where on a coarse model takes the place of the last of these. It is meant for low detail, where all distances
/// are a fraction of what they say: at full detail it would only cost a draw call more.
float CoarseDistanceOf(ModelKind kind) {
  const bool isFarCity = kind == ModelKind::Skyline || kind == ModelKind::Clouds || kind == ModelKind::SkyTraffic;
  return isFarCity ? 3500 : 1600;
}

/// A mesh's fields, copied so that a worker may read them.
struct ModelOrder {
  ModelKind Kind;
  int Variant;
  std::optional<City> Palette;
  std::string Name;
};

ModelOrder OrderFor(const ModelMesh& mesh) {
  return {mesh.Kind, mesh.Variant, mesh.Palette ? std::optional<City>(*mesh.Palette) : std::nullopt, mesh.Name()};
}

Model Build(const ModelOrder& mesh, Detail detail) {
  const auto city = [&]() -> const City& {
    if (!mesh.Palette) throw InvalidOperationError("The mesh " + mesh.Name + " needs the palette of a city.");
    return *mesh.Palette;
  };
  switch (mesh.Kind) {
    case ModelKind::Rails: return Rails(city(), detail);
    case ModelKind::TrackBed: return TrackBed(city());
    case ModelKind::Pavement: return Pavement(city(), mesh.Variant, detail);
    case ModelKind::House: return House(city(), mesh.Variant, detail);
    case ModelKind::Weeds: return Weeds(city());
    case ModelKind::Station: return Station(city(), mesh.Variant, detail);
    case ModelKind::Market: return Market(city(), mesh.Variant, detail);
    case ModelKind::Park: return Park(city(), mesh.Variant, detail);
    case ModelKind::Bridge: return Bridge(city(), mesh.Variant, detail);
    case ModelKind::Yard: return Yard(city(), mesh.Variant, detail);
    case ModelKind::Cutting: return Cutting(city(), mesh.Variant, detail);
    case ModelKind::Tunnel: return Tunnel(city(), mesh.Variant, detail);
    case ModelKind::Quay: return Quay(city());
    case ModelKind::TunnelMouth: return TunnelMouth(city());
    case ModelKind::Gate: return Gate(city());
    case ModelKind::Skyline: return Skyline(city());
    case ModelKind::Clouds: return Clouds(city(), mesh.Variant);
    case ModelKind::SkyTraffic: return SkyTraffic(city(), mesh.Variant);
    case ModelKind::Bird: return Bird(city().Birds, Wings(mesh.Variant));
    case ModelKind::Flag: return Flag(city(), mesh.Variant);
    case ModelKind::WheelRim: return WheelRim(city(), mesh.Variant > 0 ? Detail::Far : detail);
    case ModelKind::WheelStand: return WheelStand(city());
    case ModelKind::Gondola: return Gondola(mesh.Variant, detail);
    case ModelKind::Booth: return Booth(city(), mesh.Variant);
    case ModelKind::Bush: return Bush(detail);
    case ModelKind::Wagon: return Wagon(city(), {mesh.Variant}, detail);
    case ModelKind::WagonNose: return Wagon(city(), {.Livery = mesh.Variant, .HasNose = true}, detail);
    case ModelKind::MovingWagonNose:
      return Wagon(city(), {.Livery = mesh.Variant, .HasNose = true, .IsMoving = true}, detail);
    case ModelKind::LowBarrier: return LowBarrier(detail);
    case ModelKind::WallBarrier: return WallBarrier(detail);
    case ModelKind::HighBarrier: return HighBarrier(detail);
    case ModelKind::Ramp: return Ramp(detail);
    case ModelKind::Signal: return Signal(mesh.Variant > 0);
    case ModelKind::Tumbler: return Tumbler(mesh.Variant > 0);
    case ModelKind::Fan: return Fan(mesh.Variant);
    case ModelKind::Pad: return Pad();
    case ModelKind::PadLights: return PadLights();
    case ModelKind::TapPad: return TapPad();
    case ModelKind::SpeedHoop: return SpeedHoop();
    case ModelKind::Coin: return Coin(detail);
    case ModelKind::DoubleCoins: return DoubleCoins();
    case ModelKind::Key: return Key();
    case ModelKind::Magnet: return Magnet();
    case ModelKind::Jetpack: return Jetpack();
    case ModelKind::SuperSneakers: return SuperSneakers();
    case ModelKind::Pogostick: return Pogostick();
    case ModelKind::DoubleScore: return DoubleScore();
    case ModelKind::MysteryPowerup: return MysteryPowerup();
    case ModelKind::MysteryBox: return MysteryBox();
    case ModelKind::SuperMysteryBox: return SuperMysteryBox();
    case ModelKind::Token: return Token(mesh.Variant);
    case ModelKind::LetterTile: return LetterTile(std::string(1, char('A' + mesh.Variant % 26)));
    case ModelKind::PickupRing: return PickupRing();
    case ModelKind::FigureShadow: return {RoundShadow().Move(0, ShadowHeight, 0)};
    case ModelKind::Dais: return {Dais(), RoundShadow(8).Move(0, ShadowHeight, -1)};
    case ModelKind::Sparkle: return Sparkle();
    case ModelKind::BurstRing: return BurstRing();
    case ModelKind::Pill: return Pill();
    case ModelKind::Puff: return Puff();
    case ModelKind::Flake: return Flake();
    case ModelKind::Petal: return Petal();
    case ModelKind::Sliver: return Sliver();
    case ModelKind::SwipeArrow: return SwipeArrow();
    case ModelKind::Glow: return Glow();
    case ModelKind::Cat: return Cat(float(mesh.Variant));
  }
  return {};
}

MeshLevel BuildLevel(const ModelOrder& order, Detail detail, float fromDistance) {
  const Model model = Build(order, detail);
  MeshLevel level{.FromDistance = fromDistance};
  for (const Shape* part : {&model.Solid, &model.Shadow, &model.Light}) {
    Geometry finished = Finish(*part);
    for (Vertex& vertex : finished.Vertices) {
      vertex.Uv.x = vertex.Position.z * model.TexturesInAUnit;
      if (model.Pose && part == &model.Solid) vertex.Position = model.Pose(vertex.Position);
    }
    level.Data.AddSubMesh(finished);
  }
  return level;
}

/// The last level is the one before it, modelled coarsely, unless that would save little.
std::vector<MeshLevel> BuildLevels(const ModelOrder& order) {
  std::vector<MeshLevel> levels;
  for (const float distance : LevelDistancesOf(order.Kind))
    levels.push_back(BuildLevel(order, Detail(levels.size()), distance));

  const CoarseModelling coarsely(.5f);
  MeshLevel coarse = BuildLevel(order, Detail(levels.size() - 1), CoarseDistanceOf(order.Kind));
  if (coarse.Data.Indices.size() < .85f * levels.back().Data.Indices.size()) levels.push_back(std::move(coarse));
  return levels;
}

}  // namespace

void ModelMesh::Describe(TypeBuilder<ModelMesh>& type) {
  type.Base<Mesh>();
  type.Field("Kind", &ModelMesh::Kind);
  type.Field("Palette", &ModelMesh::Palette);
  type.Field("Variant", &ModelMesh::Variant);
}

void ModelMesh::HandleLoad() {
  if (Palette) _modelling = RunOnWorker([order = OrderFor(*this)] { return BuildLevels(order); });
}

std::vector<MeshLevel> ModelMesh::Generate() const {
  return _modelling ? Join(std::exchange(_modelling, {})) : BuildLevels(OrderFor(*this));
}

}  // namespace Tevo::Art
