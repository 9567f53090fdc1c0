/*
 * Writes two settings files to a temporary folder, launches a one-scene program headlessly with
 * that folder on the command line, and checks from within the program that both settings took
 * effect.
 */
#include <gmock/gmock.h>

#include "app/Game.h"
#include "harness/ConsoleRecorder.h"
#include "harness/Folders.h"
#include "platform/headless/Launch.h"
#include "platform/services/Clipboard.h"
#include "platform/services/Services.h"
#include "platform/text/DeviceLocale.h"

namespace Tevo {
namespace {

TEST(LaunchSettings, TakeThePlaceOfThoseInThePackage) {
  Harness::ConsoleRecorder lines;
  const Harness::TemporaryFolder settings;
  settings.Write("Device.json", R"({"locale": "pt_BR"})");
  settings.Write("Services.json", R"({"clipboard": "Desktop"})");
  const Program game{"Test", "test", [](const std::string&) {
                       StartGame("InterfaceParts");
                       EXPECT_EQ(DeviceLocale::Identifier(), "pt_BR");
                       // Casting the address gives null for any other clipboard, where casting the
                       // reference would throw.
                       EXPECT_TRUE(dynamic_cast<DesktopClipboard*>(&Services::Get<IClipboard>()));
                     }};
  const std::string arguments[] = {"--headless", "--no-pixels", "--frames=1", "--settings=" + settings.Path().string()};
  EXPECT_EQ(Launch(game, arguments), 0);
  EXPECT_THAT(lines.TakeErrors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Tevo
