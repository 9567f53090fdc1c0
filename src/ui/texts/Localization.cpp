/*
 * Gives a fresh Localization an engine and a loader that only warns, so calls made before start-up
 * is done need no null checks.
 */
#include "ui/texts/Localization.h"

#include "log/Log.h"
#include "ui/texts/LocalizationEngine.h"

namespace Tevo::Components::Localization {

namespace {

class UnavailableTranslationLoader final : public ITranslationLoader {
  std::vector<const Culture*> SupportedLanguages() const override { return {}; }
  const Culture* LastLoadedLanguage() const override { return nullptr; }
  void ReloadTranslations() override {
    Log::Localization.LogWarningFormat("Attempted to reload languages before localization was initialized.");
  }
  void LoadCultureLanguage(const Culture& culture) override { LoadIetfLanguage(culture.Name()); }
  // Must be overridden: the base method calls LoadCultureLanguage, which here calls back to this
  // one, and the two would never end. It also lets an unknown name warn instead of throw.
  void LoadIetfLanguage(std::string_view name) override {
    Log::Localization.LogWarningFormat("Attempted to load language '{0}' before localization was initialized.", name);
  }
};

}  // namespace

Localization::Localization()
    : _engine(std::make_shared<LocalizationEngine>()), _loader(std::make_shared<UnavailableTranslationLoader>()) {}

}  // namespace Tevo::Components::Localization
