/*
 * Turns two-part ids into text such as "kipper.jumper" and back. The way back is not exact:
 * without a separator SplitId leaves the second part missing, while the constructors default it to
 * empty, and ToString writes both as the first part alone. Two ids with the same text can
 * therefore be unequal.
 */
#include "meta/CompoundIds.h"

#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

template <class Identifier>
Identifier SplitId(std::string_view id) {
  // Relies on Split giving at least one part; "a.b.c" yields a and b.
  const std::vector<std::string> parts = Split(id, Identifier::StringSeparator);
  return Identifier(parts[0], parts.size() > 1 ? std::optional(parts[1]) : std::nullopt);
}

}  // namespace

// Initialised at compile time, so other static initialisers can use them in any order. Both parts
// are missing, not empty.
constinit const CharacterOutfitIdentifier CharacterOutfitIdentifier::None{};
constinit const BoardUpgradeIdentifier BoardUpgradeIdentifier::None{};

CharacterOutfitIdentifier CharacterOutfitIdentifier::FromID(std::string_view id) {
  return SplitId<CharacterOutfitIdentifier>(id);
}

std::string CharacterOutfitIdentifier::BuildString(std::string_view character, std::string_view outfit) {
  // The separator is a single char without a terminating zero, hence the explicit length.
  return Join({&StringSeparator, 1}, {character, outfit});
}

std::string CharacterOutfitIdentifier::ToString() const {
  return IsNullOrEmpty(Outfit) ? Character.value_or("") : BuildString(Character.value_or(""), *Outfit);
}

void CharacterOutfitIdentifier::Describe(TypeBuilder<CharacterOutfitIdentifier>& type) {
  type.Field("character", &CharacterOutfitIdentifier::Character);
  type.Field("outfit", &CharacterOutfitIdentifier::Outfit);
}

BoardUpgradeIdentifier BoardUpgradeIdentifier::FromID(std::string_view id) {
  return SplitId<BoardUpgradeIdentifier>(id);
}

std::string BoardUpgradeIdentifier::BuildString(std::string_view board, std::string_view upgrade) {
  return Join({&StringSeparator, 1}, {board, upgrade});
}

std::string BoardUpgradeIdentifier::ToString() const {
  return IsNullOrEmpty(Upgrade) ? Board.value_or("") : BuildString(Board.value_or(""), *Upgrade);
}

void BoardUpgradeIdentifier::Describe(TypeBuilder<BoardUpgradeIdentifier>& type) {
  type.Field("board", &BoardUpgradeIdentifier::Board);
  type.Field("upgrade", &BoardUpgradeIdentifier::Upgrade);
}

}  // namespace Tevo::Vaskor
