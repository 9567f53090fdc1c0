#pragma once

#include <string>

#include "meta/data/BoardData.h"
#include "meta/data/CharacterData.h"
#include "meta/data/VaskorGameData.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor::Meta::Data {

/// A small catalogue that needs neither files nor network. Its time slots are set by the moment of its making.
/// It has no characters, boards or products, and no trophies, scheduler, age groups or texts at all.
class DummyData final : public VaskorGameData {
 public:
  static constexpr const char* DummyLootBoxId = "mystery_box";
  static constexpr const char* DummySuperMysteryBoxId = "super_mystery_box";
  static constexpr int WeekInSeconds = 604'800;
  static constexpr int ThreeWeeksInSeconds = 3 * WeekInSeconds;

  DummyData();

  /// The local time, moved on by the whole hours of the zone's offset.
  static DateTime GetDummyNow();
};

struct DummyCharacterDataCollection : CharacterDataCollection {
  DummyCharacterDataCollection() { DefaultCharacters.StartingCharacterIDs = {"Dexlin"}; }
};

/// What has been loaded of a board's looks.
struct BoardContent {
  bool HasDefaultVariation = false;
  bool HasDefaultTemplate = false;
};

struct DummyBoardDataCollection : BoardDataCollection {
  DummyBoardDataCollection() { DefaultBoards.StartingBoardIDs = {"default"}; }

  /// Gives the first fault, or the empty text, in `error`.
  static bool ValidateBoard(const BoardContent& content, const BoardData& board, std::string& error);
};

}  // namespace Tevo::Vaskor::Meta::Data
