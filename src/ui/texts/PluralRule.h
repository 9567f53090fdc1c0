#pragma once

#include "platform/text/Culture.h"
#include "ui/fwd.h"

namespace Tevo::Components::Localization {

/// Chooses among the forms that a language has for counted things.
struct PluralRule {
  /// By its number in the common table of plural rules: 0 to 19, without 14.
  static const PluralRule& Numbered(int number);
  static const PluralRule& Of(const Culture& culture);

  int Number;
  int PluralForms;
  /// For a count of 0 or more.
  int (*GetPluralFormIndex)(long count);
  /// Three-letter codes, separated by blanks.
  const char* Languages;
};

}  // namespace Tevo::Components::Localization
