/*
 * Gives names to the values of the enums that describe a city, so that they can be referred to by
 * text, and then registers two types through RegisterAll. Each enum has a call of its own that
 * pairs strings with enumerators, and the calls pass nothing to one another. A value added to one
 * of these enums has no name until a row is added here.
 */
#include "art/city/CityTypes.h"

#include "art/assets/CityPalette.h"
#include "art/assets/LandmarkMesh.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void RegisterCityTypes() {
  // Each row states its own value, so the order of the rows does not matter to the pairing. The
  // string is separate from the C++ name: renaming an enumerator leaves the registered name as it
  // was.
  RegisterEnum<RoofStyle>({{"WaterTank", RoofStyle::WaterTank},
                           {"SteppedGable", RoofStyle::SteppedGable},
                           {"Battlements", RoofStyle::Battlements},
                           {"SweptHip", RoofStyle::SweptHip},
                           {"Chimneys", RoofStyle::Chimneys},
                           {"Tiles", RoofStyle::Tiles},
                           {"SnowyGable", RoofStyle::SnowyGable},
                           {"Minarets", RoofStyle::Minarets},
                           {"Cones", RoofStyle::Cones},
                           {"Pavilions", RoofStyle::Pavilions},
                           {"Billboards", RoofStyle::Billboards},
                           {"Sails", RoofStyle::Sails},
                           {"Turrets", RoofStyle::Turrets},
                           {"Huts", RoofStyle::Huts}});
  // A house treats anything but Arch and Pill like Square, so a new style that is only registered
  // here would look like Square until WindowOutline gets a case for it.
  RegisterEnum<WindowStyle>(
      {{"Square", WindowStyle::Square}, {"Pill", WindowStyle::Pill}, {"Arch", WindowStyle::Arch}});
  // A city holds a list of these, and a house goes through that list in order. WindowBoxes and
  // Shutters are looked up while the windows are being made; the other six are added by AddTrim,
  // floor by floor.
  RegisterEnum<Trim>({{"WindowBoxes", Trim::WindowBoxes},
                      {"FireEscapes", Trim::FireEscapes},
                      {"Shutters", Trim::Shutters},
                      {"Balconies", Trim::Balconies},
                      {"Bays", Trim::Bays},
                      {"Signs", Trim::Signs},
                      {"Stripes", Trim::Stripes},
                      {"Lanterns", Trim::Lanterns}});
  RegisterEnum<TreeStyle>({{"Ball", TreeStyle::Ball},
                           {"Palm", TreeStyle::Palm},
                           {"Cypress", TreeStyle::Cypress},
                           {"Fir", TreeStyle::Fir},
                           {"Umbrella", TreeStyle::Umbrella}});
  // Giraffe is the name of a landmark below as well. The template argument tells which enum a row
  // belongs to, so the same text can stand in both.
  RegisterEnum<Ornament>({{"Bicycle", Ornament::Bicycle},
                          {"Column", Ornament::Column},
                          {"Elephant", Ornament::Elephant},
                          {"FoodCart", Ornament::FoodCart},
                          {"Giraffe", Ornament::Giraffe},
                          {"Obelisk", Ornament::Obelisk},
                          {"Parasol", Ornament::Parasol},
                          {"PhoneBox", Ornament::PhoneBox},
                          {"SeaLion", Ornament::SeaLion},
                          {"ShrineGate", Ornament::ShrineGate},
                          {"Snowman", Ornament::Snowman},
                          {"StoneLantern", Ornament::StoneLantern},
                          {"Surfboards", Ornament::Surfboards},
                          {"Urns", Ornament::Urns}});
  RegisterEnum<BridgeStyle>({{"Bow", BridgeStyle::Bow},
                             {"Suspension", BridgeStyle::Suspension},
                             {"Truss", BridgeStyle::Truss},
                             {"Stone", BridgeStyle::Stone},
                             {"Posts", BridgeStyle::Posts}});
  RegisterEnum<HallStyle>({{"Barrel", HallStyle::Barrel},
                           {"Mansard", HallStyle::Mansard},
                           {"Pointed", HallStyle::Pointed},
                           {"Canopies", HallStyle::Canopies}});
  // Lanterns is also a value of Trim; the two are separate values with no link between them.
  RegisterEnum<StallStyle>({{"Awnings", StallStyle::Awnings},
                            {"Parasols", StallStyle::Parasols},
                            {"Tents", StallStyle::Tents},
                            {"Lanterns", StallStyle::Lanterns}});
  RegisterEnum<Cargo>({{"Containers", Cargo::Containers}, {"Timber", Cargo::Timber}, {"Barrels", Cargo::Barrels}});
  // City keeps landmarks in a list that may be empty, whereas a style such as Cargo has exactly
  // one value in a city.
  RegisterEnum<Landmark>({{"Arena", Landmark::Arena},
                          {"ArchBridge", Landmark::ArchBridge},
                          {"BigWheel", Landmark::BigWheel},
                          {"ClockTower", Landmark::ClockTower},
                          {"Dome", Landmark::Dome},
                          {"Gateway", Landmark::Gateway},
                          {"Giraffe", Landmark::Giraffe},
                          {"HilltopStatue", Landmark::HilltopStatue},
                          {"KeyholeGate", Landmark::KeyholeGate},
                          {"LatticeTower", Landmark::LatticeTower},
                          {"NeedleTower", Landmark::NeedleTower},
                          {"OnionDomes", Landmark::OnionDomes},
                          {"OrganChurch", Landmark::OrganChurch},
                          {"Pagoda", Landmark::Pagoda},
                          {"Pyramids", Landmark::Pyramids},
                          {"SailRoofs", Landmark::SailRoofs},
                          {"SaucerTower", Landmark::SaucerTower},
                          {"SnowPeak", Landmark::SnowPeak},
                          {"Sphinx", Landmark::Sphinx},
                          {"SpiredHall", Landmark::SpiredHall},
                          {"SquareTower", Landmark::SquareTower},
                          {"SteppedTower", Landmark::SteppedTower},
                          {"Sugarloaf", Landmark::Sugarloaf},
                          {"SuspensionBridge", Landmark::SuspensionBridge},
                          {"TankDome", Landmark::TankDome},
                          {"TorchStatue", Landmark::TorchStatue},
                          {"WedgeTower", Landmark::WedgeTower},
                          {"Windmill", Landmark::Windmill}});
  // Comes after the enums, so the names above have already been handed over when these two types
  // are registered.
  RegisterAll<CityPalette, LandmarkMesh>();
}

}  // namespace Tevo::Art
