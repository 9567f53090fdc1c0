/*
 * Makes texts readable in the player's language: it picks the source of translations, chooses the
 * language from what that source offers, then loads the texts and any extra fonts. Refresh runs
 * these steps in order and raises Done; LoadFontsForSelectedLanguage repeats only the loading, for
 * a language that was chosen later. The entries in _localeFontBundles remember what has been
 * loaded, so a language's fonts are fetched once.
 */
#include "startup/items/LocalizationBootstrapItemAsync.h"

#include <algorithm>

#include "device/DebugGameSettings.h"
#include "meta/GameDataManager.h"
#include "meta/data/ServiceData.h"
#include "net/gamedata/QuarnTranslationLoader.h"
#include "platform/console/Console.h"
#include "platform/content/bundles/AssetBundle.h"
#include "platform/content/bundles/BundleRequest.h"
#include "platform/storage/Path.h"
#include "platform/tasks/Task.h"
#include "platform/text/Culture.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/fonts/FontLibrary.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Tevo::Vaskor {

void LocalizationFontAssetBundles::Describe(TypeBuilder<LocalizationFontAssetBundles>& type) {
  type.Field("locale", &LocalizationFontAssetBundles::locale);
  type.Field("languageAssetBundle", &LocalizationFontAssetBundles::languageAssetBundle);
}

void LocalizationBootstrapItemAsync::Describe(TypeBuilder<LocalizationBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_localeFontBundles", &LocalizationBootstrapItemAsync::_localeFontBundles);
  type.Field("_gameSettings", &LocalizationBootstrapItemAsync::_gameSettings);
}

Task<> LocalizationBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  ChooseLoaderAndLanguage(*_gameSettings);
  Task<> loading = LoadFontsForSelectedLanguageAsync();
  co_await loading;
  // Set before the event, so that a listener that asks IsDone gets true.
  _isDone = true;
  Done.Raise();
  NotifyItemFinished(true);
}

const Culture& LocalizationBootstrapItemAsync::ChooseLoaderAndLanguage(const DebugGameSettings& gameSettings) {
  Localization& texts = Localization::Instance();
  // Dummy game data also takes the built-in loader, whatever the localization setting says. The
  // other loader reads from the installed catalogue, so the game data has to be applied before
  // this runs.
  if (gameSettings.LocalizationType == LocalizationLoaderType::Resources ||
      gameSettings.GameDataType == GameDataType::Dummy)
    texts.SetLoader(std::make_shared<Components::Localization::LatestTranslationLoader>(texts));
  else
    texts.SetLoader(std::make_shared<QuarnTranslationLoader>(texts, Meta::GameDataManager::Instance().Localization()));
  // The language is chosen from the new loader, so this has to follow SetLoader.
  return Components::Localization::LocalizationPrefs::ChooseLanguage(texts.Loader());
}

void LocalizationBootstrapItemAsync::LoadFontsForSelectedLanguage(Action<> onFontsLoaded) {
  Start(this, LoadFontsForSelectedLanguageAsync(onFontsLoaded));
}

Task<> LocalizationBootstrapItemAsync::LoadFontsForSelectedLanguageAsync(Action<> onFontsLoaded) {
  const Culture& language = Components::Localization::LocalizationPrefs::Language();
  Localization::Instance().Loader().LoadCultureLanguage(language);
  ModuleOf<FontLibrary>().SetLanguage(language.Name());
  const auto entry = std::ranges::find(_localeFontBundles, language.Name(), &LocalizationFontAssetBundles::locale);
  // A language without an entry needs no extra fonts, and one whose bundle is loaded needs no
  // second load. The callback runs in these cases too, and also when LoadFonts finds no bundle,
  // since that is only logged.
  if (entry != _localeFontBundles.end() && !entry->LoadedBundle) {
    co_await LoadFonts(*entry);
  }
  onFontsLoaded();
}

// Takes a copy of the entry, because the coroutine waits over several frames and should not depend
// on a reference into the list.
Task<> LocalizationBootstrapItemAsync::LoadFonts(LocalizationFontAssetBundles wanted) {
  BundleRequest request(Path::Join(LocalizationFontAssetBundles::Folder, wanted.languageAssetBundle));
  while (!request.IsDone()) {
    co_await NextFrame();
  }
  const Handle<AssetBundle> bundle = request.Bundle();
  if (!bundle) {
    Console::WriteError("Failed to load localized asset bundle. Locale: {0} bundle {1}", wanted.locale,
                        wanted.languageAssetBundle);
    // The entries stay without a bundle, so the next call for this language tries again.
    co_return;
  }
  std::vector<Handle<Font>> fonts;
  for (const Handle<Object>& asset : bundle->LoadAllAssets())
    if (Font* font = dynamic_cast<Font*>(asset.Get())) fonts.emplace_back(font);
  for (const Handle<Font>& font : fonts) ModuleOf<FontLibrary>().AddFallback(font);
  // Languages may share a bundle. If two entries name the same one, both are filled here, and a
  // later switch to the other language neither loads it again nor adds its fonts twice.
  for (LocalizationFontAssetBundles& entry : _localeFontBundles) {
    if (entry.languageAssetBundle != wanted.languageAssetBundle) continue;
    entry.LoadedBundle = bundle;
    entry.LoadedFonts = fonts;
  }
}

}  // namespace Tevo::Vaskor
