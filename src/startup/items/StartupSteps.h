#pragma once

#include <functional>
#include <memory>
#include <string>

#include "platform/objects/Handle.h"
#include "platform/text/Culture.h"
#include "startup/fwd.h"

/// The work that the items of both runners do alike.
namespace Tevo::Vaskor::StartupSteps {

inline constexpr const char* HasUserPrefsKey = "hasUser";
/// No wait of the start-up is longer, but for the one for the player's age.
inline constexpr double LongestWaitSeconds = 30;

/// Throws InvalidOperationError with `failure` when the condition does not come to hold in time.
Task<> WaitFor(std::function<bool()> condition, const char* failure);

/// Trusts the certificate and chooses the local backend, where the settings name them. Gives the address to poll.
std::string ApplyServerSettings(DebugGameSettings& gameSettings);
void ConfigureBackendClient(const DebugGameSettings& gameSettings, const Common::GameVersion& gameVersion);
/// The region of the device's locale, in lower case.
std::string DeviceRegion(const std::string& fallback);

/// Switches the collection of events on or off, and gives whether the analytics service has all that it needs.
Task<bool> CheckAnalyticsSdk(Handle<DebugGameSettings> gameSettings);
inline constexpr const char* MissingAnalyticsSdk = "Could not resolve all AnalyticsSdk dependencies: UnavailableOther";

/// Keeps the stored user, unless the preferences have been wiped.
Task<> SignIn();
/// Makes an anonymous user for a player without one. Nobody gets an account before he was asked for his age.
Task<> RegisterPlayer();
/// Throws when the system cannot be started. An empty hash leaves the present one.
Task<> InitializeAssetBundles(std::string quarnHash);
void WarnOfDummyDataOnRealBackend(const DebugGameSettings& gameSettings);
/// False when the hub was there already.
bool BuildHub(bool useDummyLayer, Handle<UI::ViewConfig> conflictView);
/// A service that fails or takes long holds nothing up: it comes later, or not at all.
Task<> InitializeSocialProviders();
/// Sets the source of translations that the debug settings ask for, and chooses and saves the language.
const Culture& ChooseLoaderAndLanguage(const DebugGameSettings& gameSettings);
/// Opens the age gate, and ends when the player has answered and the gate has closed.
Task<> AskForAgeAndConsent(Handle<UI::ViewConfig> ageGateView);

}  // namespace Tevo::Vaskor::StartupSteps
