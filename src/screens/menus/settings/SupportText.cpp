/*
 * Gathers facts about the game, the device and the player's progress into one text for support.
 * CollectSupportText reads them from their sources at the moment of the call, and the helpers
 * above it format lists of owned things, the time zone and the platform. Missing values become an
 * empty string or "Unknown", so that their line still appears.
 */
#include "screens/menus/settings/SupportText.h"

#include <cmath>

#include "account/auth/AuthenticationHelper.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "meta/profile/ProfileState.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/device/Device.h"
#include "platform/text/Clock.h"
#include "platform/text/Culture.h"
#include "platform/text/DeviceLocale.h"
#include "platform/text/Format.h"
#include "startup/data/QuarnHelperAsync.h"

namespace Tevo::Vaskor {
namespace {

constexpr std::size_t IdsPerLine = 11;

// Gives a count and then the IDs, with a line break after every eleventh. With 12 entries, index
// 10 gives (10 + 1) % 11 == 0 and ends the line, and the twelfth ID starts a new one. The last ID
// also gets its comma, and an empty list leaves just the headings.
template <class Entry>
std::string OwnedThings(const char* kind, const std::vector<std::shared_ptr<Entry>>& owned) {
  std::string text = Format("{0} Owned: {1}\nList of {0} Owned: ", kind, owned.size());
  for (std::size_t index = 0; index < owned.size(); ++index)
    text += owned[index]->ID + ((index + 1) % IdsPerLine == 0 ? ", \n" : ", ");
  return text;
}

std::string OwnedCities(const CityState& cities) {
  // A copy of the list, because the next line erases from it and the player's own state must keep
  // its entries.
  auto owned = cities.CityStateEntries;
  // Cities that are not owned for good are dropped, so both the count and the list leave them out.
  std::erase_if(owned, [](const auto& city) { return !city->IsPermanentlyOwned; });
  return OwnedThings("Cities", owned);
}

std::string DeviceTimeZone() {
  const TimeZone zone = Clock::Zone();
  const TimeSpan offset = zone.BaseUtcOffset();
  // The sign comes from the whole offset, and the parts are printed without theirs. An offset of
  // minus thirty minutes has an hour part of 0, which could not show the minus; this way it reads
  // "GMT -0:30". Minutes are not padded, so a full hour ends in ":0".
  return Format("Device TimeZone: {0}, GMT {1}{2}:{3}", zone.StandardName(), offset < TimeSpan() ? "-" : "+",
                std::abs(offset.Hours()), std::abs(offset.Minutes()));
}

const char* PlatformName(PlatformKind kind) {
  // Whatever is neither Android nor iPhone is reported as "Desktop".
  return kind == PlatformKind::Android ? "Android" : kind == PlatformKind::IPhone ? "IPhone" : "Desktop";
}

}  // namespace

// The profile is dereferenced at once, so it must exist before this is called.
std::string CollectSupportText(const Common::GameVersion& gameVersion) {
  const ProfileState& profile = *Hub::Profile();
  const YelkoLocalStorage& storage = Hub::LocalStorage();
  const DeviceFacts device = Device::Facts();
  // May be null, in which case the version is left empty below.
  const auto& manifest = QuarnHelperAsync::Instance().Manifest();
  const Culture& culture = Culture::Current();
  // This is the device's language, apart from the current culture that formats the dates. No match
  // gives null, which is reported as "Unknown".
  const Culture* language = Culture::Find(DeviceLocale::LanguageCode().value_or(""));

  const std::string entries[] = {
      "Client Version: " + gameVersion.GetGameVersion(),
      "Game Data Version: " + (manifest ? manifest->Version : ""),
      Format("Platform: {0}", PlatformName(device.Kind)),
      Format("Device type: {0}", device.Kind == PlatformKind::Desktop ? "Other" : "Phone"),
      DeviceTimeZone(),
      "Device Time: " + culture.DateAndTimeText(Clock::Now()),
      "Server Time: " + culture.DateAndTimeText(Common::OnlineState::ServerTime()),
      "Installer: " + device.Installer,
      "Engine Version: " + gameVersion.GetCleanVersion(),  // The engine is released with the game.
      Format("Online Save Status: {0}", storage.SavedRemoteHash.value_or("").empty() ? "Disconnected" : "Connected"),
      "Facebook ID: TBD",
      "User ID: " + AuthenticationHelper::Instance().UserId().value_or("") +
          ", if empty is because you never played the game online",
      Format("Current Coins: {0}", profile.Wallet.GetCurrency(CurrencyType::Coins)),
      Format("Current Keys: {0}", profile.Wallet.GetCurrency(CurrencyType::Keys)),
      Format("Current Season Hunt Tokens: {0}", profile.SeasonHuntState.TokensPickedUpThisSeason),
      Format("Double Coins: {0}", profile.UpgradeInfo.DoubleCoinsActive ? "True" : "False"),
      OwnedThings("Characters", profile.CharacterInfo.OwnedCharacters),
      OwnedThings("Boards", profile.BoardInventoryInfo.OwnedBoards),
      OwnedCities(profile.CityInfo),
      Format("Mission Sets Completed: {0}", Hub::Missions().CurrentMissionSet()),
      "Device Model: " + device.Model,
      "Device Name: " + device.Name,
      "Operating System: " + device.System,
      "Device Locale: " + DeviceLocale::LanguageCode().value_or(""),
      "Language: " + (language ? language->EnglishName() : "Unknown"),
      "Active Locale: " + storage.Region.value_or(""),
  };
  std::string text;
  // The blank line after each entry keeps them apart, since the lists of owned things contain line
  // breaks themselves.
  for (const std::string& entry : entries) text += entry + "\n\n";
  return text;
}

}  // namespace Tevo::Vaskor
