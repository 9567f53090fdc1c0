/*
 * Looks up and formats texts through the current provider and tells subscribers when that provider
 * changes. SetTranslationProvider stores the provider before it notifies, so labels that ask back
 * get the new language.
 */
#include "ui/texts/LocalizationEngine.h"

#include "json/settings/StaticSettings.h"
#include "log/Log.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Localization {

LocalizationEngine::LocalizationEngine() {
  const std::string& delimiter = Settings::StaticSettings::Localization().PluralizationDelimiter;
  // Only the first character counts; an empty setting keeps the default.
  if (!delimiter.empty()) _pluralDelimiter = delimiter.front();
}

std::string LocalizationEngine::FormatStringList(std::string_view key,
                                                 std::span<const FormatArgument> arguments) const {
  const std::string text = GetString(key);
  // Numbers follow Culture::Current(), which is not taken from the provider here.
  if (auto formatted = TryFormatList(text, arguments, Culture::Current().Numbers())) return *formatted;
  return Format("Invalid format: {0} with {1} arguments.", text, arguments.size());
}

std::optional<std::string> LocalizationEngine::GetPluralForm(std::string_view key, int number) const {
  const std::vector<std::string> forms = Split(GetString(key), _pluralDelimiter);
  const PluralRule* rule = _provider->GetPluralRule();
  if (!rule) return std::nullopt;
  // A rule with 2 forms needs exactly 2 parts in the text. The sign is dropped, so -1 takes the
  // same form as 1.
  if (std::ssize(forms) == rule->PluralForms) return forms[rule->GetPluralFormIndex(std::labs(number))];
  Log::Localization.LogFormat("Wrong amount of pluralizations. Expected {0}. Got {1}. Returning first pluralization",
                              rule->PluralForms, forms.size());
  return forms.empty() ? std::string() : forms.front();
}

void LocalizationEngine::Subscribe(Handle<ILocalizationSubscriber> subscriber) {
  if (!subscriber) return;
  // Prevents a double entry, and sweeps out handles whose objects are gone.
  Unsubscribe(subscriber);
  _subscribers.push_back(subscriber);
  subscriber->OnTranslationUpdated(*this);
}

void LocalizationEngine::Unsubscribe(Handle<ILocalizationSubscriber> subscriber) {
  std::erase_if(_subscribers, [&](const auto& other) { return !other || other == subscriber; });
}

void LocalizationEngine::SetTranslationProvider(std::shared_ptr<ITranslationProvider> newProvider) {
  _provider = std::move(newProvider);
  // Walks a copy, since a callback may subscribe or unsubscribe and change the list; a subscriber
  // that has gone meanwhile is skipped.
  for (const Handle<ILocalizationSubscriber>& subscriber : std::vector(_subscribers))
    if (subscriber) subscriber->OnTranslationUpdated(*this);
}

}  // namespace Tevo::Components::Localization
