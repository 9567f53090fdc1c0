#pragma once

#include <optional>

#include "platform/objects/Handle.h"
#include "ui/texts/TranslationProviders.h"

namespace Tevo::Components::Localization {

/// An object that shows texts. Its subscription ends with it.
class ILocalizationSubscriber {
 public:
  virtual ~ILocalizationSubscriber() = default;
  virtual void OnTranslationUpdated(ILocalizer& localizer) = 0;
};

/// Turns keys into texts of the current language. Main thread only.
class ILocalizer : public ITranslationReceiver {
 public:
  virtual bool HasKey(std::string_view key) const = 0;
  virtual std::string GetString(std::string_view key) const = 0;
  /// A text that does not suit the arguments gives "Invalid format: …".
  virtual std::string FormatStringList(std::string_view key, std::span<const FormatArgument> arguments) const = 0;
  /// The form for that count, not yet formatted; nothing while no language is loaded.
  virtual std::optional<std::string> GetPluralForm(std::string_view key, int number) const = 0;
  /// Calls it back at once, and after every change of language.
  virtual void Subscribe(Handle<ILocalizationSubscriber> subscriber) = 0;
  virtual void Unsubscribe(Handle<ILocalizationSubscriber> subscriber) = 0;
  virtual Translations GetRawTranslations() const = 0;

  std::string GetString(std::string_view localizationNamespace, std::string_view entry, std::string_view field) const {
    return GetString(Format("{0}.{1}.{2}", localizationNamespace, entry, field));
  }
  std::string FormatString(std::string_view key, const auto&... arguments) const {
    return FormatStringList(key, FormatArguments(arguments...));
  }
};

}  // namespace Tevo::Components::Localization
