/*
 * Scores one rule against a cleaned chip name and its version number. `Match` first decides
 * whether the rule applies, then scales its value by selected version digits, and last adds the
 * sub-rules, whose values are not scaled. A negative result lowers the sum in
 * `DeviceQualityRating`.
 */
#include "device/rating/RuleData.h"

#include <algorithm>

#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities::Device {
namespace {

/// The first digit, with the next one that is not 0 as its tenths: "640" is 6.4, "605" is 6.5.
float VersionValue(std::string_view digits) {
  if (digits.empty()) return 0;
  // The search starts after the first digit; "7" and "600" find nothing there and give 7 and 6.
  const std::size_t tenths = digits.find_first_not_of('0', 1);
  return static_cast<float>(digits[0] - '0') +
         (tenths == digits.npos ? 0 : static_cast<float>(digits[tenths] - '0') / 10);
}

/// Knows what a character class needs: single characters, ranges, "\d" and a leading "^".
bool IsInCharacterClass(char letter, std::string_view members) {
  members = Trim(members, "[]");
  if (members.starts_with('^')) return !IsInCharacterClass(letter, members.substr(1));
  const std::string spelt = Replace(members, "\\d", "0-9");
  for (std::size_t at = 0; at < spelt.size(); ++at) {
    const char first = spelt[at];
    // A range moves `at` to its last character; a hyphen at the very end stays an ordinary member.
    // In "0-9a" the "a" is then tested alone.
    if (at + 2 < spelt.size() && spelt[at + 1] == '-') at += 2;
    if (letter >= first && letter <= spelt[at]) return true;
  }
  return false;
}

}  // namespace

void SubRuleSimpleMatch::Describe(TypeBuilder<SubRuleSimpleMatch>& type) {
  type.Field("Name", &SubRuleSimpleMatch::Name);
  type.Field("Val", &SubRuleSimpleMatch::Val);
}

void SubRuleRegexCountMatch::Describe(TypeBuilder<SubRuleRegexCountMatch>& type) {
  type.Field("Name", &SubRuleRegexCountMatch::Name);
  type.Field("RegexLength", &SubRuleRegexCountMatch::RegexLength);
  type.Field("Val", &SubRuleRegexCountMatch::Val);
}

void RuleData::Describe(TypeBuilder<RuleData>& type) {
  type.Field("Name", &RuleData::Name);
  type.Field("RuleType", &RuleData::RuleType);
  type.Field("RuleMatchElementVersionMatchStartIndex", &RuleData::RuleMatchElementVersionMatchStartIndex);
  type.Field("RuleMatchElementVersionMatchLength", &RuleData::RuleMatchElementVersionMatchLength);
  type.Field("RuleMatchElementVersionLength", &RuleData::RuleMatchElementVersionLength);
  type.Field("Val", &RuleData::Val);
  type.Field("SkipRuleFor", &RuleData::SkipRuleFor);
  type.Field("SimpleSubRules", &RuleData::SimpleSubRules);
  type.Field("RegexCountSubRules", &RuleData::RegexCountSubRules);
}

float RuleData::Match(std::string_view name, int version) const {
  const auto isContained = [name](std::string_view part) { return Contains(name, part); };
  // With `RuleMultipleContained`, "adreno.6" needs both "adreno" and "6" in the name, in any
  // order. Other rule types never match.
  const bool matches =
      RuleType == RuleMatchType::RuleNameContained
          ? isContained(Name)
          : RuleType == RuleMatchType::RuleMultipleContained && std::ranges::all_of(Split(Name, '.'), isContained);
  if (!matches || std::ranges::any_of(SkipRuleFor, isContained)) return 0;

  float score = Val;
  // With value 2, start 0, match length 2 and version length 3, version 640 gives "64", so 2 * 6.4
  // = 12.8; version 64 has too few digits and ends the rule with 0.
  if (RuleMatchElementVersionMatchLength >= 1) {
    const std::string digits = std::to_string(version);
    if (std::ssize(digits) != RuleMatchElementVersionLength) return 0;
    // `substr` throws when the start lies past the end; a start at the end gives no digits and
    // thus a factor of 0.
    const int start = std::clamp(RuleMatchElementVersionMatchStartIndex, 0, RuleMatchElementVersionLength);
    score *= VersionValue(digits.substr(start, RuleMatchElementVersionMatchLength));
  }
  for (const SubRuleSimpleMatch& rule : SimpleSubRules)
    if (isContained(rule.Name)) score += rule.Val;
  for (const SubRuleRegexCountMatch& rule : RegexCountSubRules) {
    const auto isCounted = [&rule](char letter) { return IsInCharacterClass(letter, rule.Name); };
    // Counts matching characters over the whole name, not in a row: "\d" with length 3 fits
    // "adreno 640".
    if (std::ranges::count_if(name, isCounted) == rule.RegexLength) score += rule.Val;
  }
  return score;
}

}  // namespace Tevo::Components::Utilities::Device
