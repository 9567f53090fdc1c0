/*
 * Sets up the game's services in two steps: each provider is offered under a name, and then the
 * settings text picks a name for each seam. InstallServices runs the whole course, and the order
 * matters, because a name can only be chosen once it has been offered. The settings live just as
 * long as that call, so whatever is needed later has to be copied out of them. The crash reports
 * are connected at the end, to the analytics chosen by then.
 */
#include "services/ServiceSettings.h"

#include "json/AuthoredText.h"
#include "platform/console/Console.h"
#include "platform/content/SettingsText.h"
#include "platform/loop/Time.h"
#include "platform/services/Browser.h"
#include "platform/services/Clipboard.h"
#include "platform/services/Services.h"
#include "platform/types/TypeBuilder.h"
#include "services/adverts/ScriptedAdverts.h"
#include "services/analytics/JsonLinesAnalytics.h"
#include "services/notifications/StoredNotifications.h"
#include "services/signin/LocalFacebook.h"
#include "services/signin/LocalGameCenter.h"
#include "services/signin/LocalGoogle.h"
#include "services/signin/LocalPlayGames.h"

namespace Tevo::Vaskor {
namespace {

using namespace StandIns;

constexpr const char* SettingsPath = "Settings/Services";

void OfferProviders(const AdvertScript& script) {
  // The lambda keeps its own copy of the script, because the reference leads to a local of
  // InstallServices that is gone once that function returns.
  Services::Offer<IAdverts>("Scripted", [script] { return std::make_shared<ScriptedAdverts>(script); });
  Services::Offer<IAnalytics, JsonLinesAnalytics>("JsonLines");
  Services::Offer<IFacebookSignIn, LocalFacebook>("Local");
  Services::Offer<IPlayGamesSignIn, LocalPlayGames>("Local");
  Services::Offer<IGoogleSignIn, LocalGoogle>("Local");
  Services::Offer<IGameCenterSignIn, LocalGameCenter>("Local");
  Services::Offer<INotifications, StoredNotifications>("Stored");
  Services::Offer<IBrowser, RecordingBrowser>("Recorder");
  Services::Offer<IBrowser, DesktopBrowser>("Desktop");
  Services::Offer<IClipboard, RecordingClipboard>("Recorder");
  Services::Offer<IClipboard, DesktopClipboard>("Desktop");

  // A stepped run leaves the desktop alone.
  if (Time::IsStepped()) return;
  // ChooseIfNamed runs after this, so a browser or clipboard named in the settings has the last
  // word, in a stepped run too.
  Services::Choose<IBrowser>("Desktop");
  Services::Choose<IClipboard>("Desktop");
}

template <class Seam>
void ChooseIfNamed(const std::string& name) {
  // A misspelt name costs one error line and no more: with "Dekstop" as the browser, the clipboard
  // after it still gets its turn.
  try {
    if (!name.empty()) Services::Choose<Seam>(name);
  } catch (const KeyNotFoundError& error) {
    Console::WriteError("{0}.json: {1}", SettingsPath, error.what());
  }
}

}  // namespace

ServiceSettings ServiceSettings::Read() {
  return ReadSettingsText<ServiceSettings>(SettingsPath, Components::Json::ReadAuthoredText);
}

void ServiceSettings::Describe(TypeBuilder<ServiceSettings>& type) {
  // The strings are the keys of the settings text, so a renamed one needs the same change there.
  type.Field("Adverts", &ServiceSettings::Adverts);
  type.Field("Analytics", &ServiceSettings::Analytics);
  type.Field("Facebook", &ServiceSettings::Facebook);
  type.Field("PlayGames", &ServiceSettings::PlayGames);
  type.Field("Google", &ServiceSettings::Google);
  type.Field("GameCenter", &ServiceSettings::GameCenter);
  type.Field("Notifications", &ServiceSettings::Notifications);
  type.Field("Browser", &ServiceSettings::Browser);
  type.Field("Clipboard", &ServiceSettings::Clipboard);
  type.Field("AdvertScript", &ServiceSettings::AdvertScript);
  type.Field("Friends", &ServiceSettings::Friends);
}

void InstallServices() {
  const ServiceSettings settings = ServiceSettings::Read();
  OfferProviders(settings.AdvertScript);
  ChooseIfNamed<IAdverts>(settings.Adverts);
  ChooseIfNamed<IAnalytics>(settings.Analytics);
  ChooseIfNamed<IFacebookSignIn>(settings.Facebook);
  ChooseIfNamed<IPlayGamesSignIn>(settings.PlayGames);
  ChooseIfNamed<IGoogleSignIn>(settings.Google);
  ChooseIfNamed<IGameCenterSignIn>(settings.GameCenter);
  ChooseIfNamed<INotifications>(settings.Notifications);
  ChooseIfNamed<IBrowser>(settings.Browser);
  ChooseIfNamed<IClipboard>(settings.Clipboard);
  // Has to stay below the choice of IAnalytics, or the sink would be taken before the settings had
  // their say.
  CrashReports::SetSink(Services::Share<IAnalytics>());
}

}  // namespace Tevo::Vaskor
