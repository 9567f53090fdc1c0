#include "screens/events/daily/HuntCharacterInfo.h"

#include <array>

#include "platform/animation/Animator.h"
#include "screens/common/figures/MenuCharacter.h"
#include "ui/widgets/RenderImage.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {

void HuntCharacterInfo::SetPosition(HuntCharacterPosition position) {
  _position = position;
  RenderImage->GetComponent<Animator>()->SetInteger("Position", static_cast<int>(position));
  ApplyAnimationState();
}

void HuntCharacterInfo::Initialize() {
  static constexpr std::array Triggers{"Past", "Previous", "Active", "Next", "Future"};
  const int place = static_cast<int>(_position) - static_cast<int>(HuntCharacterPosition::Past);
  RenderImage->GetComponent<Animator>()->SetTrigger(Triggers.at(place));
  ApplyAnimationState();
}

void HuntCharacterInfo::ApplyAnimationState() const {
  CharacterGraphics& graphics = *MenuCharacter->CharacterGraphics();
  if (_position == HuntCharacterPosition::Active)
    graphics.UnpauseAnimator();
  else
    graphics.PauseAnimator();
}

}  // namespace Tevo::Vaskor
