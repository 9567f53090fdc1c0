/*
 * Makes the eye settings known to the type system by field name, and hands them to the eye
 * controllers of a model. Each group goes to its own controller, and one whose Enable is false
 * arrives as an empty optional instead. A model that lacks a controller skips that half.
 */
#include "visuals/eyes/CharacterEyesConfig.h"

#include "platform/types/TypeBuilder.h"
#include "visuals/eyes/CharacterBlinkController.h"
#include "visuals/eyes/CharacterEyeFocusController.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {

void EyeBlinkSettings::Describe(TypeBuilder<EyeBlinkSettings>& type) {
  type.Field("Enable", &EyeBlinkSettings::Enable);
  type.Field("BlinkDuration", &EyeBlinkSettings::BlinkDuration);
  type.Field("MinTimeBetweenBlinks", &EyeBlinkSettings::MinTimeBetweenBlinks);
  type.Field("MaxTimeBetweenBlinks", &EyeBlinkSettings::MaxTimeBetweenBlinks);
}

void EyeFocusSettings::Describe(TypeBuilder<EyeFocusSettings>& type) {
  type.Field("Enable", &EyeFocusSettings::Enable);
  type.Field("EyeMaterialIndex", &EyeFocusSettings::EyeMaterialIndex);
  type.Field("FocusAreaSize", &EyeFocusSettings::FocusAreaSize);
  type.Field("TextureOffsetLimit", &EyeFocusSettings::TextureOffsetLimit);
  type.Field("OutOfFocusOffsetDecrease", &EyeFocusSettings::OutOfFocusOffsetDecrease);
  type.Field("MaxTimeBetweenShifts", &EyeFocusSettings::MaxTimeBetweenShifts);
  type.Field("MinTimeBetweenShifts", &EyeFocusSettings::MinTimeBetweenShifts);
}

void CharacterEyesConfig::Describe(TypeBuilder<CharacterEyesConfig>& type) {
  type.Base<Asset>();
  type.Field("_blinkSettings", &CharacterEyesConfig::_blinkSettings);
  type.Field("_focusSettings", &CharacterEyesConfig::_focusSettings);
}

void CharacterEyesConfig::ApplyToCharacter(CharacterGraphics& graphics) const {
  if (CharacterBlinkController* blink = graphics.BlinkController())
    blink->Initialize(_blinkSettings.Enable ? std::optional(_blinkSettings) : std::nullopt);
  // The optional is a temporary with a copy of the settings, so a controller must store its own,
  // and later changes to this asset wait for another call.
  if (CharacterEyeFocusController* focus = graphics.EyeFocusController())
    focus->Initialize(graphics, _focusSettings.Enable ? std::optional(_focusSettings) : std::nullopt);
  // Comes last, because the check for the eye material depends on the EyeMaterialIndex that
  // Initialize has just brought.
  graphics.EnableEyeAnimations();
}

}  // namespace Tevo::Vaskor
