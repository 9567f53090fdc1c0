#pragma once

#include <vector>

#include "ads/data/AdUserData.h"
#include "platform/text/Clock.h"

namespace Tevo::Components::Ads::Data {

struct CustomUserDataProperty {
  static void Describe(TypeBuilder<CustomUserDataProperty>& type);

  std::string Key;
  std::string Value;
};

/// A named test user, who can stand in for the player for one start.
class UserDataSet {
 public:
  static void Describe(TypeBuilder<UserDataSet>& type);
  /// Eight letters and digits.
  static std::string RandomUserId();

  const std::string& Name() const { return _name; }
  /// Made on first use, with a random id.
  const AdUserData& Data() const;
  /// Of two properties with one key, the later counts.
  CustomParameters GenerateCustomPropertiesDict() const;

 private:
  std::string _name;
  int _level = 0;
  int _age = 1;
  bool _consent = false;
  int _numberOfIAPs = 0;
  DateTime _userCreationDate = Clock::Now();
  std::vector<CustomUserDataProperty> _customProperties;
  mutable std::optional<AdUserData> _data;
};

}  // namespace Tevo::Components::Ads::Data
