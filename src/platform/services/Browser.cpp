/*
 * Checks an address once, in the shared Open, and only then passes it to the provider's Show. That
 * either notes the call or spawns the desktop's opener. Ids of started openers are kept, so that
 * the next Show or the destructor can collect those that have ended.
 */
#include "platform/services/Browser.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <system_error>

#include "platform/console/Console.h"
#include "platform/services/ServiceCalls.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

bool HasAllowedScheme(std::string_view address) {
  for (const std::string_view start : {"http://", "https://", "market://"})
    if (address.size() > start.size() && ToLower(address.substr(0, start.size())) == start) return true;
  return false;
}

// Unsigned, because bytes of UTF-8 letters from 0x80 up could otherwise be negative and count as
// below the space.
bool IsControl(unsigned char letter) { return letter < ' ' || letter == 0x7F; }

}  // namespace

bool IBrowser::Open(const std::string& address) {
  if (HasAllowedScheme(address) && std::none_of(address.begin(), address.end(), IsControl))
    return Show(Replace(address, " ", "%20"));  // Some openers split their argument at spaces.
  Console::WriteWarning("'{0}' is not opened: it is no http, https or market address.", address);
  return false;
}

bool RecordingBrowser::Show(const std::string& address) {
  ServiceCalls::Note("Browser.Open({0})", address);
  return true;
}

bool DesktopBrowser::Show(const std::string& address) {
  ReapOpeners();
  // The browser may outlive the game, and must not hold on to its files and connections.
  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_addclosefrom_np(&actions, STDERR_FILENO + 1);
  std::string argument = address;
  char* const arguments[] = {_opener.data(), argument.data(), nullptr};
  pid_t id = 0;
  // Returns the error itself instead of setting errno. Zero means that the opener was started, not
  // that it showed the page.
  const int code = posix_spawnp(&id, _opener.c_str(), &actions, nullptr, arguments, environ);
  posix_spawn_file_actions_destroy(&actions);

  if (code == 0)
    _openerIds.push_back(id);
  else
    Console::WriteWarning("'{0}' is not opened: {1}: {2}.", address, _opener, std::system_category().message(code));
  return code == 0;
}

void DesktopBrowser::ReapOpeners() {
  // 0 means still running, so the id stays. An ended child would remain a zombie until it is
  // waited for; -1 leaves nothing to wait for.
  std::erase_if(_openerIds, [](pid_t id) { return waitpid(id, nullptr, WNOHANG) != 0; });
}

}  // namespace Platform
