#pragma once

#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// What an outfit is applied to.
class ICharacterGraphics {
 public:
  virtual ~ICharacterGraphics() = default;

  virtual Handle<Platform::Animator> Animator() const = 0;
  /// Chooses among the idles and poses of the animator.
  virtual int OutfitIndex() const = 0;
  virtual void SetOutfitIndex(int index) = 0;
  /// Also removes the props.
  virtual void ApplyVisuals(const CharacterOutfitVisuals& visuals) = 0;
  /// Null leaves the current one.
  virtual void ApplyAnimatorController(AnimatorController* controller) = 0;
  /// In place of the current ones; null for none.
  virtual void AddProps(SceneObject* propsTemplate) = 0;
  /// Null stands for the model's default.
  virtual void ConfigureEyes(CharacterEyesConfig* eyesConfig) = 0;
};

}  // namespace Tevo::Vaskor
