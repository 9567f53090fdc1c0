#pragma once

#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// A prop that an outfit brings, and that hooks itself into the model.
class ICharacterAnimationProp {
 public:
  virtual ~ICharacterAnimationProp() = default;

  virtual void Initialize(CharacterGraphics& characterGraphics) = 0;
  /// The model's animator has another controller.
  virtual void Refresh(CharacterGraphics& characterGraphics) = 0;
  virtual void Cleanup() = 0;
};

}  // namespace Tevo::Vaskor
