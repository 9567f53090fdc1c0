#pragma once

#include <array>

#include "platform/objects/Component.h"
#include "visuals/model/ICharacterGraphics.h"

namespace Tevo::Vaskor {

/// The one rigged model of every character, in a run or in a menu. An outfit swaps its meshes and material.
class CharacterGraphics : public Component, public ICharacterGraphics {
 public:
  static void Describe(TypeBuilder<CharacterGraphics>& type);

  Handle<Platform::Animator> Animator() const override { return _animator; }
  const Handle<ModelAttachPoints>& AttachPoints() const { return _attachPoints; }
  const Handle<CharacterBlinkController>& BlinkController() const { return _blinkController; }
  const Handle<CharacterEyeFocusController>& EyeFocusController() const { return _eyeFocusController; }
  const Handle<SceneObject>& BlendShapeControlTransform() const { return _blendShapeControlTransform; }
  int RendererLayer() const;

  int OutfitIndex() const override { return _outfitIndex; }
  void SetOutfitIndex(int index) override;

  void ApplyVisuals(const CharacterOutfitVisuals& visuals) override;
  /// Covers the whole figure with one material, until `ResetMaterials`.
  void SetMaterials(Material* material);
  void ResetMaterials();
  bool IsCovered() const { return _isCovered; }
  void SetRenderersEnabled(bool isEnabled);

  void UseMenuAnimations() { ApplyAnimatorController(_menuAnimatorController); }
  void UseRunAnimations() { ApplyAnimatorController(_runAnimatorController); }
  void ApplyAnimatorController(AnimatorController* controller) override;
  void PauseAnimator();
  void UnpauseAnimator();

  void AddProps(SceneObject* propsTemplate) override;
  /// Hooks the props into the animator again, after its controller has changed.
  void RefreshProps();
  void CleanupProps();
  void Cleanup() { CleanupProps(); }

  void ConfigureEyes(CharacterEyesConfig* eyesConfig) override;
  /// The eyes wander by moving `point` a little, so it must serve nothing else.
  void AssignEyeFocusPoint(SceneObject* point);
  void EnableEyeAnimations();
  void DisableEyeAnimations();

 private:
  void HandleWake() override;
  void HandleFrame() override;

  void ConnectParts();
  std::array<SkinnedMeshRenderer*, 5> Renderers() const;

  Handle<Platform::Animator> _animator;
  Handle<SkinnedMeshRenderer> _mainRenderer;
  Handle<SkinnedMeshRenderer> _headRenderer;
  Handle<SkinnedMeshRenderer> _outfitRenderer;
  Handle<SkinnedMeshRenderer> _sneakersRenderer;
  Handle<SkinnedMeshRenderer> _jumpersRenderer;
  Handle<AnimatorController> _menuAnimatorController;
  Handle<AnimatorController> _runAnimatorController;
  Handle<ModelAttachPoints> _attachPoints;
  Handle<SceneObject> _blendShapeControlTransform;
  /// A clip takes the eyes over by lifting this above 0.5.
  Handle<SceneObject> _eyeControlSwitchTransform;
  // These three may be missing.
  Handle<BlendShapeListener> _headBlendShapeListener;
  Handle<CharacterBlinkController> _blinkController;
  Handle<CharacterEyeFocusController> _eyeFocusController;
  Handle<CharacterEyesConfig> _defaultEyeConfig;

  bool _isConnected = false;
  Handle<Material> _sneakersMaterial;
  Handle<Material> _jumpersMaterial;
  Handle<Material> _outfitMaterial;
  bool _isCovered = false;
  int _outfitIndex = 0;
  Handle<ICharacterAnimationProp> _currentProps;
};

}  // namespace Tevo::Vaskor
