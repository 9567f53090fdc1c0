/*
 * Checks what a player owns: outfits of characters, upgrades of boards and borrowed cities. Static
 * helpers build characters and boards with one-letter parts, so that a whole set of locks can be
 * compared as a short string such as "bc". Ownership lies in a State apart from the Data; the
 * inventories of the profile hand it out, and the tests attach it to see how the same data answers
 * before and after.
 */
#include "meta/MetaTest.h"
#include "meta/owned/AvailableBoard.h"
#include "meta/owned/AvailableCharacter.h"
#include "meta/owned/MapCity.h"

namespace Tevo::Vaskor {
namespace {

using Outfit = CharacterOutfitIdentifier;

struct OwnedThingsTest : MetaTest {
  /// Its outfits are "a", "b", "c" and so on.
  static AvailableCharacter CharacterSoldFor(const ProductList& prices) {
    // The data is made anew for each call, so adding outfits to it does not touch another
    // character.
    AvailableCharacter character{std::make_shared<CharacterData>(CharacterData{"wren"})};
    // A price may be null, and the outfit still takes its letter and its place in the order.
    for (char id = 'a'; const auto& price : prices) character.Data->Outfits.emplace_back(new OutfitData{{id++}, price});
    return character;
  }

  static AvailableBoard BoardWith(std::string_view upgrades) {
    AvailableBoard board{std::make_shared<BoardData>(BoardData{"kipper"})};
    for (const char id : upgrades) board.Data->Upgrades.emplace_back(new BoardUpgradeData{{id}});
    return board;
  }

