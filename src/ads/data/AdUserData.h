#pragma once

#include <string>
#include <variant>

#include "ads/fwd.h"
#include "platform/services/IAdverts.h"
#include "platform/text/DateTime.h"

namespace Tevo::Components::Ads::Data {

/// Only texts, booleans, integers and floats reach the advert service.
using CustomValue = std::variant<std::monostate, std::string, bool, int, float, double, DateTime>;
using CustomParameters = Dictionary<std::string, CustomValue>;

/// What the game tells the advert service about the player.
class AdUserData {
 public:
  static constexpr int MinimumConsentingAge = 13;
  static constexpr const char* CustomParamKeyConsent = "consentGiven";

  AdUserData(std::string userId, int level, int age, int numberOfIAPs, bool explicitConsent, DateTime userCreationDate,
             CustomParameters customParameters = {});
  /// A copy with other parameters. That of a child carries no consent.
  AdUserData(const AdUserData& other, CustomParameters customParameters);

  std::string UserId;
  int Level;
  int Age;
  int NumberOfIAPs;
  DateTime UserCreationDate;
  CustomParameters ClientCustomParameters;

  /// A child's own answer does not count.
  bool ConsentGiven() const { return Age >= MinimumConsentingAge && _explicitConsent; }
  void SetConsentGiven(bool isGiven) { _explicitConsent = isGiven; }
  bool IsPaying() const { return NumberOfIAPs > 0; }
  std::int64_t UserCreationDateUnixTimestamp() const;
  /// The game's own, and the consent.
  CustomParameters AllCustomParameters() const;

  /// Logs an error for each rule that is broken.
  bool Validate() const;
  AdSegment GenerateSegment() const;
  std::string ToString() const;

 private:
  bool _explicitConsent;
};

}  // namespace Tevo::Components::Ads::Data
