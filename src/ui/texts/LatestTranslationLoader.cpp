/*
 * Keeps a cache of translation files on disk and hands the chosen language to the receiver.
 * ReloadTranslations compares the cached manifest with the built-in one, lets ReplaceCache copy
 * the built-in set when their OriginalHash differs, rebuilds the list of languages and loads the
 * last one again. LoadCultureLanguage reads from the cache alone, and Write replaces a single
 * language there along with its hash in the manifest.
 */
#include "ui/texts/LatestTranslationLoader.h"

#include <algorithm>

#include "core/errors/VaskorException.h"
#include "json/JsonApi.h"
#include "log/Log.h"
#include "platform/console/CrashReports.h"
#include "platform/content/Resources.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"

namespace Tevo::Components::Localization {

namespace {

using Json::JsonApi;

/// `nullopt` when the text is not such a record.
template <class T>
std::optional<T> TryParseRecord(std::string_view text) {
  try {
    const Json::JsonValue dom = JsonApi::DeserializeDom(text);
    if (!dom.IsNull()) return JsonApi::ReflectionDeserializeDom<T>(dom);
  } catch (const Error&) {
  }
  return std::nullopt;
}

std::string BuiltInText(std::string_view name) {
  const auto text = Resources::LoadText(Format("{0}/{1}", TranslationPaths::Folder, name));
  return text ? text->Content : "";
}

}  // namespace

void LanguageManifest::Describe(TypeBuilder<LanguageManifest>& type) {
  type.Field("OriginalHash", &LanguageManifest::OriginalHash);
  type.Field("LanguageCodeToHash", &LanguageManifest::LanguageCodeToHash);
}

std::string TranslationPaths::CacheDir() { return AppFolders::Persistent(Folder); }
std::string TranslationPaths::CacheManifestPath() { return CachePathOf("manifest"); }
std::string TranslationPaths::CachePathOf(std::string_view languageCode) {
  return Format("{0}/{1}.json", CacheDir(), languageCode);
}

void LatestTranslationLoader::ReloadTranslations() {
  const auto builtIn = TryParseRecord<LanguageManifest>(BuiltInText("manifest"));
  // Without a built-in manifest there is nothing to compare with; the manifest, the list and the
  // language stay as they were.
  if (!builtIn) return;
  _currentManifest =
      TryParseRecord<LanguageManifest>(Files::TryReadText(TranslationPaths::CacheManifestPath()).Content);
  // Languages replaced through Write do not change OriginalHash, so they survive until the package
  // brings another set.
  if (!_currentManifest || _currentManifest->OriginalHash != builtIn->OriginalHash) ReplaceCache(*builtIn);
  // _currentManifest is set by now, from the cache or by ReplaceCache; ParseAvailableLanguages
  // uses it without a test.
  ParseAvailableLanguages();
  Resources::UnloadUnusedAssets();
  if (_lastLoadedLanguage) LoadCultureLanguage(*_lastLoadedLanguage);
}

void LatestTranslationLoader::ReplaceCache(const LanguageManifest& builtIn) {
  const std::string folder = TranslationPaths::CacheDir();
  // Clears out the former set and its manifest, so a copy that breaks off leaves no old manifest
  // behind.
  Folders::DeleteRecursively(folder);
  Folders::Create(folder);
  for (const auto& [code, hash] : builtIn.LanguageCodeToHash)
    Files::Write(TranslationPaths::CachePathOf(code), BuiltInText(code));
  // Last, so that a copy that was interrupted is made again at the next start.
  Files::Write(TranslationPaths::CacheManifestPath(), JsonApi::Serialize(builtIn));
  _currentManifest = builtIn;
}

void LatestTranslationLoader::ParseAvailableLanguages() {
  _availableLanguages.clear();
  for (const auto& [code, hash] : _currentManifest->LanguageCodeToHash) {
    if (code == "ar") continue;
    // One bad code costs only that language; it is reported and the loop goes on.
    try {
      _availableLanguages.push_back(&Culture::Get(code));
    } catch (const ArgumentError& error) {
      CrashReports::LogException(Vaskor::VaskorException(error));
      Log::Localization.LogWarningFormat(
          "Could not parse language '{0}' from translation file. Invalid IETF language tag.", code);
    }
  }
  std::ranges::sort(_availableLanguages, [](const Culture* a, const Culture* b) {
    return Culture::Current().Compare(a->EnglishName(), b->EnglishName()) < 0;
  });
}

void LatestTranslationLoader::LoadCultureLanguage(const Culture& culture) {
  using Texts = Dictionary<std::string, std::string>;
  auto texts = TryParseRecord<Texts>(Files::TryReadText(TranslationPaths::CachePathOf(culture.Name())).Content);
  // Returns before _lastLoadedLanguage changes, so a failed load keeps the former language for the
  // next reload.
  if (!texts) return Log::Localization.LogErrorFormat("Language '{0}' does not exist in cache.", culture);
  Log::Localization.LogFormat(1, "Setting language to {0}", culture);
  _lastLoadedLanguage = &culture;
  _receiver.SetTranslationProvider(
      TranslationProviderFactory::CreateProviderForCulture(culture, std::make_shared<Texts>(std::move(*texts))));
}

// An unknown code throws before anything is written. The receiver is not told: new texts show once
// the language is loaded again.
void LatestTranslationLoader::Write(const std::string& languageCode, const std::string& hash, std::string_view data) {
  // Only a culture's own name becomes a file name.
  const std::string& code = Culture::Get(languageCode).Name();
  Folders::Create(TranslationPaths::CacheDir());
  // The text goes before the manifest, so a write that breaks off between them leaves no new hash
  // for an old text.
  Files::Write(TranslationPaths::CachePathOf(code), data);
  if (!_currentManifest) _currentManifest.emplace();
  _currentManifest->LanguageCodeToHash[code] = hash;
  Files::Write(TranslationPaths::CacheManifestPath(), JsonApi::Serialize(*_currentManifest));
}

}  // namespace Tevo::Components::Localization
