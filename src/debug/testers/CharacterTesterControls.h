#pragma once

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class CharacterTester;

/// The buttons of the character tester's scene. Each steps through its choices, and fetches them from their bundles.
class CharacterTesterControls : public Component {
 public:
  static void Describe(TypeBuilder<CharacterTesterControls>& type);

  void NextCharacter();
  void NextOutfit();
  void NextMode();
  /// After the last board comes none.
  void NextBoard();

 private:
  void HandleStart() override { NextCharacter(); }
  void HandleFrame() override;

  Handle<CharacterTester> _tester;
  Handle<Label> _caption;
  // Their ids.
  std::vector<std::string> _characters, _boards;

  std::size_t _nextCharacter = 0, _nextBoard = 0;
};

}  // namespace Tevo::Vaskor
