/*
 * Declares the advert classes without defining them, so that headers can name them in pointers and
 * references without including one another. Code that creates, calls or destroys one of them needs
 * its full header.
 */
#pragma once

#include "controllers/fwd.h"

namespace Tevo::Components::Ads {

class AdManager;
class BaseAdManagerProvider;

namespace Conditionals {
// Unlike its list, this class isn't lifted into `Ads` by the declarations below, so it has to be
// named through `Conditionals`.
class ClientCappingConditional;
class ClientCappingConditionalList;
}  // namespace Conditionals

namespace Configuration {
class AdConfiguration;
class EditorAdConfiguration;
class MobileAdConfiguration;
}  // namespace Configuration

namespace Data {
class AdUserData;
}

namespace Interstitial {
class InterstitialRequest;
}

namespace RewardedAd {
class IRewardedAdRequestListener;
class RewardedAdRequest;
}  // namespace RewardedAd

using Conditionals::ClientCappingConditionalList;
using Configuration::AdConfiguration;
using Configuration::EditorAdConfiguration;
using Configuration::MobileAdConfiguration;
using Data::AdUserData;
using Interstitial::InterstitialRequest;
using RewardedAd::IRewardedAdRequestListener;
using RewardedAd::RewardedAdRequest;

}  // namespace Tevo::Components::Ads

namespace Tevo::Vaskor {

class AdsButtonWidget;

using Components::Ads::AdManager;
using Components::Ads::InterstitialRequest;
using Components::Ads::RewardedAdRequest;

}  // namespace Tevo::Vaskor
