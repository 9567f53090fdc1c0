/*
 * Registers the settings for a real advert service and answers questions about them: which kinds
 * of advert are on, and which test user goes with a name. The development and live variants share
 * the base settings and differ in how they choose an app key and whether they ask for validation.
 * The list of kinds is worked out once and then kept, so the switches must be filled in before it
 * is first asked for.
 */
#include "ads/configuration/MobileAdConfiguration.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Ads::Configuration {

// The rewarded and interstitial settings have no common base here, so each registers its own
// timeout and check frequency, and a field meant for both has to be added twice.
void MobileAdConfiguration::RewardedAdRequestConfiguration::Describe(
    TypeBuilder<RewardedAdRequestConfiguration>& type) {
  type.Field("_requestTimeout", &RewardedAdRequestConfiguration::RequestTimeout);
  type.Field("_availabilityCheckFrequency", &RewardedAdRequestConfiguration::AvailabilityCheckFrequency);
}

void MobileAdConfiguration::InterstitialRequestConfiguration::Describe(
    TypeBuilder<InterstitialRequestConfiguration>& type) {
  type.Field("_requestTimeout", &InterstitialRequestConfiguration::RequestTimeout);
  type.Field("_requestRestartDelay", &InterstitialRequestConfiguration::RequestRestartDelay);
  type.Field("_availabilityCheckFrequency", &InterstitialRequestConfiguration::AvailabilityCheckFrequency);
}

void MobileAdConfiguration::Describe(TypeBuilder<MobileAdConfiguration>& type) {
  type.Base<AdConfiguration>();
  type.Field("_debug", &MobileAdConfiguration::Debug);
  type.Field("_rewardedVideo", &MobileAdConfiguration::_rewardedVideo);
  type.Field("_interstitials", &MobileAdConfiguration::_interstitials);
  type.Field("_offerwall", &MobileAdConfiguration::_offerwall);
  type.Field("_banner", &MobileAdConfiguration::_banner);
  type.Field("_rewardedAdRequestConfig", &MobileAdConfiguration::RewardedAdRequestConfig);
  type.Field("_interstitialRequestConfig", &MobileAdConfiguration::InterstitialRequestConfig);
  type.Field("_admobIdAndroid", &MobileAdConfiguration::AdmobIdAndroid);
  type.Field("_admobIdIOS", &MobileAdConfiguration::AdmobIdIOS);
}

std::vector<std::string> MobileAdConfiguration::AdUnits() const {
  // Tests whether the list was made, not whether it has entries. With all four switches off, the
  // empty list is kept too and is not built again.
  if (!_adUnits) {
    _adUnits.emplace();
    // The order of these tests is the order of the result: with rewarded video and banner on, the
    // list is RewardedVideo, then Banner.
    if (_rewardedVideo) _adUnits->push_back(AdUnitNames::RewardedVideo);
    if (_interstitials) _adUnits->push_back(AdUnitNames::Interstitial);
    if (_offerwall) _adUnits->push_back(AdUnitNames::Offerwall);
    if (_banner) _adUnits->push_back(AdUnitNames::Banner);
  }
  return *_adUnits;
}

void MobileDevAdConfiguration::Describe(TypeBuilder<MobileDevAdConfiguration>& type) {
  type.Base<MobileAdConfiguration>();
  type.Field("_iOSAppKey", &MobileDevAdConfiguration::_iOSAppKey);
  type.Field("_androidAppKey", &MobileDevAdConfiguration::_androidAppKey);
  type.Field("_userDataSets", &MobileDevAdConfiguration::_userDataSets);
}

const Data::UserDataSet* MobileDevAdConfiguration::UserDataSetWithName(std::string_view name) const {
  const auto found = std::ranges::find(_userDataSets, name, &Data::UserDataSet::Name);
  // The pointer leads into _userDataSets itself, so it holds only as long as this configuration
  // lives and the vector is not changed.
  return found == _userDataSets.end() ? nullptr : &*found;
}

void MobileLiveAdConfiguration::Describe(TypeBuilder<MobileLiveAdConfiguration>& type) {
  type.Base<MobileAdConfiguration>();
  // Ages below the threshold get the child keys: with 14, a player of 13 gets the child key and
  // one of 14 the adult key.
  type.Field("_adultAppAgeThreshold", &MobileLiveAdConfiguration::_adultAppAgeThreshold);
  type.Field("_adultIOSAppKey", &MobileLiveAdConfiguration::_adultIOSAppKey);
  type.Field("_childIOSAppKey", &MobileLiveAdConfiguration::_childIOSAppKey);
  type.Field("_adultAndroidAppKey", &MobileLiveAdConfiguration::_adultAndroidAppKey);
  type.Field("_childAndroidAppKey", &MobileLiveAdConfiguration::_childAndroidAppKey);
}

}  // namespace Tevo::Components::Ads::Configuration
