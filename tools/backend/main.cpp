// The stand-in for the game's backend; docs/backend.md tells how to use it.
// Usage: backend STATE_FOLDER [GAME_DATA_FOLDER]
#include <csignal>
#include <cstdio>
#include <filesystem>

#include "backend/Seed.h"
#include "backend/Server.h"
#include "platform/storage/Files.h"

namespace {

using namespace Backend;

GameDataHost::Files ReadGameData(const std::string& folder) {
  GameDataHost::Files files;
  for (const auto& file : std::filesystem::directory_iterator(folder))
    files[file.path().filename()] = Files::ReadBytes(file.path());
  return files;
}

/// All that a game needs in order to use this server.
JsonDict AddressOf(const Server& server) {
  JsonList friends;
  for (const Seed::Friend& person : Seed::Friends)
    friends.push_back(JsonDict{{"id", person.Id}, {"name", person.Name}});
  return {{"url", server.Url()},
          {"pollUrl", server.PollUrl()},
          {"secureHost", server.SecureHost()},
          {"certificate", server.Certificate()},
          {"friends", friends}};
}

void Serve(const std::string& stateFolder, const char* gameDataFolder) {
  sigset_t endings;
  sigemptyset(&endings);
  for (const int ending : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&endings, ending);
  pthread_sigmask(SIG_BLOCK, &endings, nullptr);  // Before the server's threads start, which inherit it.

  Server server(stateFolder);
  if (gameDataFolder) server.PublishGameData(ReadGameData(gameDataFolder));
  const std::string addressFile = stateFolder + "/address.json";
  Files::Write(addressFile, AddressOf(server).Serialize(), {.CreateFolders = true});
  std::printf("The backend listens at %s and %s.\n", server.Url().c_str(), server.SecureUrl().c_str());
  std::fflush(stdout);

  int ending = 0;
  sigwait(&endings, &ending);
  Files::Delete(addressFile);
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
