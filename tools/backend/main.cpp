// The stand-in for the game's backend; docs/backend.md tells how to use it.
// Usage: backend STATE_FOLDER [GAME_DATA_FOLDER]
#include <csignal>
#include <cstdio>
#include <filesystem>

#include "backend/Secrets.h"
#include "backend/Seed.h"
#include "backend/Server.h"
#include "platform/storage/Files.h"

namespace {

using namespace Backend;

constexpr WriteOptions PrivateFile{.Privacy = FilePrivacy::OwnerOnly, .CreateFolders = true};

GameDataHost::Files ReadGameData(const std::string& folder) {
  GameDataHost::Files files;
  for (const auto& file : std::filesystem::directory_iterator(folder))
    files[file.path().filename()] = Files::ReadBytes(file.path());
  return files;
}

/// The game's text "Settings/Servers".
JsonDict ServerSettingsOf(const Server& server, const std::string& stateFolder) {
  return {{"PollSite", server.PollUrl()},
          {"LocalMetaServerUrl", server.Url()},
          {"ManifestHost", server.SecureHost()},
          {"GamedataHost", server.SecureHost()},
          {"ReferenceHost", server.SecureHost()},
          {"TrustedCertificate", server.Certificate()},
          {"ClientSecret", ClientSecretIn(stateFolder)},
          {"ObjectEncryptionKey", ObjectEncryptionKeyIn(stateFolder)}};
}

/// Lets the game's stand-ins for the social services know the friends who have accounts here.
void PrepareDevice(const std::string& dataFolder) {
  const std::string file = dataFolder + "/services/accounts.json";
  if (Files::Exists(file)) return;
  JsonList friends;
  for (const Seed::Friend& person : Seed::Friends)
    friends.push_back(JsonDict{{"Id", person.Id}, {"Name", person.Name}});
  const JsonDict player{{"Id", "local-player"}, {"Name", "Player"}};
  Files::Write(file, JsonDict{{"Player", player}, {"Friends", friends}}.Serialize(), PrivateFile);
}

void Serve(const std::string& stateFolder, const char* gameDataFolder) {
  sigset_t endings;
  sigemptyset(&endings);
  for (const int ending : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&endings, ending);
  pthread_sigmask(SIG_BLOCK, &endings, nullptr);  // Before the server's threads start, which inherit it.

  Server server(stateFolder);
  if (gameDataFolder) server.PublishGameData(ReadGameData(gameDataFolder));
  PrepareDevice(stateFolder + "/device");
  const std::string settingsFile = stateFolder + "/settings/Servers.json";
  Files::Write(settingsFile, ServerSettingsOf(server, stateFolder).Serialize(), PrivateFile);
  std::printf("The backend listens at %s and %s.\n", server.Url().c_str(), server.SecureUrl().c_str());
  std::fflush(stdout);

  int ending = 0;
  sigwait(&endings, &ending);
  Files::Delete(settingsFile);
}

}  // namespace

int main(int argumentCount, char** arguments) {
  if (argumentCount < 2 || argumentCount > 3) {
    std::fputs("Usage: backend STATE_FOLDER [GAME_DATA_FOLDER]\n", stderr);
    return 2;
  }
  try {
    Serve(arguments[1], arguments[2]);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