  // Joins the ids of the locked outfits in the order of the data; an empty string means that all
  // are open.
  static std::string LockedOutfits(const AvailableCharacter& character) {
    std::string locked;
    for (const auto& outfit : character.Data->Outfits)
      if (character.IsOutfitLocked(outfit->ID)) locked += outfit->ID;
    return locked;
  }
};

TEST_F(OwnedThingsTest, CompoundIdsTellMissingFromEmpty) {
  // The id has a third part, which is dropped.
  EXPECT_EQ(Outfit::FromID("wren.storm.extra"), Outfit("wren", "storm"));
  // Without a dot the outfit is missing, which is not the same as one made from the character
  // alone, although both are written "wren".
  EXPECT_NE(Outfit::FromID("wren"), Outfit("wren"));
  EXPECT_EQ(Outfit::FromID("wren").ToString(), "wren");
  EXPECT_EQ(Outfit("wren").ToString(), "wren");
  EXPECT_EQ(BoardUpgradeIdentifier::FromID("kipper.jumper").ToString(), "kipper.jumper");
}

TEST_F(OwnedThingsTest, TheRosterHoldsEachOutfitOnce) {
  // The repeated "wren.a" must not be held twice, and bram in the middle must not disturb the
  // order for wren.
  for (const char* id : {"wren.a", "wren.a", "wren.b", "bram.a", "wren.c"})
    Profile.CharacterInfo.AddCharacter(Outfit::FromID(id));
  EXPECT_THAT(Profile.CharacterInfo.GetCharacter("wren")->OwnedOutfits, ElementsAre("a", "b", "c"));
  EXPECT_FALSE(Profile.CharacterInfo.HasOutfit(Outfit("bram", "b")));
  // Four outfits are held, three by wren and one by bram, but the count is 2 and so not their
  // plain sum.
  EXPECT_EQ(Profile.CharacterInfo.NumberOfOwnedOutfits(), 2);
}

TEST_F(OwnedThingsTest, TokenOutfitsOpenInTurnAndOthersWithTheCharacter) {
  const auto hats = Priced(CurrencyType::Hat, 5);
  // The price alone makes the difference: all three outfits cost hats here, while the other
  // character mixes coins, keys and an outfit without a price.
  AvailableCharacter byTokens = CharacterSoldFor({hats, hats, hats});
  AvailableCharacter byCoins =
      CharacterSoldFor({Priced(CurrencyType::Coins, 0), Priced(CurrencyType::Keys, 1), nullptr});
  EXPECT_TRUE(byTokens.Data->IsUnlockableByTokens());
  EXPECT_FALSE(byCoins.Data->IsUnlockableByTokens());
  // Nobody owns anything yet, so in both cases only the first outfit is open.
  EXPECT_EQ(LockedOutfits(byTokens), "bc");
  EXPECT_EQ(LockedOutfits(byCoins), "bc");
  // The first outfit costs 0 coins and is not owned yet. Once it is owned, the same question gives
  // false.
  EXPECT_TRUE(byCoins.HasFreeOutfit());

  byCoins.SetLastSelectedOutfit("b");
  EXPECT_FALSE(byCoins.IsOwned()) << "trying something on is not buying it";

  // Both characters now share one state in which "a" is owned. With tokens that opens only the
  // next outfit, "b"; with other prices it opens all of them.
  byTokens.State = byCoins.State = Profile.CharacterInfo.AddCharacter(Outfit("wren", "a"));
  EXPECT_EQ(LockedOutfits(byTokens), "c");
  EXPECT_EQ(LockedOutfits(byCoins), "");
  EXPECT_FALSE(byCoins.HasFreeOutfit());
  EXPECT_EQ(byCoins.Data->GetPreviousOutfit("b")->ID, "a");
  EXPECT_EQ(byCoins.Data->GetPreviousOutfit("a"), nullptr);
}

TEST_F(OwnedThingsTest, ABoardsLookFollowsItsFirstTwoUpgrades) {
  const struct {
    // Look is the present variation, LookWithB the one the board would have with "b" switched on
    // as well. With "a" on, that is "all", as both of the first two are then on. A third upgrade
    // changes nothing: "c" alone still gives "default".
    std::string_view Upgrades, SwitchedOn, Look, LookWithB;
  } rows[] = {{"", "", "default", "default"}, {"ab", "", "default", "b"}, {"ab", "a", "a", "all"},
              {"ab", "b", "b", "b"},          {"ab", "ab", "all", "all"}, {"abc", "c", "default", "b"}};
  for (const auto& row : rows) {
    AvailableBoard board = BoardWith(row.Upgrades);
    // Only an owned upgrade can be switched, so this has to come before the loop.
    board.UnlockAllUpgrades();
    // The letter is taken by reference because the view is made from its address.
    for (const char& id : row.SwitchedOn) board.State->SetUpgradeState({&id, 1}, true);
    EXPECT_EQ(board.GetSelectedVariationID(), row.Look) << row.SwitchedOn;
    EXPECT_EQ(board.GetSelectedVariationIDWithUpgrade("b"), row.LookWithB) << row.SwitchedOn;
  }
  EXPECT_THAT(BoardWith("a").Data->GetAllVariationIDs(), ElementsAre("default", "a"));
  // The variation "all" needs a second upgrade; a board with one has just the default and that
  // one.
  EXPECT_THAT(BoardWith("ab").Data->GetAllVariationIDs(), ElementsAre("default", "a", "b", "all"));
}

TEST_F(OwnedThingsTest, AnUpgradeIsAddedOnceAndSwitchedOnlyWhenOwned) {
  BoardInventoryState& inventory = Profile.BoardInventoryInfo;
  const auto board = inventory.AddBoard(BoardUpgradeIdentifier("kipper"));
  // The upgrade is not owned yet, so this changes nothing and logs the first of the two errors
  // below.
  board->SetUpgradeState("jumper", true);
  EXPECT_EQ(inventory.NumberOfOwnedBoardUpgrades(), 0);
  // Adding an upgrade to a board that is already there returns the same entry, and the new upgrade
  // starts switched on.
  EXPECT_EQ(inventory.AddBoard(BoardUpgradeIdentifier("kipper", "jumper")), board);
  EXPECT_TRUE(board->IsUpgradeOn("jumper"));
  board->SetUpgradeState("jumper", false);
  // Adding it again logs the second error and must not switch it back on.
  inventory.AddBoard(BoardUpgradeIdentifier("kipper", "jumper"));
  EXPECT_FALSE(board->IsUpgradeOn("jumper"));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("kipper: Trying to set state for upgrade jumper"),
                                              HasSubstr("'jumper', but it's already owned. Board: kipper")));
}

TEST_F(OwnedThingsTest, ABorrowedCityEndsOnTheDot) {
  MapCity city{.State = std::make_shared<CityStateEntry>()};
  city.SetTemporarilyOwned(TimeSpan::FromHours(1));
  // One second before the hour is up the city is still owned; at 3600 seconds exactly it is not.
  Now.Advance(TimeSpan::FromSeconds(3599));
  EXPECT_TRUE(city.IsOwned());
  Now.Advance(TimeSpan::FromSeconds(1));
  EXPECT_FALSE(city.IsOwned());
}

}  // namespace
}  // namespace Tevo::Vaskor
