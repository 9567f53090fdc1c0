/*
 * Settles which language the game uses and keeps its name in the preferences under one key. At
 * start-up ChooseLanguage takes the saved language, or else matches the device's against the
 * loader's list, then writes the result back. Later reads go through Language, which needs only
 * the stored name.
 */
#include "ui/texts/LocalizationPrefs.h"

#include <algorithm>

#include "log/Log.h"
#include "platform/storage/Preferences.h"
#include "platform/text/DeviceLocale.h"

namespace Tevo::Components::Localization::LocalizationPrefs {

namespace {

const Culture& English() { return Culture::Get("en"); }

// Compares addresses, so a culture counts only if the loader lists that very object.
bool Supports(const ITranslationLoader& loader, const Culture* culture) {
  return std::ranges::count(loader.SupportedLanguages(), culture) > 0;
}

// The full identifier goes first, so a regional variant wins over the bare language code; a bare
// "zh" is looked up as "zh_CN".
const Culture& DeviceLanguage(const ITranslationLoader& loader) {
  const std::string identifier = DeviceLocale::Identifier().value_or("");
  const std::string code = DeviceLocale::LanguageCode().value_or("");
  for (const std::string& name : {identifier, code == "zh" ? std::string("zh_CN") : code})
    if (const Culture* culture = Culture::Find(name); Supports(loader, culture)) return *culture;
  Log::Localization.LogErrorFormat("Language from device {0}/{1} is invalid. Using fallback language: en.", code,
                                   identifier);
  return English();
}

}  // namespace

bool HasSavedLanguage() { return Preferences::HasKey(LanguageKey); }

const Culture& Language() {
  const Culture* saved = Culture::Find(Preferences::GetString(LanguageKey, "en"));
  return saved ? *saved : English();
}

void SetLanguage(const Culture& culture) { Preferences::SetString(LanguageKey, culture.Name()); }

const Culture& ChooseLanguage(const ITranslationLoader& loader) {
  const Culture& wanted = HasSavedLanguage() ? Language() : DeviceLanguage(loader);
  // A saved language may be one this loader lacks, so the choice is checked again before it is
  // stored.
  SetLanguage(Supports(loader, &wanted) ? wanted : English());
  return Language();
}

}  // namespace Tevo::Components::Localization::LocalizationPrefs
