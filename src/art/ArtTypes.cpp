/*
 * Registers the types of the art code so that they can be described and, for some, written as
 * text. Platform types go first, then the art types, partly through the registration functions of
 * the city, figure and sound code. `Swatch` and `ModelKind` have a text form, made of a pair of
 * functions that parse and print.
 */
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
#include "art/items/ItemMesh.h"
#include "art/items/ItemPicture.h"
#include "art/sound/SoundTypes.h"
#include "platform/PlatformTypes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace {

using namespace Art;

// Alpha is dropped, since a swatch holds three channels. Text that is no colour gives no swatch.
std::optional<Swatch> ParseSwatch(std::string_view text) {
  const std::optional<Color> color = ParseColor(text);
  if (!color) return std::nullopt;
  return Rgb(color->r, color->g, color->b);
}

std::string PrintSwatch(Swatch swatch) { return "#" + ToHexRgb({swatch.x, swatch.y, swatch.z}); }

std::string PrintModelKind(ModelKind kind) { return std::string(kind.Name); }

}  // namespace

void RegisterArtTypes() {
  RegisterPlatformTypes();
  Register<Swatch>([](TypeBuilder<Swatch>& type) { type.TextForm<&ParseSwatch, &PrintSwatch>(); });
  RegisterCityTypes();
  // A kind is written as its name alone, and reading looks the rest up in the table. An unknown
  // name gives no kind.
  Register<ModelKind>([](TypeBuilder<ModelKind>& type) { type.TextForm<&ModelKind::Named, &PrintModelKind>(); });
  RegisterFigureTypes();
  RegisterSoundTypes();
  RegisterAll<ModelMesh, SkyMaterial, ColorCellTexture, BendDrift>();
  RegisterAll<BoardDesign, BoardMesh>();
  RegisterAll<Drawing, DrawnTexture, Lettering, PaintedSheet, Plate>();
  RegisterAll<ItemMesh, ItemPicture>();
  RegisterAll<EarthMesh, GlobeToyMesh>();
}

}  // namespace Tevo
