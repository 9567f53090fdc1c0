/*
 * Turns authored files into the set that ships. Assemble joins sections and texts into one JSON
 * tree, which is then mended, read into records and checked, each step only if there are no
 * mistakes so far. The section files, the translations and the list of keys are made from that
 * same tree, whether or not there were mistakes, so callers have to look at Mistakes first.
 */
#include "meta/packing/GameDataPackage.h"

#include <algorithm>

#include "json/JsonApi.h"
#include "meta/data/VaskorGameData.h"
#include "meta/packing/CatalogueChecks.h"
#include "meta/reading/CatalogueMender.h"
#include "platform/crypto/Digest.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::Meta::Data {
namespace {

using namespace Components::Json;
using Sentences = std::vector<std::string>;

constexpr std::string_view GameId = "yelko";
/// Only for people to read: sets are told apart by the hash of their manifest.
constexpr std::string_view VersionLabel = "shipped";
constexpr std::string_view TextsFolder = "texts/";

// Used both to find authored files and to name shipped ones: a section "lootBoxes" lives in
// "lootboxes.json".
std::string FileOf(std::string_view section) { return ToLower(section) + ".json"; }

// Gives an empty object for broken input, so that the other files can still be looked through and
// their mistakes found in one go.
std::shared_ptr<JsonDict> Parse(const std::string& path, std::string_view text, Sentences& mistakes) {
  const JsonValue json = JsonApi::DeserializeDom(text);
  if (json.AsDict()) return json.ShareDict();
  const std::string_view before = text.substr(0, std::max(JsonApi::GetLastErrorIndex(), 0));
  mistakes.push_back(
      Format("{0}:{1} is no well-formed JSON object", path, 1 + std::count(before.begin(), before.end(), '\n')));
  return JsonDict::EmptyDict();
}

/// Texts are authored with their translations side by side, and shipped language by language.
void AddTexts(const JsonDict& rows, const JsonList& languages, Sentences& mistakes) {
  for (const auto& [key, row] : rows) {
    // A row looks like {"en": "Play", "de": "Spielen"} under its key. Each translation moves into
    // the table of its language, where a key that is already there, perhaps from another file, is
    // reported.
    const auto translations = rows.GetDict(key);
    for (const auto& [name, text] : *translations) {
      const auto isNamed = [&name = name](const JsonValue& entry) {
        return entry.AsDict() && entry.AsDict()->GetString("language") == name;
      };
      const auto language = std::find_if(languages.begin(), languages.end(), isNamed);
      if (language == languages.end())
        mistakes.push_back(
            Format("The text {0} is written in '{1}', which is none of the game's languages", key, name));
      else if (!language->AsDict()->GetOrCreateDict("languageData")->TryAdd(key, text))
        mistakes.push_back(Format("The text {0} is written twice in '{1}'", key, name));
    }
    if (translations->empty()) mistakes.push_back(Format("The text {0} names no language", key));
  }
}

// Works on its own copy of the files, because each section that is found is taken out of it. What
// remains is either a file of texts or a stray.
std::shared_ptr<JsonDict> Assemble(GameDataPackage::FileTexts authored, Sentences& mistakes) {
  const auto root = JsonDict::EmptyDict();
  for (const FieldInfo& section : TypeOf<VaskorGameData>().Fields)
    if (const auto file = authored.extract(FileOf(section.Name)))
      root->Add(std::string(section.Name), Parse(file.key(), file.mapped(), mistakes));

  // The languages come from the localization section, so the sections have to be in place before
  // any texts are added.
  const auto languages = root->GetDict("localization")->GetList("languages");
  for (const auto& [path, text] : authored) {
    if (path.starts_with(TextsFolder))
      AddTexts(*Parse(path, text, mistakes), *languages, mistakes);
    else
      mistakes.push_back(path + " is no section of the game data");
  }
  return root;
}

GameDataPackage::FileTexts TranslationFiles(const JsonList& languages) {
  GameDataPackage::FileTexts files;
  JsonDict hashes;
  for (const JsonValue& language : languages) {
    if (!language.AsDict()) continue;
    const std::string code = language.AsDict()->GetString("language").value_or("");
    // Stores the text and hashes that same string, so the hash fits the file.
    hashes[code] = Digest::Sha1Hex(files[code] = language.AsDict()->GetDict("languageData")->Serialize());
  }
  // OriginalHash is taken over the table of hashes, so a change in any language changes it too.
  files["manifest"] =
      JsonDict{{"OriginalHash", Digest::Sha1Hex(hashes.Serialize())}, {"LanguageCodeToHash", hashes}}.Serialize();
  return files;
}

std::set<std::string> KeysOf(const JsonList& languages) {
  std::set<std::string> keys;
  for (const JsonValue& language : languages) {
    // Entries that are no objects can turn up here, as this also runs after mistakes.
    if (!language.AsDict()) continue;
    const auto texts = language.AsDict()->GetDict("languageData");
    for (const auto& [key, text] : *texts) keys.insert(key);
  }
  return keys;
}

}  // namespace

GameDataPackage::GameDataPackage(const FileTexts& authored) {
  const std::shared_ptr<JsonDict> root = Assemble(authored, Mistakes);
  // Each step relies on the one before it, and would only repeat its mistakes in other words.
  if (Mistakes.empty()) Mistakes = MendCatalogue(*root, Strictness::Exact);
  if (Mistakes.empty()) {
    // Reached only without mistakes; otherwise Catalogue stays null.
    Catalogue = JsonApi::ReflectionDeserializeDom<std::shared_ptr<VaskorGameData>>(root);
    Mistakes = CheckCatalogue(*Catalogue);
  }

  const auto languages = root->GetDict("localization")->GetList("languages");
  BuiltInTranslations = TranslationFiles(*languages);
  TextKeys = KeysOf(*languages);

  JsonContext compact;
  compact.RemoveWhitespace = true;
  JsonDict objects;
  for (const auto& [section, json] : *root) {
    // The manifest's key is the hash of exactly the text that is stored here, so whitespace or
    // order may not change between the two.
    const std::string& text = Files[FileOf(section)] = JsonApi::SerializeDom(json, &compact);
    objects[section] = JsonDict{{"filename", FileOf(section)}, {"key", Digest::Sha1Hex(text)}};
  }
  Files[std::string(ManifestFile)] =
      JsonDict{{"game", GameId}, {"version", VersionLabel}, {"objects", objects}, {"spec", ""}}.Serialize();
}

}  // namespace Tevo::Vaskor::Meta::Data
