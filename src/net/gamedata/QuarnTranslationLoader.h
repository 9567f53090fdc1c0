#pragma once

#include <memory>
#include <vector>

#include "net/fwd.h"
#include "platform/base/Dictionary.h"
#include "ui/texts/ITranslationLoader.h"
#include "ui/texts/TranslationProviders.h"

namespace Tevo::Vaskor {

/// The translations that come inside the game data. It keeps to the section that it was given.
class QuarnTranslationLoader final : public Components::Localization::ITranslationLoader {
 public:
  /// The receiver must outlive it. A null section has no languages.
  QuarnTranslationLoader(Components::Localization::ITranslationReceiver& receiver,
                         std::shared_ptr<const Meta::Data::LocalizationDataCollection> localizationData)
      : _receiver(receiver), _localizationData(std::move(localizationData)) {
    ReloadTranslations();
  }

  /// In the section's order. A name that is no culture's is left out, with a warning.
  std::vector<const Culture*> SupportedLanguages() const override { return _supportedLanguages; }
  const Culture* LastLoadedLanguage() const override { return _lastLoadedLanguage; }
  void ReloadTranslations() override;
  void LoadCultureLanguage(const Culture& culture) override;

 private:
  Components::Localization::ITranslationReceiver& _receiver;
  const std::shared_ptr<const Meta::Data::LocalizationDataCollection> _localizationData;
  Dictionary<const Culture*, Components::Localization::Translations> _dataMapping;
  std::vector<const Culture*> _supportedLanguages;
  const Culture* _lastLoadedLanguage = nullptr;
};

}  // namespace Tevo::Vaskor
