/*
 * Walks once over the components on and below a control's object, handing the switch to the
 * controls and fading the graphics through their alpha.
 */
#include "audio/mixer/UIAudioUtility.h"

#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/graphics/Outline.h"

namespace Tevo::Components::Audio {

void UIAudioUtility::SetInteractable(Control& control, bool interactable) {
  const SceneObject* root = control.Owner();
  for (Component* part : root->GetComponentsInChildren<Component>()) {
    if (auto* below = dynamic_cast<Control*>(part)) below->SetInteractable(interactable);
    // Comes after the switching: the control itself is switched too, but graphics on its own
    // object keep their alpha.
    if (part->Owner() == root) continue;
    if (dynamic_cast<Image*>(part) || dynamic_cast<Label*>(part))
      static_cast<Graphic*>(part)->SetAlpha(interactable ? 1 : 0.4f);
    if (auto* outline = dynamic_cast<Outline*>(part))
      outline->SetEffectColor(outline->EffectColor().WithAlpha(interactable ? 0.5f : 0.2f));
  }
}

}  // namespace Tevo::Components::Audio
