/*
 * Answers text lookups for one language and picks the provider that suits a culture. The factory
 * joins the loaded dictionary to the culture's plural rule, and chooses the variant that marks
 * text as right-to-left where the script needs it. Until such a provider exists, the unavailable
 * one logs a warning and gives null, false or an empty text, so callers must cope with a null
 * plural rule.
 */
#include "ui/texts/TranslationProviders.h"

#include "log/Log.h"
#include "platform/text/RightToLeft.h"

namespace Tevo::Components::Localization {

std::string PlainTranslationProvider::GetTranslation(std::string_view key) const {
  const std::string* text = _translations->Find(key);
  return text ? *text : Format("Missing key: {0}", key);
}

// The mark goes on after the base lookup, so the "Missing key" text carries it too.
std::string ArabicTranslationProvider::GetTranslation(std::string_view key) const {
  return MarkRightToLeft(PlainTranslationProvider::GetTranslation(key));
}

const PluralRule* UnavailableTranslationProvider::GetPluralRule() const {
  Log::Localization.LogWarningFormat("Tried to plural rule before translations were loaded.");
  return nullptr;
}

bool UnavailableTranslationProvider::HasKey(std::string_view key) const {
  Log::Localization.LogWarningFormat("Tried to check existence of key {0} before translations were loaded.", key);
  return false;
}

std::string UnavailableTranslationProvider::GetTranslation(std::string_view key) const {
  Log::Localization.LogWarningFormat("Tried to fetch key '{0}' before translations were loaded.", key);
  return {};
}

std::shared_ptr<ITranslationProvider> TranslationProviderFactory::CreateProviderForCulture(const Culture& culture,
                                                                                           Translations translations) {
  const std::string code = culture.ThreeLetterCode();
  // The rule is a row of a constant table, which is why the provider can hold it by reference.
  const PluralRule& rule = PluralRule::Of(culture);
  if (code == "ara" || code == "jrb") return std::make_shared<ArabicTranslationProvider>(std::move(translations), rule);
  return std::make_shared<PlainTranslationProvider>(std::move(translations), rule);
}

}  // namespace Tevo::Components::Localization
