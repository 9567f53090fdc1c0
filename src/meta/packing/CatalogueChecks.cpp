/*
 * Checks a catalogue that has already been read, and collects a sentence for each mistake instead
 * of stopping at the first. VisitRecords walks the whole tree and hands over each record with its
 * type and place; CheckIfAnyOf then picks the Check overload for that type. The overloads ask for
 * things, texts and sellers through the Need helpers, which all end in Expect. Expect puts the
 * current place before the complaint, so the place has to be set before a record is checked.
 */
#include "meta/packing/CatalogueChecks.h"

#include <algorithm>
#include <set>

#include "meta/Lookup.h"
#include "meta/data/AllSections.h"
#include "meta/packing/RecordVisit.h"
#include "platform/text/Culture.h"
#include "platform/text/Text.h"
#include "platform/types/Types.h"

namespace Tevo::Vaskor::Meta::Data {
namespace {

using Texts = Dictionary<std::string, std::string>;

/// Which arguments a text shows; nothing when it is no format.
std::optional<std::set<int>> PlaceholdersOf(const std::string& text) {
  // Only arguments 0 to 3 are tried.
  constexpr int MostArguments = 4;
  std::set<int> shown;
  const std::vector<FormatArgument> zeros(MostArguments, 0);
  // Serves as the yardstick: an argument is shown if changing it from 0 to 1 changes the result.
  // For "{0} of {2}" this is "0 of 0"; argument 0 gives "1 of 0", argument 1 changes nothing and
  // argument 2 gives "0 of 1", so the answer is 0 and 2.
  const std::optional<std::string> plain = TryFormatList(text, zeros);
  if (!plain) return std::nullopt;
  for (int index = 0; index < MostArguments; ++index) {
    std::vector<FormatArgument> arguments = zeros;
    arguments[index] = 1;
    if (TryFormatList(text, arguments) != plain) shown.insert(index);
  }
  return shown;
}

class Checker {
 public:
  explicit Checker(const VaskorGameData& data) : _data(data) {}

  // Hands its list of mistakes over by moving it out, so a Checker is good for one run.
  std::vector<std::string> Run() {
    VisitRecords(
        TypeOf<VaskorGameData>(), &_data, [this](const TypeInfo& type, const void* record, const std::string& place) {
          _place = place;
          // An overload of Check takes part only if its record type stands in this list.
          CheckIfAnyOf<RewardItemData, ProductDataCollection, ProductData, ProductItemData, ProductGroupData, ShopData,
                       ShopWidgetData, SalesData, PromotionData, PromotionDisplayData, LootBoxDataCollection,
                       LootBoxData, LootTableDataCollection, LootTableEntryData, DefaultCharactersData, CharacterData,
                       DefaultBoardsData, BoardData, CityDataCollection, CityData, CharacterSetData,
                       CharacterSetSelectionData, MissionData, AchievementData, TrophyData, LiveEventData,
                       LootTableOverride, TopRunData, LocalizationDataCollection, LocalizationData>(type, record);
        });
    return std::move(_mistakes);
  }

 private:
  // Compares the record's runtime type with each listed type in turn and calls Check for the one
  // that matches. The cast relies on that exact match. Records of other types are passed over
  // without a complaint.
  template <class... Record>
  void CheckIfAnyOf(const TypeInfo& type, const void* record) {
    ((*type.CppType == typeid(Record) ? Check(*static_cast<const Record*>(record)) : void()), ...);
  }

  void Check(const RewardItemData& reward) { NeedThing(reward.Type, reward.ID); }

  // Products are stored under a key and also carry their own id; the two must agree, or a lookup
  // by key would give a product that calls itself something else.
  void Check(const ProductDataCollection& section) {
    for (const auto& [key, product] : section.Products)
      Expect(key == product->Id, "holds '{0}' under '{1}'", product->Id, key);
  }

  void Check(const ProductData& product) {
    Expect(product.GetMainItem(), "gives nothing of its own type");
    NeedTexts({product.Name, product.Description});
  }

  // The item's type decides where its id is looked up. Types without a case of their own must name
  // an upgrade ladder of the shop, with "doubleCoins" as the one id that needs no ladder.
  void Check(const ProductItemData& item) {
    switch (item.Type) {
      case ProductType::CurrencyPack: return NeedThing(RewardType::Currency, item.Id);
      case ProductType::LootBox: return NeedThing(RewardType::LootBox, item.Id);
      case ProductType::Character: return NeedThing(RewardType::Character, item.Id);
      case ProductType::Hoverboard: return NeedThing(RewardType::Hoverboard, item.Id);
      case ProductType::City: return NeedThing(RewardType::City, item.Id);
      default: Need(item.Id == "doubleCoins" || _data.Shop()->Boosts.Upgrades.ContainsKey(item.Id), "upgrade", item.Id);
    }
  }

