/*
 * Keeps one record for each language, with ICU's sorting tables and number symbols, and writes
 * names, dates and comparisons from it. Get and Current both go through Find, which turns a name
 * into a canonical tag, checks it and builds the record on first use. Records stay in a static
 * map, so their addresses hold. The invariant culture lives outside that map, on ICU's root
 * locale.
 */
#include "platform/text/Culture.h"

#include <unicode/coll.h>
#include <unicode/datefmt.h>
#include <unicode/dcfmtsym.h>
#include <unicode/timezone.h>

#include <map>
#include <mutex>

#include "platform/base/Errors.h"
#include "platform/text/DeviceLocale.h"
#include "platform/text/IcuText.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

/// The library takes nearly any tag. A real one is made of parts that it has English names for.
bool IsKnown(const icu::Locale& locale) {
  // ICU gives back the code itself when it has no name for it, so a name equal to its part means
  // unknown. An empty part passes, as script and region may be absent.
  const auto isNamed = [&](const char* part, auto nameOf) {
    icu::UnicodeString name;
    return *part == '\0' || FromIcu(nameOf(name)) != part;
  };
  const icu::Locale& english = icu::Locale::getEnglish();
  return *locale.getLanguage() != '\0' && *locale.getVariant() == '\0' && !Contains(locale.getName(), "@") &&
         isNamed(locale.getLanguage(), [&](auto& name) { return locale.getDisplayLanguage(english, name); }) &&
         isNamed(locale.getScript(), [&](auto& name) { return locale.getDisplayScript(english, name); }) &&
         isNamed(locale.getCountry(), [&](auto& name) { return locale.getDisplayCountry(english, name); });
}

/// The game writes the digits 0 to 9 in every language.
icu::Locale WithUsualDigits(icu::Locale locale) {
  UErrorCode status = U_ZERO_ERROR;
  locale.setKeywordValue("numbers", "latn", status);
  return locale;
}

// A narrow no-break space between digit groups is replaced by the ordinary no-break space U+00A0.
NumberSymbols ReadSymbols(const icu::Locale& locale) {
  UErrorCode status = U_ZERO_ERROR;
  const icu::DecimalFormatSymbols symbols(WithUsualDigits(locale), status);
  return {FromIcu(symbols.getSymbol(icu::DecimalFormatSymbols::kDecimalSeparatorSymbol)),
          Replace(FromIcu(symbols.getSymbol(icu::DecimalFormatSymbols::kGroupingSeparatorSymbol)), "\u202F", "\u00A0")};
}

}  // namespace

struct Culture::Data {
  explicit Data(const icu::Locale& locale) : Locale(locale) {
    UErrorCode status = U_ZERO_ERROR;
    Collator.reset(icu::Collator::createInstance(locale, status));
    // Falling back to more general tables is only a warning in ICU, which U_FAILURE does not
    // count.
    if (U_FAILURE(status)) throw Error("The tables for sorting texts are missing.");
  }

  icu::Locale Locale;
  std::unique_ptr<icu::Collator> Collator;
};

// ReadSymbols needs _data, so _data must stay declared before _numbers in the class.
Culture::Culture(std::string name, std::unique_ptr<const Data> data)
    : _name(std::move(name)), _data(std::move(data)), _numbers(ReadSymbols(_data->Locale)) {}

// Defined here because Data must be a complete type where its unique_ptr is destroyed.
Culture::~Culture() = default;

const Culture* Culture::Find(std::string_view name) {
  static std::mutex mutex;
  static std::map<std::string, std::unique_ptr<const Culture>> cultures;

  UErrorCode status = U_ZERO_ERROR;
  const icu::Locale locale = icu::Locale::forLanguageTag(Replace(name, "_", "-"), status);
  const auto tag = locale.toLanguageTag<std::string>(status);
  // ICU calls do nothing once the status has failed, so one check covers both calls above.
  if (U_FAILURE(status) || !IsKnown(locale)) return nullptr;

  const std::scoped_lock lock(mutex);
  // The key is the canonical tag, so "pt_br" and "pt-BR" share one record. If building it throws,
  // the entry stays null and the next call tries again.
  std::unique_ptr<const Culture>& culture = cultures[tag];
  if (!culture) culture.reset(new Culture(tag, std::make_unique<Data>(locale)));
  return culture.get();
}

const Culture& Culture::Get(std::string_view name) {
  if (const Culture* culture = Find(name)) return *culture;
  throw ArgumentError(Platform::Format("Culture name '{0}' is not supported.", name));
}

const Culture& Culture::Invariant() {
  static const Culture invariant("", std::make_unique<Data>(icu::Locale::getRoot()));
  return invariant;
}

const Culture& Culture::Current() {
  const Culture* culture = Find(DeviceLocale::Identifier().value_or(""));
  return culture ? *culture : Invariant();
}

std::string Culture::ThreeLetterCode() const {
  const std::string code = _data->Locale.getISO3Language();
  return code.empty() ? _data->Locale.getLanguage() : code;
}

std::string Culture::EnglishName() const {
  icu::UnicodeString name;
  return FromIcu(_data->Locale.getDisplayName(icu::Locale::getEnglish(), name));
}

std::string Culture::Region() const {
  if (_name.empty()) return "";
  icu::Locale full = _data->Locale;
  UErrorCode status = U_ZERO_ERROR;
  // Fills in what the locale leaves open: "pt" becomes Portuguese in Latin script for Brazil,
  // which gives "BR". A region that is already there is kept.
  full.addLikelySubtags(status);
  return full.getCountry();
}

std::string Culture::DateAndTimeText(DateTime time) const {
  const std::unique_ptr<icu::DateFormat> format(icu::DateFormat::createDateTimeInstance(
      icu::DateFormat::kShort, icu::DateFormat::kMedium, WithUsualDigits(_data->Locale)));
  if (!format || _name.empty()) return time.ToString();
  // The ticks are passed as if they were UTC and written in GMT, so no offset is applied: 15:30 in
  // the value stays 15:30, whatever its kind.
  format->setTimeZone(*icu::TimeZone::getGMT());
  icu::UnicodeString text;
  return Replace(FromIcu(format->format((time - DateTime::UnixEpoch()).TotalMilliseconds(), text)), "\u202F", " ");
}

int Culture::Compare(std::string_view a, std::string_view b) const {
  UErrorCode status = U_ZERO_ERROR;
  return _data->Collator->compareUTF8(a, b, status);
}

}  // namespace Platform
