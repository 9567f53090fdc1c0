#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "meta/fwd.h"

namespace Tevo::Vaskor {

/// A character, with or without one of its outfits: "Dexlin.seaside". A missing part and an empty one differ.
struct CharacterOutfitIdentifier {
  static constexpr char StringSeparator = '.';
  static const CharacterOutfitIdentifier None;

  CharacterOutfitIdentifier() = default;
  explicit CharacterOutfitIdentifier(std::optional<std::string> character, std::optional<std::string> outfit = "")
      : Character(std::move(character)), Outfit(std::move(outfit)) {}
  /// Without a separator the outfit is missing; parts after the second are dropped.
  static CharacterOutfitIdentifier FromID(std::string_view id);
  static std::string BuildString(std::string_view character, std::string_view outfit);

  std::string ToString() const;
  bool operator==(const CharacterOutfitIdentifier&) const = default;
  static void Describe(TypeBuilder<CharacterOutfitIdentifier>& type);

  std::optional<std::string> Character;
  std::optional<std::string> Outfit;
};

/// A board, with or without one of its upgrades: "kipper.jumper". It follows the rules of CharacterOutfitIdentifier.
struct BoardUpgradeIdentifier {
  static constexpr char StringSeparator = '.';
  static const BoardUpgradeIdentifier None;

  BoardUpgradeIdentifier() = default;
  explicit BoardUpgradeIdentifier(std::optional<std::string> board, std::optional<std::string> upgrade = "")
      : Board(std::move(board)), Upgrade(std::move(upgrade)) {}
  static BoardUpgradeIdentifier FromID(std::string_view id);
  static std::string BuildString(std::string_view board, std::string_view upgrade);

  std::string ToString() const;
  bool operator==(const BoardUpgradeIdentifier&) const = default;
  static void Describe(TypeBuilder<BoardUpgradeIdentifier>& type);

  std::optional<std::string> Board;
  std::optional<std::string> Upgrade;
};

}  // namespace Tevo::Vaskor
