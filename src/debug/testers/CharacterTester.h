#pragma once

#include "core/collections/AssetCollection.h"
#include "core/random/TevoRandomContainer.h"
#include "platform/objects/Component.h"
#include "run/boards/HoverboardVariation.h"
#include "visuals/model/CharacterConfig.h"

namespace Tevo::Vaskor {

class CharacterGraphics;
class CharacterPropsController;

/// Dresses one model, and again whenever its choice changes.
class CharacterTester : public Component {
 public:
  struct Choice {
    bool operator==(const Choice&) const = default;

    Handle<CharacterConfig> Character;
    int Outfit = 0;
    OutfitVisualMode VisualMode = OutfitVisualMode::Run;
    Handle<HoverboardVariation> Board;
  };

  static void Describe(TypeBuilder<CharacterTester>& type);

  Handle<CharacterGraphics> Character() const { return _characterGraphics; }

  Handle<CharacterConfig> CurrentCharacter;
  /// An index of its outfits.
  int CurrentOutfit = 0;
  OutfitVisualMode VisualMode = OutfitVisualMode::Run;
  Handle<HoverboardVariation> BoardVariation;
  // These two count from the next change of the four above.
  bool UseOutfitSpecificAnimator = true;
  bool ShowHoverboard = false;

 private:
  void HandleStart() override;
  void HandleFrame() override;
  Choice CurrentChoice() const { return {CurrentCharacter, CurrentOutfit, VisualMode, BoardVariation}; }
  void Refresh();
  /// Null hides it.
  void ShowBoard(SceneObject* boardTemplate);

  Handle<CharacterGraphics> _characterGraphics;
  Handle<CharacterPropsController> _propsController;
  /// May be missing.
  Handle<Common::TevoRandomContainer> _randomContainer;

  Choice _applied;
};

// For offline set-ups; the game reads neither.
class DummyCharacterConfigCollection : public Components::AssetCollections::AssetCollection<CharacterConfig> {};
class DummyHoverboardSetCollection : public Components::AssetCollections::AssetCollection<HoverboardSet> {};

}  // namespace Tevo::Vaskor