  void Check(const ProductGroupData& group) { NeedTexts({group.Name, group.Subtitle}); }

  // Each ladder must sell its own powerup in steps of one, starting at 1: the first product gives
  // level 1, the second level 2, and so on. The count starts anew for each ladder. A product
  // without a main item is reported too, as the null test comes before its fields are read.
  void Check(const ShopData& shop) {
    Need(shop.GetValuePacksProductsGroup(), "group", shop.ValuePacksGroupId);
    for (const auto& [powerup, ladder] : shop.Boosts.Upgrades)
      for (int level = 1; const auto& product : ladder) {
        const ProductItemData* item = product->GetMainItem();
        Expect(item && item->Id == powerup && item->Value == level, "sells '{0}' as level {1} of {2}", product->Id,
               level, powerup);
        ++level;
      }
  }

  void Check(const ShopWidgetData& widget) {
    NeedTexts({widget.Text});
    const auto& promotions = _data.Promotions()->Promotions;
    const auto isMeant = [&](const auto& promotion) { return promotion->MatchesId(widget.Promotion); };
    // A widget may do without a promotion; a name that is given must match one.
    Need(widget.Promotion.empty() || std::any_of(promotions.begin(), promotions.end(), isMeant), "promotion",
         widget.Promotion);
  }

  // A sale is for either a product or a group, and only the id that applies is looked up.
  void Check(const SalesData& sale) {
    if (sale.IsProductSale())
      Need(_data.Products()->GetProduct(sale.ProductID), "product", sale.ProductID);
    else
      Need(_data.Shop()->GetProductGroup(sale.ProductGroupID), "group", sale.ProductGroupID);
  }

  void Check(const PromotionData& promotion) {
    NeedTexts({promotion.PromotionStartedNotificationKey, promotion.LastCallNotificationKey});
  }

  void Check(const PromotionDisplayData& display) {
    NeedTexts({display.HeadlineTextKey, display.BodyTextKey, display.AdditionalTextKey, display.ButtonTextKey});
  }

  void Check(const LootBoxDataCollection& section) {
    for (const auto& [key, box] : section.LootBoxes) Expect(key == box->ID, "holds '{0}' under '{1}'", box->ID, key);
  }

  void Check(const LootBoxData& box) { NeedTexts({box.Name}); }

  // The keys of the weights are names of currencies, and each must be of a token type.
  void Check(const LootTableDataCollection& section) {
    for (const auto& [token, weight] : section.TokenWeights) NeedToken(token);
  }

  // Equal bounds are fine and give a fixed amount of room: 5 to 5 passes, 6 to 5 does not.
  void Check(const LootTableEntryData& entry) {
    Expect(entry.Min <= entry.Max, "has its min above its max");
    switch (entry.Type) {
      case LootTableEntryType::Currency: return NeedThing(RewardType::Currency, entry.ID);
      case LootTableEntryType::LootBox: return NeedThing(RewardType::LootBox, entry.ID);
      case LootTableEntryType::Trophy: return Need(_data.TrophySets()->GetDataById(entry.ID), "trophy set", entry.ID);
      default:
        // For the remaining types the id is optional, but one that is given must name a token.
        if (!entry.ID.empty()) NeedToken(entry.ID);
    }
  }

  void Check(const DefaultCharactersData& defaults) {
    for (const std::string& id : defaults.StartingCharacterIDs) NeedThing(RewardType::Character, id);
    NeedThing(RewardType::Character, defaults.FacebookLoginCharacterID);
  }

  // Outfit names share the family of the character's own: a character "a" with an outfit "b" needs
  // the texts "characters.a.name" and "characters.a.b". The product that unlocks an outfit must
  // give the combined id of both.
  void Check(const CharacterData& character) {
    NeedFields("characters", character.ID, {"name"});
    for (const auto& outfit : character.Outfits) {
      NeedFields("characters", character.ID, {outfit->ID});
      NeedSeller(outfit->UnlockProduct, CharacterOutfitIdentifier::BuildString(character.ID, outfit->ID));
    }
  }

  void Check(const DefaultBoardsData& defaults) {
    for (const std::string& id : defaults.StartingBoardIDs) NeedThing(RewardType::Hoverboard, id);
  }

  // The board and its upgrades are sold separately, so each is compared with its own product: the
  // board by its plain id, an upgrade by the id built from both.
  void Check(const BoardData& board) {
    NeedFields("boards", board.ID, {"name", "description"});
    NeedSeller(board.UnlockProduct, board.ID);
    for (const auto& upgrade : board.Upgrades)
      NeedSeller(upgrade->UnlockProduct, BoardUpgradeIdentifier::BuildString(board.ID, upgrade->ID));
  }

