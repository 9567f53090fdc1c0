/*
 * Reads and writes the testers' switches in the preferences, and passes questions about the user
 * on to the provider. The switches need no provider and work before Initialize; the calls about
 * the user do nothing, or give null, until it has run. MutateWithDebugData is where a forced
 * network takes effect, by swapping the user's parameters for a single one.
 */
#include "ads/AdManagerDebugHandler.h"

#include "ads/AdManagerProvider.h"
#include "ads/mobile/AdService.h"
#include "log/Log.h"
#include "platform/storage/Preferences.h"

namespace Tevo::Components::Ads {

using Data::AdAdapter;

void AdManagerDebugHandler::Initialize(BaseAdManagerProvider& provider) {
  _provider = &provider;
  if (!provider.NeedsNetwork()) return;  // Simulated adverts have no service, and no segments.
  _service = std::make_shared<AdService>();
  // The callback captures this, so the handler must stay at the same address for as long as the
  // service can report.
  _service->Listen(&IAdverts::OnSegmentReceived, [this](const std::string& name) { _activeSegment = name; });
}

bool AdManagerDebugHandler::InterstitialsEnabled() const {
  // A missing key reads as 1, so interstitials are on until a tester switches them off.
  return Preferences::GetInt(PrefKeyInterstitialsEnabledUserKey, 1) == 1;
}

void AdManagerDebugHandler::SetInterstitialsEnabled(bool areEnabled) {
  Preferences::SetInt(PrefKeyInterstitialsEnabledUserKey, areEnabled);
  Preferences::Save();
}

bool AdManagerDebugHandler::ShowsPlainAdverts() const { return Preferences::GetInt(PrefKeyPlainAdvertsUserKey) == 1; }

void AdManagerDebugHandler::SetShowsPlainAdverts(bool arePlain) {
  Preferences::SetInt(PrefKeyPlainAdvertsUserKey, arePlain);
  Preferences::Save();
}

AdAdapter AdManagerDebugHandler::EnabledAdapterSegment() const {
  return AdAdapter::AdapterWithUserKey(Preferences::GetString(PrefKeyEnabledAdapterSegmentUserKey));
}

void AdManagerDebugHandler::SetEnabledAdapterSegment(const AdAdapter& adapter) {
  Preferences::SetString(PrefKeyEnabledAdapterSegmentUserKey, std::string(adapter.UserParamKey));
  Preferences::Save();
}

void AdManagerDebugHandler::EnableAdapterSegment(const AdAdapter& adapter) {
  SetEnabledAdapterSegment(adapter);
  _onAdapterSegmentChanged.Raise(adapter);
}

void AdManagerDebugHandler::DisableAdapterSegment() {
  if (!IsAnyAdapterSegmentEnabled())
    return Log::AdSystem.LogWarningFormat("Cannot disable adapter segment as there isn't one enabled.");
  // Nothing is deleted: the key of Empty is stored over the old one, and listeners receive Empty
  // as the new adapter.
  EnableAdapterSegment(AdAdapter::Empty);
}

void AdManagerDebugHandler::ForceUserDataSet(const std::string& dataSetName) {
  if (_provider) _provider->ForceUserDataSet(dataSetName);
}

const AdUserData* AdManagerDebugHandler::GetUserData() const { return _provider ? _provider->UserData() : nullptr; }

AdUserData AdManagerDebugHandler::MutateWithDebugData(const AdUserData& user) const {
  // Without a forced network the copy keeps the user's own parameters; below, they are replaced.
  if (!IsAnyAdapterSegmentEnabled()) return {user, user.ClientCustomParameters};
  AdUserData mutated(user, {{std::string(EnabledAdapterSegment().UserParamKey), true}});
  mutated.NumberOfIAPs = 0;
  return mutated;
}

}  // namespace Tevo::Components::Ads
