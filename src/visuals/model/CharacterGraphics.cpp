/*
 * Dresses and animates one character model, and is the single place through which meshes,
 * materials, props and eyes are changed. ConnectParts runs once, before the first outfit goes on,
 * to remember the shoe materials and wire up the face. ApplyVisuals then swaps meshes, drops the
 * old props and puts the outfit's materials back. Each frame HandleFrame decides whether clips or
 * the eye controllers move the eyes. Main, head and outfit renderers are required, while the
 * sneakers and jumpers may be missing.
 */
#include "visuals/model/CharacterGraphics.h"

#include "platform/animation/Animator.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/eyes/CharacterBlinkController.h"
#include "visuals/eyes/CharacterEyeFocusController.h"
#include "visuals/eyes/CharacterEyesConfig.h"
#include "visuals/meshes/BlendShapeListener.h"
#include "visuals/model/CharacterOutfitVisuals.h"
#include "visuals/model/ModelAttachPoints.h"
#include "visuals/props/ICharacterAnimationProp.h"

namespace Tevo::Vaskor {
namespace {

void CoverWith(SkinnedMeshRenderer* renderer, Material* material) {
  if (!renderer || !renderer->SharedMesh()) return;
  // One slot for each sub-mesh: a mesh with three gets the material three times, as a single slot
  // would draw only the first. The count comes from the mesh, so the mesh must be set before the
  // material.
  renderer->SetSharedMaterials(std::vector<Handle<Material>>(renderer->SharedMesh()->Data().SubMeshCount(), material));
}

void WearIfAny(SkinnedMeshRenderer& renderer, Mesh* mesh) {
  renderer.SetSharedMesh(mesh);
  // A part that this outfit lacks has its object switched off, and the next outfit that brings a
  // mesh switches it on again.
  renderer.Owner()->SetActive(mesh != nullptr);
}

}  // namespace

void CharacterGraphics::Describe(TypeBuilder<CharacterGraphics>& type) {
  type.Base<Component>();
  type.Field("_animator", &CharacterGraphics::_animator);
  type.Field("_mainRenderer", &CharacterGraphics::_mainRenderer);
  type.Field("_headRenderer", &CharacterGraphics::_headRenderer);
  type.Field("_outfitRenderer", &CharacterGraphics::_outfitRenderer);
  type.Field("_sneakersRenderer", &CharacterGraphics::_sneakersRenderer);
  type.Field("_jumpersRenderer", &CharacterGraphics::_jumpersRenderer);
  type.Field("_menuAnimatorController", &CharacterGraphics::_menuAnimatorController);
  type.Field("_runAnimatorController", &CharacterGraphics::_runAnimatorController);
  type.Field("_attachPoints", &CharacterGraphics::_attachPoints);
  type.Field("_blendShapeControlTransform", &CharacterGraphics::_blendShapeControlTransform);
  type.Field("_eyeControlSwitchTransform", &CharacterGraphics::_eyeControlSwitchTransform);
  type.Field("_headBlendShapeListener", &CharacterGraphics::_headBlendShapeListener);
  type.Field("_blinkController", &CharacterGraphics::_blinkController);
  type.Field("_eyeFocusController", &CharacterGraphics::_eyeFocusController);
  type.Field("_defaultEyeConfig", &CharacterGraphics::_defaultEyeConfig);
}

void CharacterGraphics::HandleWake() { ConnectParts(); }

// Screens dress a model while it is still hidden, so this may come before the wake.
void CharacterGraphics::ConnectParts() {
  // The exchange returns the old value, so only the first call, from the wake or from
  // ApplyVisuals, gets past this line.
  if (std::exchange(_isConnected, true)) return;
  // Must be read before SetMaterials covers the shoes, or the cover would be remembered as their
  // own material and ResetMaterials could not remove it.
  if (_sneakersRenderer) _sneakersMaterial = _sneakersRenderer->SharedMaterial();
  if (_jumpersRenderer) _jumpersMaterial = _jumpersRenderer->SharedMaterial();
  if (_headBlendShapeListener) _headBlendShapeListener->AssignController(_blendShapeControlTransform);
  if (_blinkController) _blinkController->AssignMeshRenderer(_headRenderer);
  if (_eyeFocusController) _eyeFocusController->AssignMeshRenderer(_headRenderer);
}

void CharacterGraphics::HandleFrame() {
  // Clips use the height of this object as a switch: above 0.5 they own the eyes. At 0.5 or below,
  // or without the object, the controllers do.
  const bool isAnimated = _eyeControlSwitchTransform && _eyeControlSwitchTransform->LocalPosition().y > 0.5f;
  if (_blinkController && _headBlendShapeListener) {
    // The blink shape has two possible writers, and this lets just one of them act: the listener
    // while a clip has the eyes, the blink controller otherwise.
    _headBlendShapeListener->SetBlendShapeEnabled(_blinkController->BlinkBlendShapeIndex(), isAnimated);
    _blinkController->SetEnabled(!isAnimated);
  }
  // Unlike the blink controller it stays enabled, because it follows the clip's own origin and
  // target during that time.
  if (_eyeFocusController) _eyeFocusController->IsEyeBeingAnimated = isAnimated;
}

int CharacterGraphics::RendererLayer() const { return _mainRenderer->Owner()->Layer(); }

void CharacterGraphics::SetOutfitIndex(int index) {
  _outfitIndex = index;
  // The index is kept even when there is no animator to receive it.
  if (_animator) _animator->SetInteger("OutfitIndex", index);
}

// Meshes and materials

std::array<SkinnedMeshRenderer*, 5> CharacterGraphics::Renderers() const {
  return {_mainRenderer, _headRenderer, _outfitRenderer, _sneakersRenderer, _jumpersRenderer};
}

void CharacterGraphics::ApplyVisuals(const CharacterOutfitVisuals& visuals) {
  ConnectParts();
  _mainRenderer->SetSharedMesh(visuals.MainMesh);
  WearIfAny(*_headRenderer, visuals.HeadMesh);
  WearIfAny(*_outfitRenderer, visuals.ExtraMesh.Value);
  _outfitMaterial = visuals.Material;
  CleanupProps();
  // Comes after the meshes, whose sub-meshes it counts. It also takes off any cover from
  // SetMaterials, so a cover has to be put on again after a change of outfit.
  ResetMaterials();
}

void CharacterGraphics::SetMaterials(Material* material) {
  _isCovered = true;
  for (SkinnedMeshRenderer* renderer : Renderers()) CoverWith(renderer, material);
}

void CharacterGraphics::ResetMaterials() {
  _isCovered = false;
  CoverWith(_mainRenderer, _outfitMaterial);
  CoverWith(_headRenderer, _outfitMaterial);
  CoverWith(_outfitRenderer, _outfitMaterial);
  // Outfits bring no material for the shoes, so these get back the ones that ConnectParts
  // remembered.
  CoverWith(_sneakersRenderer, _sneakersMaterial);
  CoverWith(_jumpersRenderer, _jumpersMaterial);
}

void CharacterGraphics::SetRenderersEnabled(bool isEnabled) {
  for (SkinnedMeshRenderer* renderer : Renderers())
    if (renderer) renderer->SetEnabled(isEnabled);
}

// Animation

void CharacterGraphics::ApplyAnimatorController(AnimatorController* controller) {
  // Null keeps the controller that the model already has.
  if (controller) _animator->SetController(controller);
}

void CharacterGraphics::PauseAnimator() { _animator->Speed = 0; }

void CharacterGraphics::UnpauseAnimator() { _animator->Speed = 1; }

// Props

void CharacterGraphics::AddProps(SceneObject* propsTemplate) {
  // Runs before the null check, so passing null is the way to take the props off.
  CleanupProps();
  if (!propsTemplate) return;
  // Checked on the template, so that a wrong one leaves no useless copy in the scene.
  if (!propsTemplate->GetComponent<ICharacterAnimationProp>())
    return Console::WriteError("The root of the props '{0}' has no prop component.", propsTemplate->Name());

  SceneObject* props = Instantiate(propsTemplate);
  // The whole tree takes the layer of the model, so whatever selects objects by layer treats both
  // alike.
  props->SetLayerOfTree(RendererLayer());
  _currentProps = props->GetComponent<ICharacterAnimationProp>();
  _currentProps->Initialize(*this);
}

void CharacterGraphics::RefreshProps() {
  if (_currentProps) _currentProps->Refresh(*this);
}

void CharacterGraphics::CleanupProps() {
  // The pointer is cleared before Cleanup runs, so a second call, even one made from within
  // Cleanup, finds nothing to do.
  if (ICharacterAnimationProp* props = std::exchange(_currentProps, nullptr)) props->Cleanup();
}

// Eyes

void CharacterGraphics::ConfigureEyes(CharacterEyesConfig* eyesConfig) {
  // Without a config of its own the outfit gets the model's default; if that is missing too, the
  // eyes keep their present settings. ApplyToCharacter ends by calling EnableEyeAnimations on this
  // object.
  if (!eyesConfig) eyesConfig = _defaultEyeConfig;
  if (eyesConfig) eyesConfig->ApplyToCharacter(*this);
}

void CharacterGraphics::AssignEyeFocusPoint(SceneObject* point) {
  if (_eyeFocusController) _eyeFocusController->AssignScreenFocusPoint(point);
}

void CharacterGraphics::EnableEyeAnimations() {
  if (_blinkController) _blinkController->EnableBlinkIfValid();
  // The focus controller looks for the eye material on the face, so the head needs its mesh and
  // materials by now.
  if (_eyeFocusController) _eyeFocusController->EnableEyeFocusIfValid();
}

void CharacterGraphics::DisableEyeAnimations() {
  // HandleFrame sets the enabled state of the blink controller each frame when there is a head
  // listener, so a plain SetEnabled(false) here would not last. It leaves that of the focus
  // controller alone, where the plain call is enough.
  if (_blinkController) _blinkController->DisableBlink();
  if (_eyeFocusController) _eyeFocusController->SetEnabled(false);
}

}  // namespace Tevo::Vaskor
