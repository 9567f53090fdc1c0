/*
 * Describes the player to the advert manager and ties the game's sound to the adverts. When the
 * player cannot be described yet or the manager does not start, no handler is added, so a later
 * call can try again without doubling them. After a successful start the two handlers share one
 * AdvertMute, which saves the player's settings at the first opening and restores them at the last
 * closing.
 */
#include "app/items/AdvertStart.h"

#include "ads/AdManager.h"
#include "ads/data/AdUserData.h"
#include "controllers/Hub.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "core/variables/Variables.h"
#include "device/DebugGameSettings.h"
#include "meta/profile/ProfileState.h"
#include "platform/text/Clock.h"

namespace Tevo::Vaskor::AdvertStart {
namespace {

/// Counts the open adverts, so that a second one does not take the muting for the player's own setting.
struct AdvertMute {
  void HandleOpened() {
    if (OpenAdverts++ > 0) return;
    PreviousMusicMutedValue = Music->Value();
    PreviousSoundeEffectMutedValue = SoundEffects->Value();
    Music->SetValue(true);
    SoundEffects->SetValue(true);
  }

  void HandleClosed() {
    // The test for 0 keeps a stray closing from taking the count to -1: the next opening would
    // bring it only to 0, and the closing after that would leave the game muted. With two adverts
    // open, the first closing goes from 2 to 1 and stops here.
    if (OpenAdverts == 0 || --OpenAdverts > 0) return;
    Music->SetValue(PreviousMusicMutedValue);
    SoundEffects->SetValue(PreviousSoundeEffectMutedValue);
  }

  Handle<Common::BoolVariable> Music, SoundEffects;
  bool PreviousMusicMutedValue = false, PreviousSoundeEffectMutedValue = false;
  int OpenAdverts = 0;
};

std::optional<Components::Ads::Data::AdUserData> DescribePlayer(bool isDummy) {
  const std::shared_ptr<ProfileState> profile = Hub::Profile();
  std::optional<DataConsentState>& consent = Hub::DataProtection().DataConsentState();
  // A refused consent does not stop here; it is passed on as false. An absent one does, except
  // with dummy data, which does not read it.
  if (!profile || (!isDummy && !consent)) return std::nullopt;
  const double lifetime = (Clock::UtcNow() - profile->CreationDate.ToUniversalTime()).TotalSeconds();
  // A clock set before the creation date gives a negative lifetime, which becomes 0; the upper
  // bound keeps the cast within int.
  const int seconds = static_cast<int>(std::clamp<double>(lifetime, 0, std::numeric_limits<int>::max()));
  return Components::Ads::Data::AdUserData(isDummy ? DummyUserId : profile->ProfileID.value_or(""), profile->TotalRuns,
                                           isDummy ? DummyAge : consent->GetAge(), profile->TotalIAPs,
                                           isDummy || consent->Consent == ConsentStatus::Given, profile->CreationDate,
                                           {{AccountLifetimeUserKey, seconds}});
}

}  // namespace

void InitializeAdverts(const DebugGameSettings& gameSettings, Handle<Common::BoolVariable> isMusicMuted,
                       Handle<Common::BoolVariable> isSoundEffectMuted) {
  Components::Ads::AdManager& adverts = Components::Ads::AdManager::Instance();
  if (adverts.IsInitialized()) return;
  if (const auto player = DescribePlayer(gameSettings.UseDummyMeta())) adverts.Initialize(*player);
  if (!adverts.IsInitialized()) return;
  const auto mute = std::make_shared<AdvertMute>(AdvertMute{isMusicMuted, isSoundEffectMuted});
  adverts.AddOnAnyAdOpened([mute] { mute->HandleOpened(); });
  adverts.AddOnAnyAdClosed([mute] { mute->HandleClosed(); });
}

}  // namespace Tevo::Vaskor::AdvertStart
