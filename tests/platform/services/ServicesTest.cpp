/*
 * Tests how the program reaches things outside itself: the registry that picks a provider for an
 * interface, the browser and the clipboard. Recording providers write their calls into the
 * fixture's recorder, where tests take them out as text. The desktop versions are run for real,
 * against a small script and SDL's clipboard.
 */
#include <SDL2/SDL.h>
#include <gmock/gmock.h>

#include <thread>

#include "harness/EngineTest.h"
#include "harness/Folders.h"
#include "harness/ServiceRecorder.h"
#include "platform/rendering/Graphics.h"
#include "platform/services/Browser.h"
#include "platform/services/Clipboard.h"
#include "platform/services/Services.h"
#include "platform/storage/Files.h"

namespace Platform {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class Seams : public Harness::EngineTest {
 protected:
  Harness::ServiceRecorder Calls;
};

TEST_F(Seams, OnlyTheChosenProviderIsMadeAndOnlyOnce) {
  EXPECT_THROW(Services::Get<IClipboard>(), InvalidOperationError);
  std::vector<std::string> made;
  for (const std::string name : {"First", "Second", "Third"})
    Services::Offer<IClipboard>(name, [&made, name] {
      made.push_back(name);
      return std::make_shared<RecordingClipboard>();
    });
  EXPECT_THAT(made, IsEmpty());

  // The first name offered is the default. A provider is made when it is first asked for, so
  // Second is never made, and the failed choice of Fourth leaves Third chosen.
  IClipboard& first = Services::Get<IClipboard>();
  Services::Choose<IClipboard>("Third");
  EXPECT_THROW(Services::Choose<IClipboard>("Fourth"), KeyNotFoundError);
  EXPECT_EQ(&Services::Get<IClipboard>(), &Services::Get<IClipboard>());
  EXPECT_THAT(made, ElementsAre("First", "Third"));

  first.Write("");  // Whoever holds a provider may go on using it.
  EXPECT_THAT(Calls.Take(), ElementsAre("Clipboard.Write()"));
}

TEST_F(Seams, OnlyWebAndStoreAddressesAreOpened) {
  RecordingBrowser browser;
  // The scheme must match from the first character, whatever its case. An address with nothing
  // after the scheme or with a line break is refused, and each refusal leaves one warning; a space
  // in an accepted one becomes %20.
  for (const std::string address : {"", "https://", "file:///etc/passwd", "javascript:alert(1)", "--help", "/bin/sh",
                                    " http://a.invalid", "httpx://a.invalid", "http://a.invalid/\n-x"}) {
    EXPECT_FALSE(browser.Open(address)) << address;
    EXPECT_EQ(Lines.TakeWarnings().size(), 1u);
  }
  for (const std::string address : {"http://a.invalid", "HTTPS://a.invalid/b c", "market://details?id=a"})
    EXPECT_TRUE(browser.Open(address)) << address;
  EXPECT_THAT(Calls.Take(), ElementsAre("Browser.Open(http://a.invalid)", "Browser.Open(HTTPS://a.invalid/b%20c)",
                                        "Browser.Open(market://details?id=a)"));
}

TEST_F(Seams, TheOpenerGetsTheAddressAsOneArgumentThatNoShellHasRead) {
  const Harness::TemporaryFolder folder;
  // The script notes how many arguments it got and the first of them. It writes under another name
  // and renames the result, so the waiting loop cannot read half of it.
  const std::string opener =
      folder.Write("opener", "#!/bin/sh\nprintf '%s|%s' $# \"$1\" >$0.part; mv $0.part $0.got\n");
  std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
  const std::string address = "https://a.invalid/?a=$(id)&b=`id`;'\"*";

  ASSERT_TRUE(DesktopBrowser(opener).Open(address));
  // Open does not wait for the opener to finish, so the test polls for up to 2000 * 10 ms = 20
  // seconds.
  for (int i = 0; i < 2000 && !Files::Exists(opener + ".got"); ++i)
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  EXPECT_EQ(Files::ReadText(opener + ".got"), "1|" + address);

  EXPECT_FALSE(DesktopBrowser(opener + "-missing").Open(address));
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("opener-missing")));
}

TEST_F(Seams, TheDesktopsClipboardTakesAnyTextAndNone) {
  ModuleOf<Graphics>().DrawOffscreen();
  for (const std::string text : {"Größe\n2", ""}) {
    DesktopClipboard().Write(text);
    const std::unique_ptr<char, void (*)(void*)> held(SDL_GetClipboardText(), SDL_free);
    EXPECT_EQ(held.get(), text);
  }
}

}  // namespace
}  // namespace Platform