  void Check(const CityDataCollection& section) {
    NeedThing(RewardType::City, section.FallbackBundledCityID);
    for (const FeatureCityData& feature : section.FeaturedCityData) NeedThing(RewardType::City, feature.FeaturedCityID);
  }

  void Check(const CityData& city) {
    NeedFields("cities", city.ID, {"name", "flavorText", "flavorSubText"});
    NeedSeller(city.UnlockProduct, city.ID);
  }

  void Check(const CharacterSetData& set) {
    // Empty ids are passed over as places without a character.
    for (const std::string& id : set.Characters)
      if (!id.empty()) NeedThing(RewardType::Character, id);
  }

  void Check(const CharacterSetSelectionData& selection) {
    const auto set = FindBy(_data.Hunts()->CharacterHunt.Sets, &CharacterSetData::ID, selection.Set);
    // Leaves here, since the check below reads the set's characters.
    if (!set) return Need(false, "character set", selection.Set);
    const auto everybodyHas = [this](const std::string& id) {
      return Holds(_data.Characters()->DefaultCharacters.StartingCharacterIDs, id);
    };
    // One starting character in the set is enough. An empty set fails, because any_of finds nobody
    // in it.
    Expect(std::ranges::any_of(set->Characters, everybodyHas), "selects a set that has nobody whom a new player has");
  }

  void Check(const MissionData& mission) {
    // Missions have no id of their own here; target and condition joined by an underscore make the
    // middle part of the key.
    NeedFields("missions", Format("{0}_{1}", mission.Target, mission.Condition), {"description"});
  }

  // Goals must rise strictly from tier to tier. With 10, 20, 20, 40 the complaint names tier 2, as
  // tiers are counted from 0 and the third goal does not exceed the second.
  void Check(const AchievementData& achievement) {
    const std::string name = TextOf(achievement.Type);
    Expect(achievement.Tiers.size() == 4, "has not four tiers");
    // A trophy set is handed in for each tier and collected anew, so its goal is always 1.
    for (std::size_t tier = 1; tier < achievement.Tiers.size() && !IsTrophy(achievement.Type); ++tier)
      Expect(achievement.Tiers[tier].Goal > achievement.Tiers[tier - 1].Goal, "asks no more in tier {0} than before",
             tier);
    NeedFields("achievements", name, {"title", "description"});
    // The name of a trophy achievement's type is also the id of its set.
    if (IsTrophy(achievement.Type)) Need(_data.TrophySets()->GetDataById(name), "trophy set", name);
  }

  void Check(const TrophyData& set) {
    // Dots separate the parts of a text key, so those inside a trophy's name become underscores:
    // "a.b" needs "trophies.a_b.name".
    for (const std::string& trophy : set.Targets) NeedFields("trophies", Replace(trophy, ".", "_"), {"name"});
  }

  void Check(const LiveEventData& event) { NeedTexts({event.NotificationText}); }

  // Both lists must have the same length, and each entry to be replaced must equal one in the
  // table. Changing an entry in the table therefore means changing it in the override as well.
  void Check(const LootTableOverride& swap) {
    Expect(swap.ToOverride.size() == swap.ToOverrideWith.size(), "has entries without a partner");
    const auto table = _data.LootTables()->GetLootTableData(swap.LootTableId);
    // The comparison below needs the table, so a missing one is reported alone.
    if (!table) return Need(false, "loot table", swap.LootTableId);
    for (const LootTableEntryData& replaced : swap.ToOverride)
      Expect(std::any_of(table->Entries.begin(), table->Entries.end(),
                         [&](const auto& entry) { return entry.Equals(replaced); }),
             "replaces an entry that '{0}' does not have", table->ID);
  }

  void Check(const TopRunData& section) {
    for (const std::string& country : section.Countries) NeedFields("countries", country, {"name"});
  }

  void Check(const LocalizationDataCollection& section) {
    for (const EnumMember& currency : TypeOf<CurrencyType>().Members)
      if (currency.Value != 0) NeedFields("currencies", currency.Name, {"rewardText", "rewardSubtitle"});
    // Each language needs its own name as a text, under "ui.languages" and its code.
    for (const LocalizationData& language : section.Languages) NeedFields("ui", "languages", {language.Language});
  }

