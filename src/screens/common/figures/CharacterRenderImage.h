#pragma once

#include "assets/configs/OutfitConfigs.h"
#include "assets/fwd.h"
#include "meta/CompoundIds.h"
#include "platform/events/Event.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

class MenuCharacter;

/// Shows a character as a picture inside a widget, always in his first outfit.
class CharacterRenderImage : public Component {
 public:
  static void Describe(TypeBuilder<CharacterRenderImage>& type);

  /// What was asked for last.
  CharacterOutfitIdentifier CurrentCharacter = CharacterOutfitIdentifier::None;
  /// The model is dressed, and the picture is about to show.
  Event<MenuCharacter*> OnCharacterLoaded;

  /// The screen's camera for such pictures, and the place in front of it that their models share. A picture on
  /// a `ModelStage` needs neither.
  void SetRenderElements(Camera* renderCamera, SceneObject* modelRoot);
  /// An overlay shows until the outfit has loaded. The same character again only switches the picture on.
  void ShowCharacter(const CharacterOutfitIdentifier& characterIdentifier, OutfitVisualMode visualMode,
                     bool usePoseAnimator);
  /// Takes the model back and blanks the picture.
  void Cleanup();

 private:
  void ReleaseOnDestroy() override;

  void Dress(const Handle<ICharacterOutfitConfig>& outfit, OutfitVisualMode visualMode, bool usePoseAnimator);
  void ShowPicture();

  Handle<CharacterSelectionSystem> _charactersSystem;
  Handle<Components::UI::RenderImage> _renderImage;
  Handle<SceneObject> _characterModelRoot;
  Handle<MenuCharacter> _characterModel;
  /// Unless missing, it replaces the outfit's animator.
  Handle<AnimatorController> _customAnimator;
  Handle<SceneObject> _thinkingOverlay;

  Handle<SceneObject> _modelRoot;
};

}  // namespace Tevo::Vaskor
