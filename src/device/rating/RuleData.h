#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "device/fwd.h"

namespace Tevo::Components::Utilities::Device {

enum class RuleMatchType { RuleNameContained, RuleMultipleContained };

/// Adds `Val` when the name contains `Name`.
struct SubRuleSimpleMatch {
  static void Describe(TypeBuilder<SubRuleSimpleMatch>& type);

  std::string Name;
  float Val = 0;
};

/// Adds `Val` when exactly `RegexLength` characters of the name are in the class `Name`, such as "0-9" or "[0-9]".
struct SubRuleRegexCountMatch {
  static void Describe(TypeBuilder<SubRuleRegexCountMatch>& type);

  std::string Name;
  int RegexLength = 0;
  float Val = 0;
};

/// Scores the lower-case name of a graphics chip or processor.
struct RuleData {
  static void Describe(TypeBuilder<RuleData>& type);

  /// `version` is the number that all digits of the name make. 0 when the rule does not apply.
  float Match(std::string_view name, int version) const;

  /// With `RuleMultipleContained`, several texts separated by ".", all of which must be there.
  std::string Name;
  RuleMatchType RuleType = RuleMatchType::RuleNameContained;
  /// Which digits of the version `Val` is multiplied by; with a length below 1 the rule scores `Val` itself.
  int RuleMatchElementVersionMatchStartIndex = 0;
  int RuleMatchElementVersionMatchLength = 0;
  /// How many digits the version must have.
  int RuleMatchElementVersionLength = 0;
  float Val = 0;
  /// A name that contains one of these scores nothing.
  std::vector<std::string> SkipRuleFor;
  std::vector<SubRuleSimpleMatch> SimpleSubRules;
  std::vector<SubRuleRegexCountMatch> RegexCountSubRules;
};

}  // namespace Tevo::Components::Utilities::Device
