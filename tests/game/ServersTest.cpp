/*
 * Starts the backend next to a sleeping process that plays the game, and reads from the lock on
 * the in-use file whether the backend has outlived a Ctrl+C and ended after a kill.
 */
#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <thread>

#include "harness/Folders.h"
#include "platform/storage/FileStream.h"
#include "platform/storage/Files.h"
#include "platform/text/Format.h"

namespace {

using namespace Platform;

/// Tries for ten seconds.
bool Comes(const std::function<bool()>& condition) {
  for (int tries = 0; tries < 1000; ++tries) {
    if (condition()) return true;
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  return false;
}

TEST(ServersTest, TheyEndWithTheGameEvenIfItIsKilledButNotByItsCtrlC) {
  const Harness::TemporaryFolder folder;
  const std::string backend = Harness::BuildFolder() / "bin/backend";
  // As ./play does: the shell becomes the game. This one survives a Ctrl+C.
  std::string script = Format("trap '' INT; '{0}' '{1}' '{2}' $$ >/dev/null & exec sleep 60", backend,
                              folder.Path().string(), (Harness::BuildFolder() / "package/gamedata").string());
  // In the script, $$ is the shell's pid, which exec keeps, so the backend is given the game's own
  // pid. Ignored signals also survive exec.
  std::string shell = "sh", command = "-c";
  char* const arguments[] = {shell.data(), command.data(), script.data(), nullptr};
  posix_spawnattr_t group;
  posix_spawnattr_init(&group);
  // With a group of its own, the signals sent to -game below spare the test itself.
  posix_spawnattr_setflags(&group, POSIX_SPAWN_SETPGROUP);
  pid_t game = 0;
  ASSERT_EQ(posix_spawnp(&game, "sh", nullptr, &group, arguments, environ), 0);
  posix_spawnattr_destroy(&group);

  EXPECT_TRUE(Comes([&] { return Files::Exists(folder.Path() / "settings/Site.json"); }));
  const auto isFree = [&] { return FileStream(folder.Path() / "in-use", FileMode::OpenOrCreate).TryLock(true); };
  kill(-game, SIGINT);
  std::this_thread::sleep_for(std::chrono::milliseconds(300));
  EXPECT_FALSE(isFree());
  kill(-game, SIGKILL);
  // Until it is reaped, a killed child keeps its pid and would still be found by it.
  waitpid(game, nullptr, 0);
  EXPECT_TRUE(Comes(isFree));
}

}  // namespace
