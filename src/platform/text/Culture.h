#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "platform/text/DateTime.h"
#include "platform/text/Format.h"

namespace Platform {

/// How the speakers of a language write and sort. There is one record for each name, which lasts for the process:
/// cultures are compared by address, and any thread may use them.
class Culture {
 public:
  /// By an IETF name in any case, with hyphen or underscore. Null for a name that there is no data for.
  static const Culture* Find(std::string_view name);
  /// As Find; throws ArgumentError.
  static const Culture& Get(std::string_view name);
  /// Has the empty name. All data is written in it.
  static const Culture& Invariant();
  /// The culture of the device's locale; the invariant one when that is unknown.
  static const Culture& Current();

  Culture(const Culture&) = delete;
  ~Culture();

  /// "pt-BR"
  const std::string& Name() const { return _name; }
  /// "por"
  std::string ThreeLetterCode() const;
  /// "Portuguese (Brazil)"
  std::string EnglishName() const;
  /// "BR". Of a language without a region, the one where most people speak it.
  std::string Region() const;
  const std::string& ToString() const { return _name; }

  const NumberSymbols& Numbers() const { return _numbers; }
  template <class... Args>
  std::string Format(std::string_view format, const Args&... args) const {
    return FormatList(format, FormatArguments(args...), _numbers);
  }
  /// A short date and the time of day, as they stand in the value.
  std::string DateAndTimeText(DateTime time) const;
  /// Below zero when `a` sorts before `b`.
  int Compare(std::string_view a, std::string_view b) const;

  bool operator==(const Culture& other) const { return this == &other; }

 private:
  struct Data;
  Culture(std::string name, std::unique_ptr<const Data> data);

  std::string _name;
  std::unique_ptr<const Data> _data;
  NumberSymbols _numbers;
};

}  // namespace Platform
