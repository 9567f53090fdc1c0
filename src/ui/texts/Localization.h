/*
 * One global object that stands before an exchangeable engine and an exchangeable loader. Lookups,
 * subscriptions and new translation providers go to the engine, while the loader is only kept here
 * for those who fetch it through Loader. As it accepts providers too, it can be the receiver that
 * a loader is given.
 */
#pragma once

#include "core/singletons/Singleton.h"
#include "ui/texts/ILocalizer.h"
#include "ui/texts/ITranslationLoader.h"

namespace Tevo::Components::Localization {

/// The game's way to its texts: `Localization::Instance().GetString("ui.common.ok")`. It passes every lookup on to its
/// engine. Until start-up has set a loader and loaded a language, lookups warn and give empty texts.
class Localization final : public Singletons::Singleton<Localization>, public ILocalizer {
 public:
  ILocalizer& GetEngine() const { return *_engine; }
  // Moves nothing over: subscribers and the loaded provider stay with the former engine.
  // References from GetEngine may die here.
  void SetEngine(std::shared_ptr<ILocalizer> engine) { _engine = std::move(engine); }
  ITranslationLoader& Loader() const { return *_loader; }
  void SetLoader(std::shared_ptr<ITranslationLoader> loader) { _loader = std::move(loader); }

  using ILocalizer::GetString;
  bool HasKey(std::string_view key) const override { return _engine->HasKey(key); }
  std::string GetString(std::string_view key) const override { return _engine->GetString(key); }
  std::string FormatStringList(std::string_view key, std::span<const FormatArgument> arguments) const override {
    return _engine->FormatStringList(key, arguments);
  }
  std::optional<std::string> GetPluralForm(std::string_view key, int number) const override {
    return _engine->GetPluralForm(key, number);
  }
  void Subscribe(Handle<ILocalizationSubscriber> subscriber) override { _engine->Subscribe(subscriber); }
  void Unsubscribe(Handle<ILocalizationSubscriber> subscriber) override { _engine->Unsubscribe(subscriber); }
  Translations GetRawTranslations() const override { return _engine->GetRawTranslations(); }
  void SetTranslationProvider(std::shared_ptr<ITranslationProvider> newProvider) override {
    _engine->SetTranslationProvider(std::move(newProvider));
  }

 private:
  // Lets the base make the instance through the private constructor.
  friend Singleton;
  Localization();

  // Both are set by the constructor and used without a null test, so the setters must not be given
  // null.
  std::shared_ptr<ILocalizer> _engine;
  std::shared_ptr<ITranslationLoader> _loader;
};

}  // namespace Tevo::Components::Localization
