/*
 * Checks built content against the game's catalogue and returns its complaints in words.
 * ArtChecker goes through the catalogue's sections, notes the entry under examination, looks art
 * up with Need and hands what must be unique to Claim. Complain puts the current entry before each
 * finding, so _entry has to be set before a lookup. A finding does not end the check: a failed
 * lookup yields null, which the later steps accept.
 */
#include "app/packing/MissingArt.h"

#include <map>

#include "assets/configs/CityIconAssetSystem.h"
#include "meta/TopRunBracket.h"
#include "meta/data/AllSections.h"
#include "meta/data/VaskorGameData.h"
#include "offers/tokens/SeasonTokenAssetSystem.h"
#include "offers/visuals/CurrencyVisuals.h"
#include "offers/visuals/IconCollection.h"
#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Sprite.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/types/Types.h"
#include "screens/events/contests/GetResultSlice.h"
#include "screens/events/contests/TopRunScoreWidget.h"

namespace Tevo::Vaskor {
namespace {

using namespace Meta::Data;

class ArtChecker {
 public:
  ArtChecker(const VaskorGameData& catalogue, const BuiltContent& content) : _catalogue(catalogue), _content(content) {}

  std::vector<std::string> Run() {
    CheckCharacters();
    CheckBoards();
    CheckCities();
    CheckSeasons();
    CheckShopIcons();
    // Otherwise a lack of the visuals would be blamed on the last product or promotion. Without
    // them the items are skipped, which leaves one complaint instead of one for each item.
    _entry = "the catalogue";
    if (const auto* visuals = Need<UIItemVisualsSystem>("", "UIItemVisualsSystem")) CheckItems(*visuals);
    CheckMedals<TopRunMedalWidget>("RanksMedal", "_medalSprites");
    CheckMedals<GetResultSlice>("RanksResultPanel", "_medals");
    // Moves the list out, so a checker is good for one run; FindMissingArt makes a new one each
    // time.
    return std::move(_mistakes);
  }

 private:
  void CheckCharacters() {
    for (const auto& character : _catalogue.Characters()->Characters)
      for (const auto& outfit : character->Outfits) {
        _entry = Format("characters/{0}/{1}", character->ID, outfit->ID);
        NeedModes("character/", character->BundleID, outfit->ID, {"Run", "Menu", "Idle", "Thumbnail"});
      }
  }

  void CheckBoards() {
    for (const auto& board : _catalogue.Boards()->Boards)
      for (const std::string& variation : board->GetAllVariationIDs()) {
        _entry = Format("boards/{0}/{1}", board->ID, variation);
        NeedModes("board/", board->BundleID, variation, {"Run", "Menu", "Thumbnail"});
      }
  }

  void CheckCities() {
    for (const auto& city : _catalogue.Cities()->CityData) {
      _entry = "cities/" + city->ID;
      // The bundle is sought in lower case while the asset keeps the catalogue's spelling:
      // "Harbor" leads to "Harbor_Config" in "theme/harbor". Claiming it reports two cities that
      // share a configuration.
      Claim(Need("theme/" + ToLower(city->AssetBundle), city->AssetBundle + "_Config"));
      // The icon and the landmark only have to exist; they are sought by the city's own ID and are
      // not claimed.
      Need(CityIconAssetSystem::BundleName, "CityIcon_" + city->ID);
      Need("", "Landmark_" + city->ID);
    }
  }

  void CheckSeasons() {
    for (const auto& season : _catalogue.Hunts()->SeasonHunts) {
      _entry = "hunts/" + season->TimeSlot->ID;
      Claim(Need(SeasonTokenAssetSystem::BundleName, "TokenConfig_" + season->SeasonTokenId));
    }
  }

  void CheckShopIcons() {
    for (const auto& [id, product] : _catalogue.Products()->Products) {
      _entry = "products/" + id;
      // Characters, boards and cities are shown by their own models.
      const bool hasModel = product->ProductType == ProductType::Character ||
                            product->ProductType == ProductType::Hoverboard ||
                            product->ProductType == ProductType::City;
      // A product with a model may leave its icon empty, but an icon that it names must exist. The
      // other products are looked up even when their icon is empty.
      if (!hasModel || !product->Icon.empty()) NeedIcon("ProductIcons", product->Icon);
    }
    for (const auto& promotion : _catalogue.Promotions()->Promotions)
      for (const auto& display : promotion->PromotionDisplays) {
        _entry = "promotions/" + promotion->ID;
        for (const std::string& icon : {display->HomeButtonIcon, display->ShopWidgetImage})
          if (!icon.empty()) NeedIcon("PromotionIcons", icon);
      }
  }

