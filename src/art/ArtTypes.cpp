#include "art/ArtTypes.h"

#include "art/assets/ColorCellTexture.h"
#include "art/assets/ModelMesh.h"
#include "art/assets/SkyMaterial.h"
#include "art/boards/BoardMesh.h"
#include "art/city/CityTypes.h"
#include "art/effects/BendDrift.h"
#include "art/figures/FigureTypes.h"
#include "art/globe/EarthMesh.h"
#include "art/globe/GlobeToyMesh.h"
#include "art/interface/Drawing.h"
#include "art/interface/DrawnTexture.h"
#include "art/interface/Lettering.h"
#include "art/interface/PaintedSheet.h"
#include "art/interface/Plate.h"
#include "art/items/ItemTypes.h"
#include "art/sound/SoundTypes.h"
#include "platform/PlatformTypes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace {

using namespace Art;

std::optional<Swatch> ParseSwatch(std::string_view text) {
  const std::optional<Color> color = ParseColor(text);
  if (!color) return std::nullopt;
  return Rgb(color->r, color->g, color->b);
}

std::string PrintSwatch(Swatch swatch) { return "#" + ToHexRgb({swatch.x, swatch.y, swatch.z}); }

void RegisterModelKinds() {
  RegisterEnum<ModelKind>({{"Rails", ModelKind::Rails},
                           {"TrackBed", ModelKind::TrackBed},
                           {"Pavement", ModelKind::Pavement},
                           {"House", ModelKind::House},
                           {"Weeds", ModelKind::Weeds},
                           {"Station", ModelKind::Station},
                           {"Market", ModelKind::Market},
                           {"Park", ModelKind::Park},
                           {"Bridge", ModelKind::Bridge},
                           {"Yard", ModelKind::Yard},
                           {"Cutting", ModelKind::Cutting},
                           {"Tunnel", ModelKind::Tunnel},
                           {"Quay", ModelKind::Quay},
                           {"TunnelMouth", ModelKind::TunnelMouth},
                           {"Gate", ModelKind::Gate},
                           {"Skyline", ModelKind::Skyline},
                           {"Clouds", ModelKind::Clouds},
                           {"SkyTraffic", ModelKind::SkyTraffic},
                           {"Bird", ModelKind::Bird},
                           {"Flag", ModelKind::Flag},
                           {"WheelRim", ModelKind::WheelRim},
                           {"WheelStand", ModelKind::WheelStand},
                           {"Gondola", ModelKind::Gondola},
                           {"Booth", ModelKind::Booth},
                           {"Bush", ModelKind::Bush},
                           {"Wagon", ModelKind::Wagon},
                           {"WagonNose", ModelKind::WagonNose},
                           {"MovingWagonNose", ModelKind::MovingWagonNose},
                           {"LowBarrier", ModelKind::LowBarrier},
                           {"WallBarrier", ModelKind::WallBarrier},
                           {"HighBarrier", ModelKind::HighBarrier},
                           {"Ramp", ModelKind::Ramp},
                           {"Signal", ModelKind::Signal},
                           {"Tumbler", ModelKind::Tumbler},
                           {"Fan", ModelKind::Fan},
                           {"Pad", ModelKind::Pad},
                           {"PadLights", ModelKind::PadLights},
                           {"TapPad", ModelKind::TapPad},
                           {"SpeedHoop", ModelKind::SpeedHoop},
                           {"Coin", ModelKind::Coin},
                           {"DoubleCoins", ModelKind::DoubleCoins},
                           {"Key", ModelKind::Key},
                           {"Magnet", ModelKind::Magnet},
                           {"Jetpack", ModelKind::Jetpack},
                           {"SuperSneakers", ModelKind::SuperSneakers},
                           {"Pogostick", ModelKind::Pogostick},
                           {"DoubleScore", ModelKind::DoubleScore},
                           {"MysteryPowerup", ModelKind::MysteryPowerup},
                           {"MysteryBox", ModelKind::MysteryBox},
                           {"SuperMysteryBox", ModelKind::SuperMysteryBox},
                           {"Token", ModelKind::Token},
                           {"LetterTile", ModelKind::LetterTile},
                           {"PickupRing", ModelKind::PickupRing},
                           {"FigureShadow", ModelKind::FigureShadow},
                           {"Dais", ModelKind::Dais},
                           {"Sparkle", ModelKind::Sparkle},
                           {"BurstRing", ModelKind::BurstRing},
                           {"Pill", ModelKind::Pill},
                           {"Puff", ModelKind::Puff},
                           {"Flake", ModelKind::Flake},
                           {"Petal", ModelKind::Petal},
                           {"Sliver", ModelKind::Sliver},
                           {"SwipeArrow", ModelKind::SwipeArrow},
                           {"Glow", ModelKind::Glow},
                           {"Cat", ModelKind::Cat}});
}

}  // namespace

void RegisterArtTypes() {
  RegisterPlatformTypes();
  Register<Swatch>([](TypeBuilder<Swatch>& type) { type.TextForm<&ParseSwatch, &PrintSwatch>(); });
  RegisterCityTypes();
  RegisterModelKinds();
  RegisterFigureTypes();
  RegisterItemTypes();
  RegisterSoundTypes();
  RegisterAll<ModelMesh, SkyMaterial, ColorCellTexture, BendDrift>();
  RegisterAll<BoardDesign, BoardMesh>();
  RegisterAll<Drawing, DrawnTexture, Lettering, PaintedSheet, Plate>();
  RegisterAll<EarthMesh, GlobeToyMesh>();
}

}  // namespace Tevo
