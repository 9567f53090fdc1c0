/*
 * Turns the text or the parsed document of the game data into a catalogue, and names what a
 * catalogue still lacks for play. ReadCatalogue mends the document first and deserializes what
 * remains, so faults end as warnings. FindLack is a separate question that the caller has to ask
 * of the result.
 */
#include "meta/reading/CatalogueReader.h"

#include "json/JsonApi.h"
#include "meta/CompoundIds.h"
#include "meta/data/AllSections.h"
#include "meta/reading/CatalogueMender.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor::Meta::Data {

using namespace Components::Json;

namespace {

bool HasText(const LocalizationData& language) { return !language.LanguageData.empty(); }

}  // namespace

std::shared_ptr<VaskorGameData> ReadCatalogue(const std::shared_ptr<JsonDict>& document) {
  if (!document) {
    Console::WriteWarning("The game data is no JSON object.");
    return nullptr;
  }
  // The document is changed in place, so the caller's copy loses the faulty parts too. This has to
  // come before deserializing, which reads the same document.
  for (const std::string& fault : MendCatalogue(*document, Strictness::Playable))
    Console::WriteWarning("Left out of the game data: {0}.", fault);
  return JsonApi::ReflectionDeserializeDom<std::shared_ptr<VaskorGameData>>(document);
}

std::shared_ptr<VaskorGameData> ReadCatalogue(std::string_view text) {
  return ReadCatalogue(JsonApi::DeserializeDom(text).ShareDict());
}

std::string FindLack(const VaskorGameData& catalogue) {
  GameDataSections sections = catalogue;
  // The sections below are used without a null check, so the gaps must be filled first. That
  // happens in a local copy, as the catalogue itself is const.
  sections.FillGaps();
  // A listed id is not enough: its record has to exist. One such starting character will do, and
  // the same goes for boards.
  const auto isCharacter = [&](const std::string& id) {
    return sections.CharactersSection->GetCharacter(*CharacterOutfitIdentifier::FromID(id).Character) != nullptr;
  };
  const auto isBoard = [&](const std::string& id) {
    return sections.BoardsSection->GetBoard(*BoardUpgradeIdentifier::FromID(id).Board) != nullptr;
  };
  const std::pair<const char*, bool> needs[] = {
      {"a character to start with",
       std::ranges::any_of(sections.CharactersSection->DefaultCharacters.StartingCharacterIDs, isCharacter)},
      {"a board to start with", std::ranges::any_of(sections.BoardsSection->DefaultBoards.StartingBoardIDs, isBoard)},
      {"loot boxes", !sections.LootBoxesSection->LootBoxes.empty()},
      {"products", !sections.ProductsSection->Products.empty()},
      {"a shop", !sections.ShopSection->Groups.empty()},
      {"the price of a revive", sections.ReviveCostsSection->ReviveTime > 0},
      {"texts", std::ranges::any_of(sections.LocalizationSection->Languages, HasText)}};
  // The order of the list decides the answer: without products and without a shop, the result is
  // "products". An empty text means that nothing is lacking.
  for (const auto& [name, isThere] : needs)
    if (!isThere) return name;
  return "";
}

}  // namespace Tevo::Vaskor::Meta::Data
