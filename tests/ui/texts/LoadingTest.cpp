/*
 * Checks how translations move from the package to a cache on disk and from there into the texts,
 * and how the language is chosen. BuildIn sets up a package with a given hash, the loader copies
 * it when that hash is new, and a word looked up afterwards tells which language and which set it
 * came from.
 */
#include "TextsTest.h"
#include "platform/content/Resources.h"
#include "platform/storage/Files.h"
#include "platform/storage/Preferences.h"
#include "platform/text/Text.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Tevo::Components::Localization {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class LanguageLoading : public TextsTest {
 protected:
  /// Each language's one text is its code and the hash.
  static void BuildIn(const std::string& hash, const std::vector<std::string>& codes) {
    // For "de" and the hash "first" the text is "de first". The manifest carries the set's hash
    // and lists the codes; another call with the same codes replaces the earlier set.
    const std::string folder = std::string(TranslationPaths::Folder) + "/";
    for (const std::string& code : codes)
      Resources::AddText(folder + code, Format(R"({{"word": "{0} {1}"}})", code, hash));
    const std::string members = Join(",", codes, [](const std::string& code) { return Format(R"("{0}": "")", code); });
    Resources::AddText(folder + "manifest",
                       R"({"OriginalHash": ")" + hash + R"(", "LanguageCodeToHash": {)" + members + "}}");
  }
};

TEST_F(LanguageLoading, TheCacheIsKeptUntilThePackageBringsAnotherSet) {
  BuildIn("first", {"pt-BR", "ar", "no such", "de", "en"});
  LatestTranslationLoader loader(Texts());
  // The unreadable code costs a warning, while "ar" is left out without one. The order does not
  // follow the manifest, where "en" stands last.
  EXPECT_THAT(loader.SupportedLanguages(),
              ElementsAre(Culture::Find("en"), Culture::Find("de"), Culture::Find("pt-BR")));
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("Could not parse language 'no such'")));

  loader.LoadIetfLanguage("de");
  // Changes the cache in two ways that a fresh copy would undo: a newer text for "de", and no file
  // for "en". The package's hash is still the same, so reloading must leave both as they are.
  loader.Write("de", "newer", R"({"word": "neu"})");
  Files::Delete(TranslationPaths::CachePathOf("en"));
  loader.ReloadTranslations();
  loader.LoadIetfLanguage("en");
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Language 'en' does not exist in cache.")));
  // The failed load of "en" leaves the German text in place.
  EXPECT_EQ(Texts().GetString("word"), "neu");
  EXPECT_EQ(loader.CacheManifest()->LanguageCodeToHash.At("de"), "newer");

  // A new hash makes the whole cache give way: the newer text is overwritten, and the file of
  // "pt-BR", which the new set lacks, is deleted. The language in use stays "de".
  BuildIn("second", {"de", "en"});
  loader.ReloadTranslations();
  EXPECT_EQ(Texts().GetString("word"), "de second");
  EXPECT_FALSE(Files::Exists(TranslationPaths::CachePathOf("pt-BR")));
}

TEST_F(LanguageLoading, ACopyThatWasInterruptedIsMadeAgain) {
  // The code with a slash makes the copying fail partway. The second package has the same hash on
  // purpose: had the broken copy been recorded as complete, it would be taken as current and not
  // made again.
  BuildIn("first", {"en", "missing/folder", "de"});
  EXPECT_THROW(LatestTranslationLoader{Texts()}, IoError);
  BuildIn("first", {"en", "de"});
  LatestTranslationLoader(Texts()).LoadIetfLanguage("de");
  EXPECT_EQ(Texts().GetString("word"), "de first");
}

TEST_F(LanguageLoading, TheSavedLanguageComesFirstThenTheDevicesThenEnglish) {
  BuildIn("first", {"en", "de", "pt-BR", "zh-CN"});
  const LatestTranslationLoader loader(Texts());
  const struct {
    const char* Saved;
    std::optional<std::string> Device;
    const char* Chosen;
    int Errors;
  } rows[] = {
      {nullptr, "pt_BR", "pt-BR", 0}, {nullptr, "de_AT", "de", 0},      {nullptr, "zh_SG", "zh-CN", 0},
      {nullptr, "fi_FI", "en", 1},    {nullptr, std::nullopt, "en", 1}, {"de", "pt_BR", "de", 0},
      {"fi", "de_DE", "en", 0},       {"?", "de_DE", "en", 0},
  };
  for (const auto& row : rows) {
    const ManualLocale device(row.Device);
    // The choice is saved each time, so without this the next row would find the previous one's
    // language.
    Preferences::DeleteAll();
    if (row.Saved) Preferences::SetString(LocalizationPrefs::LanguageKey, row.Saved);
    EXPECT_EQ(LocalizationPrefs::ChooseLanguage(loader).Name(), row.Chosen);
    EXPECT_EQ(Preferences::GetString(LocalizationPrefs::LanguageKey), row.Chosen);
    EXPECT_THAT(Lines.TakeErrors(), testing::SizeIs(row.Errors)) << row.Chosen;
  }
}

}  // namespace
}  // namespace Tevo::Components::Localization
