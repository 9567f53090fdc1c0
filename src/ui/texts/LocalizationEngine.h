/*
 * The working ILocalizer: lookups go straight to the provider, while formatting, plural forms and
 * the list of subscribers are handled here. SetTranslationProvider is how a new language arrives.
 */
#pragma once

#include "ui/texts/ILocalizer.h"

namespace Tevo::Components::Localization {

class LocalizationEngine final : public ILocalizer {
 public:
  LocalizationEngine();

  using ILocalizer::GetString;
  bool HasKey(std::string_view key) const override { return _provider->HasKey(key); }
  std::string GetString(std::string_view key) const override { return _provider->GetTranslation(key); }
  std::string FormatStringList(std::string_view key, std::span<const FormatArgument> arguments) const override;
  std::optional<std::string> GetPluralForm(std::string_view key, int number) const override;
  void Subscribe(Handle<ILocalizationSubscriber> subscriber) override;
  void Unsubscribe(Handle<ILocalizationSubscriber> subscriber) override;
  Translations GetRawTranslations() const override { return _provider->GetRawTranslations(); }
  void SetTranslationProvider(std::shared_ptr<ITranslationProvider> newProvider) override;

 private:
  // Filled from the start, since lookups use it without a null test; a null must not be set later.
  std::shared_ptr<ITranslationProvider> _provider = std::make_shared<UnavailableTranslationProvider>();
  // Notified in the order of subscription; subscribing again moves one to the end.
  std::vector<Handle<ILocalizationSubscriber>> _subscribers;
  // Used when the settings name no delimiter.
  char _pluralDelimiter = ';';
};

}  // namespace Tevo::Components::Localization
