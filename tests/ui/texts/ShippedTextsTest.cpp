/*
 * Holds the authored texts of the game against the plural rules of their languages and the
 * forbidden terms in the guide. Both tests walk through the texts with ForEachText; the index it
 * passes is the place in `Languages`, which also has to match the order of columns in the guide's
 * row.
 */
#include "TextsTest.h"
#include "harness/Folders.h"
#include "json/dom/JsonDict.h"
#include "platform/content/packing/AuthoredContent.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Localization {
namespace {

class ShippedTexts : public TextsTest {
 protected:
  static constexpr const char* Languages[] = {"en", "de", "pt-BR", "ar"};

  /// Calls back with the key, the language's place in `Languages` and the text.
  static void ForEachText(const std::function<void(const std::string&, int, const std::string&)>& visit) {
    for (const auto& [file, content] : ReadAuthoredFiles(Harness::SourceFolder() / "content/gamedata/texts")) {
      const auto texts = Json::JsonDict::Deserialize(content);
      for (const auto& [key, translations] : *texts)
        for (int language = 0; language < std::ssize(Languages); ++language)
          visit(key, language, translations.AsDict()->GetString(Languages[language]).value());
    }
  }
};

TEST_F(ShippedTexts, HaveAsManyPluralFormsAsTheirLanguageNeeds) {
  ForEachText([](const std::string& key, int language, const std::string& text) {
    const int forms = static_cast<int>(Split(text, ';').size());
    // A single form is allowed too, for texts that do not change with a count.
    EXPECT_TRUE(forms == 1 || forms == PluralRule::Of(Culture::Get(Languages[language])).PluralForms) << key << text;
  });
}

TEST_F(ShippedTexts, KeepToTheTermsOfTheGuide) {
  const std::string guide = ReadAuthoredFiles(Harness::SourceFolder() / "docs").at("gamedata.md");
  const std::size_t start = guide.find("| never |");
  ASSERT_NE(start, guide.npos);
  // The row splits into "| never" and one cell for each language, so language 0 is found in cell
  // 1. The last cell keeps its closing " |", which is cut off before the search.
  const std::vector<std::string> cells = Split(guide.substr(start, guide.find('\n', start) - start), " | ");
  ASSERT_EQ(cells.size(), 1 + std::size(Languages));
  ForEachText([&](const std::string& key, int language, const std::string& text) {
    for (const std::string& term : Split(Replace(cells[language + 1], "، ", ", "), ", "))
      EXPECT_FALSE(Contains(text, Replace(term, " |", ""))) << key << " says " << term;
  });
}

}  // namespace
}  // namespace Tevo::Components::Localization
