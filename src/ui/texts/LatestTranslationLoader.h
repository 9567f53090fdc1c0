#pragma once

#include <optional>

#include "ui/texts/ITranslationLoader.h"
#include "ui/texts/TranslationProviders.h"

namespace Tevo::Components::Localization {

struct LanguageManifest {
  static void Describe(TypeBuilder<LanguageManifest>& type);

  /// Tells one set of built-in translations from another.
  std::string OriginalHash;
  Dictionary<std::string, std::string> LanguageCodeToHash;
};

namespace TranslationPaths {
/// Among the resources, and below the persistent folder.
inline constexpr const char* Folder = "Tevo/Components/Localization";
std::string CacheDir();
std::string CacheManifestPath();
std::string CachePathOf(std::string_view languageCode);
}  // namespace TranslationPaths

class ITranslationCache {
 public:
  virtual ~ITranslationCache() = default;
  virtual const std::optional<LanguageManifest>& CacheManifest() const = 0;
  virtual void Write(const std::string& languageCode, const std::string& hash, std::string_view data) = 0;
};

/// The translations that are built into the package. They are copied to a cache whenever the package brings another
/// set, and always read from there, so that single languages can be replaced by newer ones.
class LatestTranslationLoader final : public ITranslationLoader, public ITranslationCache {
 public:
  /// Reads the manifests at once. The receiver must outlive it.
  explicit LatestTranslationLoader(ITranslationReceiver& receiver) : _receiver(receiver) { ReloadTranslations(); }

  /// Sorted by their English names. Arabic can be loaded, but is not offered.
  std::vector<const Culture*> SupportedLanguages() const override { return _availableLanguages; }
  const Culture* LastLoadedLanguage() const override { return _lastLoadedLanguage; }
  void ReloadTranslations() override;
  void LoadCultureLanguage(const Culture& culture) override;

  const std::optional<LanguageManifest>& CacheManifest() const override { return _currentManifest; }
  void Write(const std::string& languageCode, const std::string& hash, std::string_view data) override;

 private:
  void ReplaceCache(const LanguageManifest& builtIn);
  void ParseAvailableLanguages();

  ITranslationReceiver& _receiver;
  std::optional<LanguageManifest> _currentManifest;
  std::vector<const Culture*> _availableLanguages;
  const Culture* _lastLoadedLanguage = nullptr;
};

}  // namespace Tevo::Components::Localization
