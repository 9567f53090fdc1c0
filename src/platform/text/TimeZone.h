#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "platform/text/DateTime.h"

namespace Platform {

/// The rules by which a place sets its clocks. Cheap to copy; any thread may use it.
class TimeZone {
 public:
  /// By a name such as "Europe/Copenhagen" or "GMT-03:30"; nothing for an unknown one.
  static std::optional<TimeZone> Find(std::string_view id);
  /// The machine's zone as it was when first asked for. Game code asks Clock::Zone instead.
  static const TimeZone& OfSystem();

  /// In English: "Central European Standard Time".
  std::string StandardName() const;
  /// Without daylight saving.
  TimeSpan BaseUtcOffset() const;
  /// With daylight saving. A value that is not UTC counts as a time of this zone.
  TimeSpan UtcOffset(DateTime time) const;

  /// An unspecified value counts as UTC; a local one stays as it is.
  DateTime ToLocal(DateTime time) const;
  /// An unspecified value counts as local. An hour that was skipped or repeated is read as standard time.
  DateTime ToUniversal(DateTime time) const;

 private:
  struct Rules;
  explicit TimeZone(std::shared_ptr<const Rules> rules) : _rules(std::move(rules)) {}

  std::shared_ptr<const Rules> _rules;
};

}  // namespace Platform
