/*
 * Turns what the game knows about a player into the forms others need: a segment for the advert
 * service, a line for the log and a verdict on whether the values are in range. Segment and log
 * line both start from the game's parameters with the consent added, but the segment drops kinds
 * of value that the log line still shows. Validation is a separate step that neither of them runs.
 */
#include "ads/data/AdUserData.h"

#include "log/Log.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Ads::Data {
namespace {

struct SegmentText {
  std::optional<std::string> operator()(const std::string& text) const { return text; }
  std::optional<std::string> operator()(bool flag) const { return flag ? "true" : "false"; }
  std::optional<std::string> operator()(int number) const { return TextOf(number); }
  std::optional<std::string> operator()(float number) const { return TextOf(number); }
  // Takes doubles, dates and unset values, which then stay out of the segment. A double lands here
  // rather than in the float overload because the template fits it without a conversion.
  std::optional<std::string> operator()(const auto&) const { return std::nullopt; }
};

struct LogText {
  std::string operator()(std::monostate) const { return {}; }
  std::string operator()(const auto& value) const { return TextOf(value); }
};

}  // namespace

AdUserData::AdUserData(std::string userId, int level, int age, int numberOfIAPs, bool explicitConsent,
                       DateTime userCreationDate, CustomParameters customParameters)
    : UserId(std::move(userId)),
      Level(level),
      Age(age),
      NumberOfIAPs(numberOfIAPs),
      UserCreationDate(userCreationDate),
      ClientCustomParameters(std::move(customParameters)),
      _explicitConsent(explicitConsent) {}

// Hands over the effective consent, not the stored answer. For a player of 12 who agreed, the copy
// stores false, and raising its Age to 13 later does not bring the consent back.
AdUserData::AdUserData(const AdUserData& other, CustomParameters customParameters)
    : AdUserData(other.UserId, other.Level, other.Age, other.NumberOfIAPs, other.ConsentGiven(), other.UserCreationDate,
                 std::move(customParameters)) {}

std::int64_t AdUserData::UserCreationDateUnixTimestamp() const {
  // The division drops fractions of a second: 1.9 seconds after the epoch gives 1.
  return (UserCreationDate.ToUniversalTime() - DateTime::UnixEpoch()).Ticks() / TimeSpan::TicksPerSecond;
}

CustomParameters AdUserData::AllCustomParameters() const {
  CustomParameters all = ClientCustomParameters;
  // Written after the copy is made, so it replaces a parameter of the same key from the game. The
  // explicit std::string settles on the text alternative, since a character pointer could also
  // convert to bool.
  all[CustomParamKeyConsent] = std::string(ConsentGiven() ? "true" : "false");
  return all;
}

bool AdUserData::Validate() const {
  bool isValid = true;
  // Does not return at the first failure, so one call reports every broken rule: a Level of -1
  // with an Age of 201 logs two errors.
  const auto require = [&isValid](bool holds, const char* complaint) {
    if (!holds) Log::AdSystem.LogErrorFormat(complaint);
    isValid &= holds;
  };
  require(!UserId.empty(), "UserId cannot be empty or null");
  require(Level >= 0, "Level cannot be less than 0");
  require(Age >= 0 && Age <= 200, "Age must be between 0 and 200");
  require(NumberOfIAPs >= 0, "NumberOfIAPs cannot be less than 0");
  return isValid;
}

AdSegment AdUserData::GenerateSegment() const {
  // The values go by position, and Age, Level and NumberOfIAPs are all int, so swapping them would
  // still compile.
  AdSegment segment{Age, Level, IsPaying(), UserCreationDateUnixTimestamp(), NumberOfIAPs};
  for (const auto& [key, value] : AllCustomParameters())
    if (const auto text = std::visit(SegmentText(), value)) segment.CustomTexts.Add(key, *text);
  return segment;
}

std::string AdUserData::ToString() const {
  // The consent shows up twice in the line, once by itself and once among the parameters, because
  // AllCustomParameters adds it.
  const std::string custom = Join(",", AllCustomParameters(), [](const CustomParameters::Entry& entry) {
    return Format("{0} : {1}", entry.first, std::visit(LogText(), entry.second));
  });
  return Format(
      "[ UserId: {0}, Level: {1}, ConsentGiven: {2}, Age: {3}, NumberofIAPS: {4}, UserCreationDate: {5}, "
      "CustomParameters: [{6}] ]",
      UserId, Level, ConsentGiven(), Age, NumberOfIAPs, UserCreationDate, custom);
}

}  // namespace Tevo::Components::Ads::Data
