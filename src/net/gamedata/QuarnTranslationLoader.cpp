/*
 * Maps each culture of one localization section to its texts and gives the receiver a provider for
 * the culture that is asked for. ReloadTranslations builds the map and already runs in the
 * constructor, so LoadCultureLanguage can look up from the start.
 */
#include "net/gamedata/QuarnTranslationLoader.h"

#include "meta/data/ServiceData.h"
#include "platform/console/Console.h"
#include "platform/text/Culture.h"

namespace Tevo::Vaskor {

void QuarnTranslationLoader::ReloadTranslations() {
  _dataMapping.Clear();
  _supportedLanguages.clear();
  if (!_localizationData) return;
  for (const Meta::Data::LocalizationData& entry : _localizationData->Languages) {
    const Culture* culture = Culture::Find(entry.Language);
    if (!culture) {
      Console::WriteWarning("The game data has texts in the unknown language '{0}'.", entry.Language);
      continue;
    }
    _dataMapping[culture] = {_localizationData, &entry.LanguageData};  // Shares the section instead of copying it.
    _supportedLanguages.push_back(culture);
  }
  // Still null during the constructor's call, so the receiver gets nothing until a language has
  // been loaded once.
  if (_lastLoadedLanguage) LoadCultureLanguage(*_lastLoadedLanguage);
}

void QuarnTranslationLoader::LoadCultureLanguage(const Culture& culture) {
  const auto translations = _dataMapping.ValueOr(&culture);
  if (!translations) return Console::WriteWarning("Failed to load language: {0}", culture);
  _receiver.SetTranslationProvider(
      Components::Localization::TranslationProviderFactory::CreateProviderForCulture(culture, translations));
  // An unknown culture returns before this, so the receiver and the remembered language stay as
  // they were.
  _lastLoadedLanguage = &culture;
}

}  // namespace Tevo::Vaskor
