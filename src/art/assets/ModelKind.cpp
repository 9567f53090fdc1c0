/*
 * Ties each model name to the function that builds it, its pose as a toy and the distances of its
 * levels of detail. The builders take different parameters, so small templates wrap each in a
 * function that takes a `ModelOrder` and picks the arguments out of it. The table is a
 * compile-time constant; `Named` searches it and returns a copy of the row. A mesh then calls
 * `Build` with a full order once for each level, while `BuildToy` calls it with an empty one.
 */
#include "art/assets/ModelKind.h"

#include "art/city/House.h"
#include "art/city/Skyline.h"
#include "art/city/Street.h"
#include "art/city/Wildlife.h"
#include "art/effects/Sparks.h"
#include "art/figures/Body.h"
#include "art/furniture/Obstacles.h"
#include "art/furniture/Wagon.h"
#include "art/items/Bag.h"
#include "art/items/Boxes.h"
#include "art/items/CityBadge.h"
#include "art/items/Packs.h"
#include "art/items/Prizes.h"
#include "art/items/Tokens.h"
#include "art/kit/Lights.h"
#include "art/pickups/Pickups.h"
#include "art/places/Places.h"
#include "platform/base/Errors.h"

namespace Tevo::Art {
namespace {

/// The part of an order that a parameter of that type stands for; any number is the variant.
template <class T>
T PartOf(const ModelOrder& order) {
  // The match is on the exact parameter type, and whatever is neither a city nor a detail gets the
  // variant by a cast. For an order with variant 3 at `Detail::Far`, `PlainWagon` is called with
  // the palette, 3 and `Detail::Far`.
  if constexpr (std::is_same_v<T, const City&>) {
    // Kinds that take a city cannot be built from an order without a palette, such as the empty
    // one of `BuildToy`.
    if (!order.Palette) throw InvalidOperationError("The mesh " + order.Name + " needs the palette of a city.");
    return *order.Palette;
  } else if constexpr (std::is_same_v<T, Detail>) {
    return order.Detail;
  } else {
    return T(order.Variant);
  }
}

// Left without a body, so that anything but a plain function fails to compile.
template <auto Recipe>
struct Maker;
// Deduces the parameter list from the function's own type, so a recipe needs no registration
// beyond its row. Default arguments are not part of that type: each parameter is filled from the
// order, even one that has a default.
template <class Result, class... Parameters, Result (*Recipe)(Parameters...)>
struct Maker<Recipe> {
  // The braces turn a bare shape into a model too. A city is passed by reference into the order,
  // which outlives the call.
  static Model Build(const ModelOrder& order) { return {Recipe(PartOf<Parameters>(order)...)}; }
};
/// Makes a model or a shape by a function that takes parts of the order.
template <auto Recipe>
constexpr auto By = &Maker<Recipe>::Build;

/// By a function with fixed arguments.
template <auto Recipe, auto... Arguments>
Model Fixed(const ModelOrder&) {
  // The order is not read, so variant, palette and detail make no difference to such a kind.
  return {Recipe(Arguments...)};
}

// Builds the whole box in its shut state, as one shape.
template <auto Box>
Model Closed(const ModelOrder&) {
  return {Box().Closed()};
}

// Builds the same box as `Closed` does and keeps one member of it. `MysteryBox`, `MysteryBoxBody`
// and `MysteryBoxLid` all come from `PlainBox`, so a change there reaches the whole and its parts
// together.
template <auto Box, Shape LootBox::*Part>
Model PartOfBox(const ModelOrder&) {
  return {Box().*Part};
}

Model FigureShadow() { return {RoundShadow().Move(0, ShadowHeight, 0)}; }
Model StandingDais() { return {Dais(), RoundShadow(8).Move(0, ShadowHeight, -1)}; }
Model CityBird(const City& city, int wings) { return Bird(city.Birds, Wings(wings)); }
// Here the variant is a switch: 0 follows the level of detail, and any other number gives the far
// rim even close up.
Model CityWheelRim(const City& city, int isCoarse, Detail detail) {
  return WheelRim(city, isCoarse ? Detail::Far : detail);
}
// Places past the end wrap round: 0 is A, 25 is Z and 27 is B. The remainder of a negative number
// is negative in C++, so the place must be 0 or more.
Model Letter(int placeInAlphabet) { return LetterTile(std::string(1, char('A' + placeInAlphabet % 26))); }

// An order carries a single number, which the livery takes up. The nose and the motion therefore
// become separate kinds, each with a wrapper that fixes them.
Model PlainWagon(const City& city, int livery, Detail detail) { return Wagon(city, {livery}, detail); }
Model WagonNose(const City& city, int livery, Detail detail) {
  return Wagon(city, {.Livery = livery, .HasNose = true}, detail);
}
Model MovingWagonNose(const City& city, int livery, Detail detail) {
  return Wagon(city, {.Livery = livery, .HasNose = true, .IsMoving = true}, detail);
}

using Toy = ModelKind::ToyPose;
// Fills the place of the pose in rows that go on to give distances, since the values of a row go
// by position. Rows that end earlier get the same empty pose by default.
constexpr std::nullopt_t NotAToy = std::nullopt;
constexpr Toy Frontal{.Turn = 0};
constexpr Toy BoxPose{.Turn = -22};

// The names are what content refers to, so renaming a row breaks whatever uses the old name, and
// they must be unique because the first match wins. Distances read as middle, far and coarse:
// `{170, 430}` keeps the coarse default of 1600, `{300}` has no far level, and `{.Coarse = 3500}`
// has neither middle nor far.
constexpr ModelKind Kinds[] = {
    // Made from a city's palette.
    {"Rails", By<Rails>, NotAToy, {170, 430}},
    {"TrackBed", By<TrackBed>},
    {"Pavement", By<Pavement>, NotAToy, {200, 640}},
    {"House", By<House>, NotAToy, {260, 640}},
    {"Weeds", By<Weeds>},
    {"Station", By<Station>, NotAToy, {200, 640}},
    {"Market", By<Market>, NotAToy, {200, 640}},
    {"Park", By<Park>, NotAToy, {200, 640}},
    {"Bridge", By<Bridge>, NotAToy, {200, 640}},
    {"Yard", By<Yard>, NotAToy, {200, 640}},
    {"Cutting", By<Cutting>, NotAToy, {200, 640}},
    {"Tunnel", By<Tunnel>, NotAToy, {200, 640}},
    {"Square", By<Square>, NotAToy, {200, 640}},
    {"SquareLandmark", By<SquareLandmark>},
    {"Quay", By<Quay>},
    {"TunnelMouth", By<TunnelMouth>},
    {"Gate", By<Gate>},
    {"Skyline", By<Skyline>, NotAToy, {.Coarse = 3500}},
    {"Clouds", By<Clouds>, NotAToy, {.Coarse = 3500}},
    {"SkyTraffic", By<SkyTraffic>, NotAToy, {.Coarse = 3500}},
    {"Bird", By<CityBird>},
    {"Flag", By<Flag>},
    {"WheelRim", By<CityWheelRim>, NotAToy, {250, 640}},
    {"WheelStand", By<WheelStand>},
    {"Gondola", By<Gondola>, NotAToy, {250, 640}},
    {"Booth", By<Booth>},
    {"Wagon", By<PlainWagon>, NotAToy, {220, 620}},
    {"WagonNose", By<WagonNose>, NotAToy, {220, 620}},
    {"MovingWagonNose", By<MovingWagonNose>, NotAToy, {220, 620}},

    // The same in every city.
    {"LowBarrier", By<LowBarrier>, NotAToy, {300}},
    {"WallBarrier", By<WallBarrier>, NotAToy, {300}},
    {"HighBarrier", By<HighBarrier>, NotAToy, {300}},
    {"Ramp", By<Ramp>, NotAToy, {300}},
    {"Bush", By<Bush>, NotAToy, {300}},
    {"Signal", By<Signal>},
    {"Tumbler", By<Tumbler>},
    {"Fan", By<Fan>},
    {"Pad", By<Pad>},
    {"PadLights", By<PadLights>},
    {"TapPad", By<TapPad>},
    {"SpeedHoop", By<SpeedHoop>},
    {"FigureShadow", By<FigureShadow>},
    {"Dais", By<StandingDais>},
    {"Cat", By<Cat>},

    // Effects.
    {"Sparkle", By<Sparkle>},
    {"BurstRing", By<BurstRing>},
    {"Pill", By<Pill>},
    {"Puff", By<Puff>},
    {"Flake", By<Flake>},
    {"Petal", By<Petal>},
    {"Sliver", By<Sliver>},
    {"SwipeArrow", By<SwipeArrow>},
    {"Glow", By<Glow>},

    // Pickups that no menu shows.
    {"Pogostick", By<Pogostick>},
    {"MysteryPowerup", By<MysteryPowerup>},
    {"Token", By<Token>},
    {"LetterTile", By<Letter>},
    {"PickupRing", By<PickupRing>},

    // Toys, some of which are also pickups.
    {"Coin", By<Coin>, Toy(), {150, 480}},
    {"Key", By<Key>, Toy{.Tilt = 40}},
    {"CoinPack1", By<PocketChange>, Frontal},
    {"CoinPack2", By<Sockful>, Toy()},
    {"CoinPack3", By<Hatful>, Frontal},
    {"CoinPack4", By<SuitcaseOfCoins>, Toy()},
    {"CoinPack5", By<LuggageTrolley>, Toy()},
    {"CoinPack6", By<GoodsWagon>, Toy()},
    {"KeyPack1", By<SpareKey>, Frontal},
    {"KeyPack2", By<KeyRing>, Frontal},
    {"KeyPack3", By<CaretakersKeys>, Frontal},
    {"Hoverboard", By<SingleBoard>, Toy()},
    {"HoverboardStack", By<StackOfBoards>, Toy{.Turn = -28}},
    {"OddBoards", By<FanOfBoards>, Frontal},
    {"Headstart", By<Headstart>, Toy()},
    {"ScoreBooster", By<ScoreBooster>, Toy()},
    {"Magnet", By<Magnet>, Toy()},
    {"Jetpack", By<Jetpack>, Toy()},
    {"SuperSneakers", By<SuperSneakers>, Toy()},
    {"DoubleScore", By<DoubleScore>, Toy()},
    {"DoubleCoins", By<DoubleCoins>, Toy()},
    {"WelcomePack", By<WelcomeBasket>, Frontal},
    {"ValuePack1", By<DayTripSatchel>, Toy()},
    {"ValuePack2", By<HarbourBoat>, Toy()},
    {"ValuePack3", By<GrandTourBalloon>, Frontal},
    {"GuestStar", By<GuestTicket>, Toy()},
    {"SprayCan", By<PaintCanToken>, Toy()},
    {"Boombox", By<RadioToken>, Toy()},
    {"Hat", By<HatToken>, Frontal},
    {"Guitar", By<GuitarToken>, Toy()},
    {"UFO", By<SaucerToken>, Frontal},
    {"Tokens", By<MixedTokens>, Frontal},
    {"TrophyHeadphones", By<Earmuffs>, Toy()},
    {"TrophyLpblack", By<Record>, Toy()},
    {"TrophyTapeblack", By<Mixtape>, Toy()},
    {"TrophyGoldchainclock", By<GuardsWatch>, Toy()},
    {"TrophyDiamond", By<PoshPebble>, Toy()},
    {"TrophyGoldbar", By<GoldenSleeper>, Toy{.Turn = -30}},
    {"TrophyGoldchaindollar", By<LuckyPenny>, Toy()},
    {"TrophyGoldskull", By<GoldenGrin>, Toy()},
    {"Trophies", By<MixedTrophies>, Frontal},
    {"Tier0", Fixed<Cup, Metal::Bronze>, Frontal},
    {"Tier1", Fixed<Cup, Metal::Silver>, Frontal},
    {"Tier2", Fixed<Cup, Metal::Gold>, Frontal},
    {"Tier3", Fixed<Cup, Metal::Diamond>, Frontal},
    {"MedalBronze", Fixed<Medal, Metal::Bronze>, Toy()},
    {"MedalSilver", Fixed<Medal, Metal::Silver>, Toy()},
    {"MedalGold", Fixed<Medal, Metal::Gold>, Toy()},
    {"MedalDiamond", Fixed<Medal, Metal::Diamond>, Toy()},
    {"NewYorkBadge", Fixed<CityBadge, Landmark::SteppedTower, 0x4FA3B8, 0xA3B05A>, Frontal},
    {"CopenhagenBadge", Fixed<CityBadge, Landmark::SpiredHall, 0x2F7FB5, 0x7FBF6A>, Frontal},
    {"MarrakeshBadge", Fixed<CityBadge, Landmark::SquareTower, 0x3E8FB0, 0xE8B07A>, Frontal},
    {"SeoulBadge", Fixed<CityBadge, Landmark::NeedleTower, 0x3B3F8F, 0x6FA08A>, Frontal},
    {"LondonBadge", Fixed<CityBadge, Landmark::ClockTower, 0x6B86A8, 0x6FAE62>, Frontal},
    {"RomeBadge", Fixed<CityBadge, Landmark::Arena, 0x4F94D0, 0x9DB05A>, Frontal},
    {"ReykjavikBadge", Fixed<CityBadge, Landmark::OrganChurch, 0x1F4C7A, 0xF0F6FC>, Frontal},
    {"CairoBadge", Fixed<CityBadge, Landmark::Pyramids, 0x2FA0B4, 0xF2CE86>, Frontal},
    {"NairobiBadge", Fixed<CityBadge, Landmark::Giraffe, 0xB5543F, 0xCDB04E>, Frontal},
    {"MumbaiBadge", Fixed<CityBadge, Landmark::Gateway, 0x8A4FA0, 0x7FB055>, Frontal},
    {"TokyoBadge", Fixed<CityBadge, Landmark::LatticeTower, 0x141A4A, 0x3F7080>, Frontal},
    {"SydneyBadge", Fixed<CityBadge, Landmark::SailRoofs, 0x1F8FE0, 0x86C862>, Frontal},
    {"SanFranciscoBadge", Fixed<CityBadge, Landmark::SuspensionBridge, 0x6FA8D8, 0x8FB86A>, Frontal},
    {"RioBadge", Fixed<CityBadge, Landmark::HilltopStatue, 0x14A8C0, 0x4FB85A>, Frontal},
    {"AnyCityBadge", Fixed<CityBadge, Landmark::BigWheel, 0x36A3DE, 0x7FBF6A>, Frontal},
    {"MysteryBox", Closed<PlainBox>, BoxPose},
    {"SuperMysteryBox", Closed<SuperBox>, BoxPose},
    {"MiniMysteryBox", Closed<MiniBox>, BoxPose},
    {"TokenBox", Closed<TokenBox>, BoxPose},

    // Parts of toys, which move apart.
    {"MysteryBoxBody", PartOfBox<PlainBox, &LootBox::Body>},
    {"MysteryBoxLid", PartOfBox<PlainBox, &LootBox::Lid>},
    {"SuperMysteryBoxBody", PartOfBox<SuperBox, &LootBox::Body>},
    {"SuperMysteryBoxLid", PartOfBox<SuperBox, &LootBox::Lid>},
    {"MiniMysteryBoxBody", PartOfBox<MiniBox, &LootBox::Body>},
    {"MiniMysteryBoxLid", PartOfBox<MiniBox, &LootBox::Lid>},
    {"TokenBoxBody", PartOfBox<TokenBox, &LootBox::Body>},
    {"TokenBoxLid", PartOfBox<TokenBox, &LootBox::Lid>},
    {"Mailbag", By<Mailbag>},
    {"MailbagCord", By<MailbagCord>},
};

}  // namespace

// The view stays valid for the whole run, as the table is static.
std::span<const ModelKind> ModelKind::All() { return Kinds; }

// Also serves as the parser of the kind's text form. The match is exact, including case.
std::optional<ModelKind> ModelKind::Named(std::string_view name) {
  for (const ModelKind& kind : Kinds)
    if (kind.Name == name) return kind;
  return std::nullopt;
}

Shape ModelKind::BuildToy() const {
  // A default-made kind has no builder and gives an empty shape.
  if (!Build) return {};
  // Shadow and light are left out, as a toy is its solid part alone.
  Shape toy = Build({}).Solid;
  // Fitting follows the tilt because turning a shape changes its extents: a key fitted first and
  // then tilted by 40 degrees would no longer measure 8. `Turn` is not applied here.
  return Pose ? toy.Rotate(Z, Pose->Tilt).FitInto(8) : toy;
}

}  // namespace Tevo::Art
