#pragma once

#include <string>
#include <vector>

#include "platform/events/Event.h"
#include "startup/runner/VaskorBootstrapItemAsync.h"

namespace Platform {
class AssetBundle;
class Culture;
class Font;
}  // namespace Platform

namespace Tevo::Vaskor {

/// The fonts that one language needs beyond the standard ones.
struct LocalizationFontAssetBundles {
  static constexpr const char* Folder = "AssetBundles/android/font";

  static void Describe(TypeBuilder<LocalizationFontAssetBundles>& type);

  /// A culture's name.
  std::string locale;
  /// The name of a folder in content/bundles/font.
  std::string languageAssetBundle;
  // Missing and empty until they are loaded.
  Handle<AssetBundle> LoadedBundle;
  std::vector<Handle<Font>> LoadedFonts;
};

/// Chooses the language, and loads its texts and fonts.
class LocalizationBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  static void Describe(TypeBuilder<LocalizationBootstrapItemAsync>& type);

  /// Texts can be shown from now on.
  Event<> Done;
  bool IsDone() const { return _isDone; }

  Task<> Refresh(bool isHardRefresh) override;
  /// Sets the source of translations that the debug settings ask for, and chooses and saves the language.
  static const Culture& ChooseLoaderAndLanguage(const DebugGameSettings& gameSettings);
  /// Loads the saved language and its fonts. There is no callback after a failure.
  void LoadFontsForSelectedLanguage(Action<> onFontsLoaded);
  Task<> LoadFontsForSelectedLanguageAsync(Action<> onFontsLoaded = nullptr);

 private:
  std::string_view AnalyticsName() const override { return "Localization"; }
  Task<> LoadFonts(LocalizationFontAssetBundles wanted);

  std::vector<LocalizationFontAssetBundles> _localeFontBundles;
  Handle<DebugGameSettings> _gameSettings;

  bool _isDone = false;
};

}  // namespace Tevo::Vaskor