  /// Every language has the keys and placeholders of the first.
  void Check(const LocalizationData& language) {
    Need(Culture::Find(language.Language), "culture", language.Language);
    const Texts& first = FirstLanguage();
    // This loop finds keys that the language lacks; the next one finds keys that only it has.
    // Together they make both sets of keys equal.
    for (const auto& [key, text] : first)
      Expect(language.LanguageData.ContainsKey(key), "lacks {0} in '{1}'", key, language.Language);
    for (const auto& [key, text] : language.LanguageData) {
      const auto placeholders = PlaceholdersOf(text);
      Expect(!text.empty() && placeholders, "has no usable text for {0} in '{1}'", key, language.Language);
      Expect(first.ContainsKey(key), "has {0} only in '{1}'", key, language.Language);
      // Compares sets, so a translation may reorder or repeat its placeholders: "{1}: {0}" matches
      // "{0} {1}". A text that is no format has been reported above and is not compared again.
      if (const std::string* original = first.Find(key); original && placeholders)
        Expect(placeholders == PlaceholdersOf(*original), "has other placeholders for {0} in '{1}'", key,
               language.Language);
    }
  }

  // Tells whether an id can be given out as the type says. Ids of characters and boards may carry
  // an outfit or upgrade as a second part, which must then belong to that very character or board.
  bool Exists(RewardType type, const std::string& id) const {
    switch (type) {
      case RewardType::Currency: return Currency::TryToCurrency(id).has_value();
      case RewardType::LootBox: return _data.LootBoxes()->LootBoxes.ContainsKey(id);
      case RewardType::Character: {
        const auto [characterId, outfitId] = CharacterOutfitIdentifier::FromID(id);
        const auto character = _data.Characters()->GetCharacter(*characterId);
        return character && (!outfitId || character->GetOutfit(*outfitId));
      }
      case RewardType::Hoverboard: {
        const auto [boardId, upgradeId] = BoardUpgradeIdentifier::FromID(id);
        const auto board = _data.Boards()->GetBoard(*boardId);
        return board && (!upgradeId || board->GetUpgrade(*upgradeId));
      }
      case RewardType::City: {
        const auto city = FindBy(_data.Cities()->CityData, &CityData::ID, id);
        // A city that is in the catalogue but not active counts as missing.
        return city && city->IsActive;
      }
      // Trophies pass with whatever id they have, and types without a case fail.
      default: return type == RewardType::Trophy;
    }
  }

  void NeedThing(RewardType type, const std::string& id) { Need(Exists(type, id), TextOf(type), id); }

  void NeedToken(const std::string& name) {
    // An unknown name becomes CurrencyType::None and goes through the same test.
    Need(Currency::IsTokenType(Currency::TryToCurrency(name).value_or(CurrencyType::None)), "token", name);
  }

  // No product means that there is nothing to compare. Otherwise its main item must give exactly
  // this id, so that buying it unlocks what refers to it.
  void NeedSeller(const std::shared_ptr<ProductData>& product, const std::string& id) {
    if (!product) return;
    const ProductItemData* item = product->GetMainItem();
    Expect(item && item->Id == id, "is unlocked by '{0}', which does not give '{1}'", product->Id, id);
  }

  /// An empty key asks for nothing.
  void NeedTexts(std::initializer_list<std::string_view> keys) {
    for (std::string_view key : keys) Need(key.empty() || FirstLanguage().ContainsKey(key), "text", key);
  }

  // Builds keys of three parts, such as "boards.b.name" for the family "boards", the entry "b" and
  // the field "name".
  void NeedFields(std::string_view family, std::string_view entry, std::initializer_list<std::string_view> fields) {
    for (std::string_view field : fields) NeedTexts({Join(".", {family, entry, field})});
  }

  // The yardstick for keys and placeholders, so the order of the languages matters. Without any
  // language it is an empty table, and each key that is asked for is reported as missing.
  const Texts& FirstLanguage() const {
    static const Texts none;
    const auto& languages = _data.Localization()->Languages;
    return languages.empty() ? none : languages.front().LanguageData;
  }

  // Takes a flag, a pointer or an optional alike, as Expect only tests whether it is there.
  void Need(const auto& found, std::string_view kind, std::string_view id) {
    Expect(found, "needs the {0} '{1}', which does not exist", kind, id);
  }

  // The arguments are worked out before the test, so they have to be readable even when the
  // condition holds.
  void Expect(const auto& holds, std::string_view complaint, const auto&... arguments) {
    if (!holds) _mistakes.push_back(_place + " " + Format(complaint, arguments...));
  }

  // Only referred to, so the catalogue must outlive the Checker.
  const VaskorGameData& _data;
  std::string _place;
  std::vector<std::string> _mistakes;
};

}  // namespace

std::vector<std::string> CheckCatalogue(const VaskorGameData& data) { return Checker(data).Run(); }

}  // namespace Tevo::Vaskor::Meta::Data
