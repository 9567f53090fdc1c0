#pragma once

#include "ads/configuration/AdConfiguration.h"
#include "ads/data/UserDataSet.h"

namespace Tevo::Components::Ads::Configuration {

/// How a real advert service is set up and asked. Times are seconds; a timeout of 0 or less means none.
class MobileAdConfiguration : public AdConfiguration {
 public:
  struct RewardedAdRequestConfiguration {
    static void Describe(TypeBuilder<RewardedAdRequestConfiguration>& type);

    float RequestTimeout = 20;
    float AvailabilityCheckFrequency = 3;
  };

  struct InterstitialRequestConfiguration {
    static void Describe(TypeBuilder<InterstitialRequestConfiguration>& type);

    float RequestTimeout = 20;
    float RequestRestartDelay = 20;
    float AvailabilityCheckFrequency = 3;
  };

  static void Describe(TypeBuilder<MobileAdConfiguration>& type);

  virtual std::string GetIOSAppId(int age) const = 0;
  virtual std::string GetAndroidAppId(int age) const = 0;
  virtual bool ValidateOnInitialize() const = 0;
  std::string GetAppId(int age) const { return GetAndroidAppId(age); }
  /// The names of those that were switched on when it was first asked.
  std::vector<std::string> AdUnits() const;

  bool Debug = true;
  RewardedAdRequestConfiguration RewardedAdRequestConfig;
  InterstitialRequestConfiguration InterstitialRequestConfig;
  /// For the build tooling.
  std::string AdmobIdAndroid, AdmobIdIOS;

 private:
  bool _rewardedVideo = false;
  bool _interstitials = false;
  bool _offerwall = false;
  bool _banner = false;
  mutable std::optional<std::vector<std::string>> _adUnits;
};

class MobileDevAdConfiguration : public MobileAdConfiguration {
 public:
  static void Describe(TypeBuilder<MobileDevAdConfiguration>& type);

  std::string GetIOSAppId(int) const override { return _iOSAppKey; }
  std::string GetAndroidAppId(int) const override { return _androidAppKey; }
  bool ValidateOnInitialize() const override { return true; }
  /// The first of that name, or null.
  const Data::UserDataSet* UserDataSetWithName(std::string_view name) const;
  bool HasUserDataSetWithName(std::string_view name) const { return UserDataSetWithName(name) != nullptr; }

 private:
  std::string _iOSAppKey;
  std::string _androidAppKey;
  std::vector<Data::UserDataSet> _userDataSets;
};

/// Children get their adverts under keys of their own.
class MobileLiveAdConfiguration : public MobileAdConfiguration {
 public:
  static void Describe(TypeBuilder<MobileLiveAdConfiguration>& type);

  std::string GetIOSAppId(int age) const override {
    return age < _adultAppAgeThreshold ? _childIOSAppKey : _adultIOSAppKey;
  }
  std::string GetAndroidAppId(int age) const override {
    return age < _adultAppAgeThreshold ? _childAndroidAppKey : _adultAndroidAppKey;
  }
  bool ValidateOnInitialize() const override { return false; }

 private:
  int _adultAppAgeThreshold = 14;
  std::string _adultIOSAppKey, _childIOSAppKey;
  std::string _adultAndroidAppKey, _childAndroidAppKey;
};

}  // namespace Tevo::Components::Ads::Configuration
