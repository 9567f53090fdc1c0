/*
 * Keeps the one table that ties the names in content to the functions that model the toys. Named()
 * looks a row up and hands out a copy, and Build() runs its function and brings the result to the
 * common size. A row holds no shape, only the way to make one, so the table costs nothing until an
 * item is built, and each Build() models the toy anew.
 */
#include "art/items/Item.h"

#include <algorithm>

#include "art/items/Bag.h"
#include "art/items/Boxes.h"
#include "art/items/CityBadge.h"
#include "art/items/Packs.h"
#include "art/items/Prizes.h"
#include "art/items/Tokens.h"
#include "art/pickups/Pickups.h"

namespace Tevo::Art {
namespace {

// The columns are name, model, turn and whether it is fitted; a row that stops early takes the
// defaults, so "Coin" is turned by -14 and fitted. Lambdas wrap the models that need an argument
// or return more than a shape. They must capture nothing, or they would not convert to the plain
// function pointer. A box has three rows that build it separately: closed for its picture, and
// body and lid unfitted. Fitting would give body and lid each a longest side of 8, and the lid
// would no longer match the body.
constexpr Item Items[] = {
    {"Coin", [] { return Coin(Detail::Near).Solid; }},
    {"Key", [] { return Key().Solid.Rotate(Z, 40); }},
    {"CoinPack1", PocketChange, 0},
    {"CoinPack2", Sockful},
    {"CoinPack3", Hatful, 0},
    {"CoinPack4", SuitcaseOfCoins},
    {"CoinPack5", LuggageTrolley},
    {"CoinPack6", GoodsWagon},
    {"KeyPack1", SpareKey, 0},
    {"KeyPack2", KeyRing, 0},
    {"KeyPack3", CaretakersKeys, 0},
    {"Hoverboard", SingleBoard},
    {"HoverboardStack", StackOfBoards, -28},
    {"OddBoards", FanOfBoards, 0},
    {"Headstart", Headstart},
    {"ScoreBooster", ScoreBooster},
    {"Magnet", [] { return Magnet().Solid; }},
    {"Jetpack", [] { return Jetpack().Solid; }},
    {"SuperSneakers", [] { return SuperSneakers().Solid; }},
    {"DoubleScore", [] { return DoubleScore().Solid; }},
    {"DoubleCoins", [] { return DoubleCoins().Solid; }},
    {"WelcomePack", WelcomeBasket, 0},
    {"ValuePack1", DayTripSatchel},
    {"ValuePack2", HarbourBoat},
    {"ValuePack3", GrandTourBalloon, 0},
    {"GuestStar", GuestTicket},
    {"SprayCan", PaintCanToken},
    {"Boombox", RadioToken},
    {"Hat", HatToken, 0},
    {"Guitar", GuitarToken},
    {"UFO", SaucerToken, 0},
    {"Tokens", MixedTokens, 0},
    {"TrophyHeadphones", Earmuffs},
    {"TrophyLpblack", Record},
    {"TrophyTapeblack", Mixtape},
    {"TrophyGoldchainclock", GuardsWatch},
    {"TrophyDiamond", PoshPebble},
    {"TrophyGoldbar", GoldenSleeper, -30},
    {"TrophyGoldchaindollar", LuckyPenny},
    {"TrophyGoldskull", GoldenGrin},
    {"Trophies", MixedTrophies, 0},
    {"Tier0", [] { return Cup(Metal::Bronze); }, 0},
    {"Tier1", [] { return Cup(Metal::Silver); }, 0},
    {"Tier2", [] { return Cup(Metal::Gold); }, 0},
    {"Tier3", [] { return Cup(Metal::Diamond); }, 0},
    {"MedalBronze", [] { return Medal(Metal::Bronze); }},
    {"MedalSilver", [] { return Medal(Metal::Silver); }},
    {"MedalGold", [] { return Medal(Metal::Gold); }},
    {"MedalDiamond", [] { return Medal(Metal::Diamond); }},
    {"NewYorkBadge", [] { return CityBadge(Landmark::SteppedTower, 0x4FA3B8, 0xA3B05A); }, 0},
    {"CopenhagenBadge", [] { return CityBadge(Landmark::SpiredHall, 0x2F7FB5, 0x7FBF6A); }, 0},
    {"MarrakeshBadge", [] { return CityBadge(Landmark::SquareTower, 0x3E8FB0, 0xE8B07A); }, 0},
    {"SeoulBadge", [] { return CityBadge(Landmark::NeedleTower, 0x3B3F8F, 0x6FA08A); }, 0},
    {"LondonBadge", [] { return CityBadge(Landmark::ClockTower, 0x6B86A8, 0x6FAE62); }, 0},
    {"RomeBadge", [] { return CityBadge(Landmark::Arena, 0x4F94D0, 0x9DB05A); }, 0},
    {"ReykjavikBadge", [] { return CityBadge(Landmark::OrganChurch, 0x1F4C7A, 0xF0F6FC); }, 0},
    {"CairoBadge", [] { return CityBadge(Landmark::Pyramids, 0x2FA0B4, 0xF2CE86); }, 0},
    {"NairobiBadge", [] { return CityBadge(Landmark::Giraffe, 0xB5543F, 0xCDB04E); }, 0},
    {"MumbaiBadge", [] { return CityBadge(Landmark::Gateway, 0x8A4FA0, 0x7FB055); }, 0},
    {"TokyoBadge", [] { return CityBadge(Landmark::LatticeTower, 0x141A4A, 0x3F7080); }, 0},
    {"SydneyBadge", [] { return CityBadge(Landmark::SailRoofs, 0x1F8FE0, 0x86C862); }, 0},
    {"SanFranciscoBadge", [] { return CityBadge(Landmark::SuspensionBridge, 0x6FA8D8, 0x8FB86A); }, 0},
    {"RioBadge", [] { return CityBadge(Landmark::HilltopStatue, 0x14A8C0, 0x4FB85A); }, 0},
    {"AnyCityBadge", [] { return CityBadge(Landmark::BigWheel, 0x36A3DE, 0x7FBF6A); }, 0},
    {"MysteryBox", [] { return PlainBox().Closed(); }, -22},
    {"MysteryBoxBody", [] { return PlainBox().Body; }, 0, false},
    {"MysteryBoxLid", [] { return PlainBox().Lid; }, 0, false},
    {"SuperMysteryBox", [] { return SuperBox().Closed(); }, -22},
    {"SuperMysteryBoxBody", [] { return SuperBox().Body; }, 0, false},
    {"SuperMysteryBoxLid", [] { return SuperBox().Lid; }, 0, false},
    {"MiniMysteryBox", [] { return MiniBox().Closed(); }, -22},
    {"MiniMysteryBoxBody", [] { return MiniBox().Body; }, 0, false},
    {"MiniMysteryBoxLid", [] { return MiniBox().Lid; }, 0, false},
    {"TokenBox", [] { return TokenBox().Closed(); }, -22},
    {"TokenBoxBody", [] { return TokenBox().Body; }, 0, false},
    {"TokenBoxLid", [] { return TokenBox().Lid; }, 0, false},
    {"Mailbag", Mailbag, 0, false},
    {"MailbagCord", MailbagCord, 0, false},
};

}  // namespace

// In the order of the table, which lives as long as the program, so the span may be kept.
std::span<const Item> Item::All() { return Items; }

// The match is exact, including case, and the first of two equal names would win. An unknown or
// empty name gives nullopt. The copy stays valid, as its name views a literal and its model is a
// plain function.
std::optional<Item> Item::Named(std::string_view name) {
  for (const Item& item : Items)
    if (item.Name == name) return item;
  return std::nullopt;
}

Shape Item::Build() const {
  // An item that was made by default has no model and starts from an empty shape.
  Shape shape = Model ? Model() : Shape();
  // A single coin and a whole wagon come out equally large, so a model is free to choose its own
  // scale.
  return IsFitted ? shape.FitInto(8) : shape;
}

}  // namespace Tevo::Art
