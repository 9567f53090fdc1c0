/*
 * Declares the visuals types by name only, so that headers can hold handles, pointers and
 * references to them without including each other. Code that calls their members must include the
 * type's own header.
 */
#pragma once

#include "platform/animation/fwd.h"
#include "platform/rendering/fwd.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

class CharacterAnimationEventTrigger;
class CharacterAnimationEventType;
class CharacterBlinkController;
class CharacterEffectsConfig;
class CharacterEffectsController;
class CharacterEyeFocusController;
class CharacterEyesConfig;
class CharacterGraphics;
class CharacterPropsController;
class BlendShapeListener;
class ConstrainedAnimationSelector;
class ICharacterAnimationProp;
class ICharacterOutfitConfig;
class ModelAttachPoints;
class ModelAttachPointType;
class SimpleParticleEffectsController;
class SmoothLayerWeightSetter;
struct CharacterOutfitVisuals;

}  // namespace Tevo::Vaskor
