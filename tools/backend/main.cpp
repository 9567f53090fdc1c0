// The stand-in for the game's servers, which ./play starts beside the game; see docs/backend.md.
// Usage: backend STATE_FOLDER [GAME_DATA_FOLDER [GAME_PROCESS]]
#include <sys/prctl.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <filesystem>

#include "backend/People.h"
#include "backend/Server.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Files.h"
#include "platform/text/Format.h"
#include "platform/text/Numbers.h"

namespace {

using namespace Backend;

constexpr WriteOptions PrivateFile{.Privacy = FilePrivacy::OwnerOnly, .CreateFolders = true};

/// Ends this process with its parent, however that ends.
void EndWith(pid_t game) {
  prctl(PR_SET_PDEATHSIG, SIGKILL);
  if (getppid() != game) raise(SIGKILL);  // It was quicker.
  setsid();  // Ctrl+C and a closed terminal are for the game, whose last saves still come here.
}

GameDataHost::Files ReadGameData(const std::string& folder) {
  GameDataHost::Files files;
  for (const auto& file : std::filesystem::directory_iterator(folder))
    files[file.path().filename()] = Files::ReadBytes(file.path());
  return files;
}

/// Replaces three of the game's settings.
void WriteSettings(const Server& server, const std::string& dataSet, const std::string& stateFolder) {
  // The game finds its stored set by its client secret. With that of an older build it would lack new texts and prices.
  const std::string secret = dataSet.substr(0, 20);

  const JsonDict servers{{"PollSite", server.PollUrl()},
                         {"LocalMetaServerUrl", server.Url()},
                         {"ManifestHost", server.SecureHost()},
                         {"GamedataHost", server.SecureHost()},
                         {"ReferenceHost", server.SecureHost()},
                         {"TrustedCertificate", server.Certificate()},
                         {"ClientSecret", secret}};
  JsonList friends;  // They have accounts here.
  for (const People::Friend& person : People::Friends)
    friends.push_back(JsonDict{{"Id", person.Id}, {"Name", person.Name}});
  const auto write = [&](const char* name, const JsonDict& settings) {
    Files::Write(Format("{0}/settings/{1}.json", stateFolder, name), settings.Serialize(), PrivateFile);
  };
  write("Servers", servers);
  write("Site", {{"Url", server.Site()}});
  write("Services", {{"Friends", friends}});
}

void Serve(const std::string& stateFolder, const char* gameDataFolder, bool hasSwitches) {
  sigset_t endings;
  sigemptyset(&endings);
  for (const int ending : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&endings, ending);
  pthread_sigmask(SIG_BLOCK, &endings, nullptr);  // Before the server's threads start, which inherit it.

  Server server(stateFolder, hasSwitches);
  const std::string dataSet = gameDataFolder ? server.PublishGameData(ReadGameData(gameDataFolder)) : "";
  WriteSettings(server, dataSet, stateFolder);
  std::printf("The servers listen at %s and %s.\n", server.Url().c_str(), server.SecureUrl().c_str());
  std::fflush(stdout);

  int ending = 0;
  sigwait(&endings, &ending);
}

}  // namespace

int main(int count, char** arguments) {
  if (count < 2 || count > 4) {
    std::fputs("Usage: backend STATE_FOLDER [GAME_DATA_FOLDER [GAME_PROCESS]]\n", stderr);
    return 2;
  }
  try {
    const bool isForPlayer = count > 3;
    if (isForPlayer) EndWith(ParseNumber<pid_t>(arguments[3]));
    Serve(arguments[1], count > 2 ? arguments[2] : nullptr, !isForPlayer);
  } catch (const FolderInUseError&) {
    return 1;  // Then so are the saves around it, and the game says that.
  } catch (const std::exception& error) {
    std::fprintf(stderr, "You play offline, as the game's servers did not start: %s\n", error.what());
    return 1;
  }
}
