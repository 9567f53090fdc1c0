#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "meta/fwd.h"

namespace Tevo::Vaskor::Meta::Data {

/// The game data as it ships, made from the files of content/gamedata.
struct GameDataPackage {
  using FileTexts = std::map<std::string, std::string>;

  static constexpr std::string_view Folder = "gamedata";
  static constexpr std::string_view ManifestFile = "manifest.json";

  /// Takes the authored files by their paths inside the folder. Checks each record, each reference between sections,
  /// and that each text is there in each language.
  explicit GameDataPackage(const FileTexts& authored);

  /// Null when the files cannot be read as one.
  std::shared_ptr<VaskorGameData> Catalogue;
  /// The manifest, and a file for each section.
  FileTexts Files;
  std::set<std::string> TextKeys;
  /// The texts once more, as built-in resources for a start without game data: a file for each language, and a
  /// manifest.
  FileTexts BuiltInTranslations;
  /// A sentence each. With any, the files are not fit to be shipped.
  std::vector<std::string> Mistakes;
};

}  // namespace Tevo::Vaskor::Meta::Data
