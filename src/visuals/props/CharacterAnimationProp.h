#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "visuals/props/ICharacterAnimationProp.h"

namespace Tevo::Vaskor {

/// Hangs itself on an attach point of the model.
class CharacterAnimationProp : public Component, public ICharacterAnimationProp {
 public:
  static void Describe(TypeBuilder<CharacterAnimationProp>& type);

  void Initialize(CharacterGraphics& characterGraphics) override;
  void Refresh(CharacterGraphics&) override {}
  void Cleanup() override;

 private:
  Handle<ModelAttachPointType> _attachPoint;
  /// What is hung there; its own object when missing.
  Handle<SceneObject> _root;
};

/// The root of several props, which stand on and below it.
class CharacterAnimationPropSet : public Component, public ICharacterAnimationProp {
 public:
  void Initialize(CharacterGraphics& characterGraphics) override;
  void Refresh(CharacterGraphics& characterGraphics) override;
  void Cleanup() override;

 private:
  std::vector<Handle<ICharacterAnimationProp>> _props;
};

}  // namespace Tevo::Vaskor
