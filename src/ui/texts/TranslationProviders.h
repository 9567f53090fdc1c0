#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/base/Dictionary.h"
#include "ui/texts/PluralRule.h"

namespace Tevo::Components::Localization {

/// One language's texts by key.
using Translations = std::shared_ptr<const Dictionary<std::string, std::string>>;

/// Answers the lookups for one language.
class ITranslationProvider {
 public:
  virtual ~ITranslationProvider() = default;
  /// Null while no language is loaded.
  virtual const PluralRule* GetPluralRule() const = 0;
  virtual bool HasKey(std::string_view key) const = 0;
  virtual std::string GetTranslation(std::string_view key) const = 0;
  /// Null while no language is loaded.
  virtual Translations GetRawTranslations() const = 0;
};

/// What a loader hands a new language to.
class ITranslationReceiver {
 public:
  virtual ~ITranslationReceiver() = default;
  virtual void SetTranslationProvider(std::shared_ptr<ITranslationProvider> newProvider) = 0;
};

class PlainTranslationProvider : public ITranslationProvider {
 public:
  PlainTranslationProvider(Translations translations, const PluralRule& rule)
      : _translations(std::move(translations)), _rule(rule) {}

  const PluralRule* GetPluralRule() const override { return &_rule; }
  bool HasKey(std::string_view key) const override { return _translations->ContainsKey(key); }
  /// "Missing key: " and the key, for one that it lacks.
  std::string GetTranslation(std::string_view key) const override;
  Translations GetRawTranslations() const override { return _translations; }

 private:
  const Translations _translations;
  const PluralRule& _rule;
};

/// Marks each text as one that reads from the right, whatever is put into it.
class ArabicTranslationProvider final : public PlainTranslationProvider {
 public:
  using PlainTranslationProvider::PlainTranslationProvider;
  std::string GetTranslation(std::string_view key) const override;
};

/// Stands in until a language is loaded: it warns, and answers with nothing.
class UnavailableTranslationProvider final : public ITranslationProvider {
 public:
  const PluralRule* GetPluralRule() const override;
  bool HasKey(std::string_view key) const override;
  std::string GetTranslation(std::string_view key) const override;
  Translations GetRawTranslations() const override { return nullptr; }
};

namespace TranslationProviderFactory {
std::shared_ptr<ITranslationProvider> CreateProviderForCulture(const Culture& culture, Translations translations);
}

}  // namespace Tevo::Components::Localization
