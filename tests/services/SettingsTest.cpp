/*
 * Checks the two settings texts: one chooses the providers of services, the other changes what the
 * game sees of its device. The first goes through StartAgain, the second through ConfigureDevice.
 * Results are read from the same static classes the game would ask, such as Screen, Clock and
 * Network, so the tests also show what a restart of the engine undoes.
 */
#include "json/AuthoredText.h"
#include "platform/device/DeviceSettings.h"
#include "platform/rendering/Screen.h"
#include "platform/services/Browser.h"
#include "platform/services/Clipboard.h"
#include "platform/services/IAnalytics.h"
#include "platform/text/DeviceLocale.h"
#include "services/ServicesTest.h"

namespace Tevo::Vaskor::StandIns {
namespace {

class Configuration : public ServicesTest {
 protected:
  static void ConfigureDevice(const std::string& text) {
    Resources::AddText("Settings/Device", text);
    // Apply changes only what the text names, so calls in a row build on each other.
    DeviceSettings::Read(Components::Json::ReadAuthoredText).Apply();
  }
};

TEST_F(Configuration, StartingLeavesTheDiskAndTheDesktopAlone) {
  Services::Get<IAnalytics>().SetUserId("player");
  Step(5);
  // Setting a user id is not yet a reason to create a file or folder.
  EXPECT_TRUE(std::filesystem::is_empty(Folder.Path()));
  EXPECT_TRUE(dynamic_cast<RecordingBrowser*>(&Services::Get<IBrowser>()));
  EXPECT_TRUE(dynamic_cast<RecordingClipboard*>(&Services::Get<IClipboard>()));

  // Calls RestartEngine directly because StartAgain cannot pass this option. Unstepped, the usual
  // providers are the desktop's.
  RestartEngine({.IsStepped = false});
  InstallServices();
  EXPECT_TRUE(dynamic_cast<DesktopBrowser*>(&Services::Get<IBrowser>()));
  EXPECT_TRUE(dynamic_cast<DesktopClipboard*>(&Services::Get<IClipboard>()));
}

TEST_F(Configuration, ProvidersAreChosenByNameAndAWrongNameLeavesTheUsualOne) {
  StartAgain(R"({"browser": "Pigeon", "clipboard": "Desktop"})");
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre("Settings/Services.json: IBrowser has no provider \"Pigeon\"; it has: Recorder, Desktop"));
  EXPECT_TRUE(dynamic_cast<RecordingBrowser*>(&Services::Get<IBrowser>()));
  // The mistake about the browser does not spoil the choice of clipboard beside it.
  EXPECT_TRUE(dynamic_cast<DesktopClipboard*>(&Services::Get<IClipboard>()));
}

TEST_F(Configuration, TheDeviceChangesInWhatIsNamedAndUntilTheEngineEnds) {
  // Differs between the machines that run the test, so it is noted for the comparison after the
  // restart.
  const std::optional<std::string> ownLocale = DeviceLocale::Identifier();
  // The model is named in the text below and gives way; the processor count is not and stays 12.
  Device::SetFacts({.Model = "Own model", .ProcessorCount = 12});
  ConfigureDevice(R"({
    "facts": {"kind": "Android", "model": "Pocket", "totalMemoryBytes": 8589934592, "advertisingId": "ad-1"},
    "screenDensity": 420, "safeArea": [0, 30, 540, 880],
    "locale": "pt_BR", "zone": "America/Sao_Paulo", "reachability": "ViaCarrier"})");

  const DeviceFacts facts = Device::Facts();
  EXPECT_EQ(facts.Kind, PlatformKind::Android);
  EXPECT_EQ(facts.Model, "Pocket");
  // 8589934592 / 1048576 = 8192.
  EXPECT_EQ(facts.TotalMemoryMegabytes(), 8192);
  EXPECT_EQ(facts.AdvertisingId, "ad-1");
  EXPECT_EQ(facts.ProcessorCount, 12);
  EXPECT_EQ(Screen::Density(), 420);
  // The area is given as x, y, width and height, so its top is 30 + 880 = 910.
  EXPECT_EQ(Screen::SafeArea().YMax(), 910);
  EXPECT_EQ(DeviceLocale::LanguageCode(), "pt");
  // The calendar stands at 12:00 UTC, which is 9:00 in São Paulo and, after the restart, 13:00 in
  // the fixture's Berlin.
  EXPECT_EQ(Clock::Now().Hour(), 9);
  EXPECT_EQ(Network::CurrentReachability(), Reachability::ViaCarrier);

  ConfigureDevice(R"({"locale": ""})");
  EXPECT_EQ(DeviceLocale::Identifier(), std::nullopt);
  EXPECT_EQ(Screen::Density(), 420);

  RestartEngine();
  EXPECT_EQ(DeviceLocale::Identifier(), ownLocale);
  EXPECT_EQ(Clock::Now().Hour(), 13);
}

TEST_F(Configuration, AMistakeIsOneErrorWithItsPlaceAndChangesNothing) {
  // The first two mistakes are reported on the line they stand on, and the third, a text that
  // breaks off, on its last. "7" is valid JSON but no object. An unknown zone is reported without
  // a line.
  const std::pair<std::string, std::string> rows[] = {
      {"{\"screenDensity\": 420,\n\"reachability\": \"Wifi\"}", "Settings/Device.json:2: "},
      {"{\"screenDensity\": 420,\n\n\"facts\": {\"modle\": \"A\"}}", "Settings/Device.json:3: "},
      {"{\"screenDensity\": 420,\n\"locale\": ", "Settings/Device.json:2: "},
      {"7", "Settings/Device.json:1: "},
      {R"({"zone": "Moon/Base"})", "Settings/Device.json: there is no time zone named 'Moon/Base'."},
  };
  for (const auto& [text, error] : rows) {
    ConfigureDevice(text);
    EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr(error))) << text;
    // The density of 420 stands ahead of the mistake in the first three rows, and even so it must
    // not be applied.
    EXPECT_EQ(Screen::Density(), 0);
    EXPECT_EQ(Network::CurrentReachability(), Reachability::ViaLocalNetwork);
  }
}

}  // namespace
}  // namespace Tevo::Vaskor::StandIns
