// Checks a content folder and packs it for the game. Usage: packer CONTENT_FOLDER PACKAGE_FOLDER
#include <cstdio>

#include "app/GameTypes.h"
#include "app/packing/MissingArt.h"
#include "app/packing/MissingLinks.h"
#include "app/packing/UnreachableGoals.h"
#include "json/AuthoredText.h"
#include "meta/packing/GameDataPackage.h"
#include "platform/content/packing/Package.h"
#include "platform/loop/Engine.h"
#include "platform/text/Format.h"
#include "ui/checks/ContentRules.h"
#include "ui/texts/LatestTranslationLoader.h"

namespace {

using Tevo::Vaskor::Meta::Data::GameDataPackage;

/// Puts the game data as it ships in the place of its authored files.
GameDataPackage PackGameData(Platform::AuthoredFiles& files) {
  // The closing slash keeps a sibling folder whose name merely starts the same from matching, and
  // lets the substr below leave names relative to the folder.
  const std::string folder = std::string(GameDataPackage::Folder) + "/";
  GameDataPackage::FileTexts authored;
  // The predicate also collects: emplace copies the text into authored and its true result then
  // erases the entry. An authored file that has no shipped counterpart thus stays out of the
  // package.
  std::erase_if(files, [&](const auto& file) {
    return file.first.starts_with(folder) && authored.emplace(file.first.substr(folder.size()), file.second).second;
  });
  GameDataPackage gameData(authored);
  for (const auto& [name, text] : gameData.Files) files[folder + name] = text;
  for (const auto& [name, text] : gameData.BuiltInTranslations)
    files[Platform::Format("resources/{0}/{1}.txt", Tevo::Components::Localization::TranslationPaths::Folder, name)] =
        text;
  return gameData;
}

int Pack(const char* contentFolder, const char* packageFolder) {
  const Platform::Engine engine;
  Tevo::RegisterGameTypes();
  Platform::AuthoredFiles files = Platform::ReadAuthoredFiles(contentFolder);
  GameDataPackage gameData = PackGameData(files);
  std::vector<std::string> missingLinks;
  // Holds gameData and missingLinks by reference, so both must outlive the Package constructor
  // that receives it, and their findings are read only after that.
  const auto compareWithCatalogue = [&](const Platform::BuiltContent& content) {
    // Leaves before Catalogue is dereferenced when the game data already has mistakes.
    if (!gameData.Mistakes.empty()) return;
    missingLinks = Tevo::Vaskor::FindMissingLinks(*gameData.Catalogue, content);
    // These findings join the game data's own mistakes and are printed under its folder, while
    // missing links keep a list and wording of their own.
    for (const auto find : {Tevo::Vaskor::FindMissingArt, Tevo::Vaskor::FindUnreachableGoals})
      for (std::string& mistake : find(*gameData.Catalogue, content)) gameData.Mistakes.push_back(std::move(mistake));
  };
  const Platform::Package package(files, Tevo::Components::Json::ReadAuthoredText,
                                  Tevo::Components::UI::ContentRules(gameData.TextKeys), compareWithCatalogue);
  for (const std::string& mistake : gameData.Mistakes)
    std::fprintf(stderr, "%s/%s.\n", GameDataPackage::Folder.data(), mistake.c_str());
  for (const std::string& mistake : missingLinks)
    std::fprintf(stderr, "Something was forgotten: %s.\n", mistake.c_str());
  // Any one of the three lists stops the packing before WriteTo, so the package folder isn't
  // written from content with mistakes.
  if (!package.Mistakes.empty() || !gameData.Mistakes.empty() || !missingLinks.empty()) {
    std::fprintf(stderr, "%s\nThe content has mistakes, so it was not packed.\n",
                 Platform::ListMistakes(package.Mistakes).c_str());
    return 1;
  }
  std::printf("%d of the package's %zu files changed.\n", package.WriteTo(packageFolder), package.Files.size());
  return 0;
}

}  // namespace

int main(int argumentCount, char** arguments) {
  // The program's own name counts too, so 3 means two folders. Wrong usage exits with 2, failed
  // packing with 1.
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