  void CheckItems(const UIItemVisualsSystem& visuals) {
    for (const auto& [id, box] : _catalogue.LootBoxes()->LootBoxes)
      NeedLooks("lootboxes/" + id, visuals.GetLootBoxIcon(box->VisualId), visuals.GetLootBoxMenuModel(box->VisualId));
    for (const TrophyData& set : _catalogue.TrophySets()->Sets)
      for (const std::string& id : set.Targets)
        NeedLooks("trophies/" + id, visuals.GetTrophyIcon(id), visuals.GetTrophyModel(id));
    for (const std::string tier : {"0", "1", "2", "3"})
      NeedLooks("achievements/tier " + tier, visuals.GetAchievementTierIcon(tier),
                visuals.GetAchievementTierVisualObject(tier));
    // Goes by the registered members, so a new currency is checked as soon as it is registered.
    // Only the looks of a pack of 1 are asked for.
    for (const EnumMember& member : TypeOf<CurrencyType>().Members) {
      const auto type = CurrencyType(member.Value);
      if (type != CurrencyType::None)
        NeedLooks(Format("currencies/{0}", type), visuals.GetCurrencyPackIcon(type, 1),
                  visuals.GetCurrencyPackMenuModel(type, 1));
    }
  }

  /// A screen lists them in the order of the brackets.
  template <class Screen>
  void CheckMedals(std::string_view templateName, std::string_view field) {
    _entry = "the weekly tournament";
    const auto* root = Need<SceneObject>("", templateName);
    const Screen* screen = root ? root->GetComponentInChildren<Screen>(Inactive::Include) : nullptr;
    if (!screen) return;
    // The list is read through the type's description, so field must be the name under which
    // Screen registered it.
    const FieldInfo& medals = *screen->RunTimeType()->FindField(field);
    const void* list = medals.In(AddressOf(*screen));
    for (const EnumMember& bracket : TypeOf<TopRunBracket>().Members) {
      if (TopRunBracket(bracket.Value) == TopRunBracket::None) continue;
      _entry = Format("the {0} medal", bracket.Name);
      // The bracket's value is the index itself, with nothing subtracted for None: value 3 needs a
      // list of at least four, and a shorter one counts as a missing medal.
      const auto index = std::size_t(bracket.Value);
      const Object* medal =
          index < medals.Value->Count(list) ? ValueType::GetObject(medals.Value->At(list, index)) : nullptr;
      if (!medal) Complain(Format("is missing in {0}", templateName));
      Claim(medal);
    }
  }

  void NeedModes(const std::string& family, const std::string& bundleId, const std::string& look,
                 std::initializer_list<std::string_view> modes) {
    // With the family "character/", bundle "Hero", look "Red" and mode "Run", this asks for
    // "Hero_Red_Run" in "character/hero".
    for (const std::string_view mode : modes)
      Claim(Need(family + ToLower(bundleId), Format("{0}_{1}_{2}", bundleId, look, mode)));
  }

  void NeedIcon(std::string_view collection, const std::string& id) {
    const auto* icons = Need<IconCollection>("", collection);
    // When the collection itself is absent, Need has already complained. Icons are not claimed
    // here, so several entries may share one.
    if (icons && !icons->GetIcon(id)) Complain(Format("has no icon '{0}' in {1}", id, collection));
  }

  void NeedLooks(std::string entry, Handle<Sprite> icon, Handle<SceneObject> model) {
    _entry = std::move(entry);
    // One complaint covers either or both; whichever is present is still claimed.
    if (!icon || !model) Complain("lacks its icon or its model in UIItemVisualsSystem");
    Claim(icon.Get());
    Claim(model.Get());
  }

  template <class T = Object>
  const T* Need(std::string_view bundle, std::string_view name) {
    const T* found = _content.Find<T>(bundle, name);
    if (!found) Complain(Format("needs '{0}' in {1}", name, bundle.empty() ? "the resources" : bundle));
    return found;
  }

  /// No two entries may look the same.
  void Claim(const Object* art) {
    if (!art) return;
    // emplace keeps the first owner and changes nothing for a later one, so the complaint names
    // the entry that came first. Art is told apart by address, not by name, and one entry that
    // claims the same object twice is reported as well.
    const auto [owner, isNew] = _owners.emplace(art, _entry);
    if (!isNew) Complain(Format("has the '{0}' of {1}", art->Name(), owner->second));
  }

  void Complain(const std::string& complaint) { _mistakes.push_back(_entry + " " + complaint); }

  const VaskorGameData& _catalogue;
  const BuiltContent& _content;
  /// The one that is being checked.
  std::string _entry;
  std::map<const Object*, std::string> _owners;
  std::vector<std::string> _mistakes;
};

}  // namespace

std::vector<std::string> FindMissingArt(const VaskorGameData& catalogue, const BuiltContent& content) {
  return ArtChecker(catalogue, content).Run();
}

}  // namespace Tevo::Vaskor
