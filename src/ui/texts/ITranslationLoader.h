#pragma once

#include <vector>

#include "platform/text/Culture.h"
#include "ui/fwd.h"

namespace Tevo::Components::Localization {

/// A source of languages. Loading one hands it to the receiver, which refreshes every label.
class ITranslationLoader {
 public:
  virtual ~ITranslationLoader() = default;

  virtual std::vector<const Culture*> SupportedLanguages() const = 0;
  /// Null before the first.
  virtual const Culture* LastLoadedLanguage() const = 0;
  /// Reads the source again, and loads the last language again.
  virtual void ReloadTranslations() = 0;
  /// One that the source lacks is an error line, and the language stays.
  virtual void LoadCultureLanguage(const Culture& culture) = 0;
  /// Throws ArgumentError for a name that is no culture's.
  virtual void LoadIetfLanguage(std::string_view name) { LoadCultureLanguage(Culture::Get(name)); }
};

}  // namespace Tevo::Components::Localization
