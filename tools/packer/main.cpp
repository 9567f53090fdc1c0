// Checks a content folder and packs it for the game. Usage: packer CONTENT_FOLDER PACKAGE_FOLDER
#include <cstdio>

#include "app/GameTypes.h"
#include "json/AuthoredText.h"
#include "platform/content/packing/Package.h"
#include "platform/loop/Engine.h"

namespace {

int Pack(const char* contentFolder, const char* packageFolder) {
  const Platform::Engine engine;
  Tevo::RegisterGameTypes();
  const Platform::Package package(Platform::ReadAuthoredFiles(contentFolder), Tevo::Components::Json::ReadAuthoredText);
  if (!package.Mistakes.empty()) {
    std::fprintf(stderr, "%s\nThe content has mistakes, so it was not packed.\n",
                 Platform::ListMistakes(package.Mistakes).c_str());
    return 1;
  }
  std::printf("%d of the package's %zu files changed.\n", package.WriteTo(packageFolder), package.Files.size());
  return 0;
}

}  // namespace

int main(int argumentCount, char** arguments) {
  if (argumentCount != 3) {
    std::fputs("Usage: packer CONTENT_FOLDER PACKAGE_FOLDER\n", stderr);
    return 2;
  }
  try {
    return Pack(arguments[1], arguments[2]);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
