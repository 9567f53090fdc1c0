/*
 * Shows and hides the things a character carries. Most props go through `ShowProp`, which creates
 * them on first use and afterwards only toggles them, and the jetpack and pogostick also drive
 * effects. The hoverboard is replaced when its template changes. The sneakers are an assigned
 * model whose visibility follows a list of owners. `CharacterAttachPoints` must be set before the
 * first prop is created.
 */
#include "visuals/props/CharacterPropsController.h"

#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Renderer.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void CharacterPropsController::Describe(TypeBuilder<CharacterPropsController>& type) {
  type.Base<Component>();
  type.Field("_effectsController", &CharacterPropsController::_effectsController);
  type.Field("_jetpackAttachPoint", &CharacterPropsController::_jetpackAttachPoint);
  type.Field("_attachableJetpackTemplate", &CharacterPropsController::_attachableJetpackTemplate);
  type.Field("_pogostickAttachPoint", &CharacterPropsController::_pogostickAttachPoint);
  type.Field("_attachablePogostickTemplate", &CharacterPropsController::_attachablePogostickTemplate);
  type.Field("_hoverboardAttachPoint", &CharacterPropsController::_hoverboardAttachPoint);
  type.Field("_magnetAttachPoint", &CharacterPropsController::_magnetAttachPoint);
  type.Field("_attachableMagnetTemplate", &CharacterPropsController::_attachableMagnetTemplate);
  type.Field("_sprayCanAttachPoint", &CharacterPropsController::_sprayCanAttachPoint);
  type.Field("_sprayCanTemplate", &CharacterPropsController::_sprayCanTemplate);
  type.Field("_sneakersModel", &CharacterPropsController::_sneakersModel);
}

// Only the position is reset to the attach point's origin; rotation and scale are left to the
// template.
SceneObject* CharacterPropsController::InstantiateProp(SceneObject* propTemplate,
                                                       const Handle<ModelAttachPointType>& attachPoint) const {
  SceneObject* prop = Instantiate(propTemplate, CharacterAttachPoints->GetAttachPoint(attachPoint));
  prop->SetLocalPosition({});
  return prop;
}

// `prop` is the caller's own field, filled here on first show. Hiding a prop that was never shown
// creates nothing.
void CharacterPropsController::ShowProp(bool show, Handle<SceneObject>& prop, SceneObject* propTemplate,
                                        const Handle<ModelAttachPointType>& attachPoint) const {
  if (show && !prop) prop = InstantiateProp(propTemplate, attachPoint);
  if (prop) prop->SetActive(show);
}

void CharacterPropsController::ShowJetpack(bool show) {
  ShowProp(show, _jetpack, _attachableJetpackTemplate, _jetpackAttachPoint);
  // Effects follow both showing and hiding, but only once a jetpack exists. They get the attach
  // points of the jetpack itself, not those of the character.
  if (_jetpack) _effectsController->ShowJetpackEffects(show, _jetpack->GetComponent<ModelAttachPoints>());
}

void CharacterPropsController::ShowPogostick(bool show) {
  ShowProp(show, _pogostick, _attachablePogostickTemplate, _pogostickAttachPoint);
  // `_pogostick` can be used unchecked here, as `ShowProp` has just created it if it was missing.
  if (show) _effectsController->ShowPogostickEffects(true, _pogostick->GetComponent<ModelAttachPoints>());
}

void CharacterPropsController::ShowMagnet(bool show) {
  ShowProp(show, _magnet, _attachableMagnetTemplate, _magnetAttachPoint);
}

void CharacterPropsController::ShowSprayCan(bool show) {
  ShowProp(show, SprayCan, _sprayCanTemplate, _sprayCanAttachPoint);
}

void CharacterPropsController::ShowHoverboard(SceneObject* boardTemplate) {
  if (!boardTemplate) return;
  // Showing board A, hiding it and showing A again reuses the same object; showing B then destroys
  // A's. The second test covers the first call and a board that has gone in the meantime.
  if (_lastHoverboardTemplate != boardTemplate || !Hoverboard) {
    Destroy(Hoverboard);
    Hoverboard = InstantiateProp(boardTemplate, _hoverboardAttachPoint);
    // Overrides the scale the template was authored with.
    Hoverboard->SetLocalScale(Vector3(1));
    _lastHoverboardTemplate = boardTemplate;
  }
  Hoverboard->SetActive(true);
}

void CharacterPropsController::HideHoverboard() {
  if (Hoverboard) Hoverboard->SetActive(false);
}

std::vector<Handle<Renderer>> CharacterPropsController::GetCurrentHoverboardRenderers() const {
  if (!Hoverboard) return {};
  return Hoverboard->GetComponentsInChildren<Renderer>();
}

// The id is added without a check for duplicates, which makes the list a count per owner.
void CharacterPropsController::AddSneakerOwner(const Object* owner) {
  _sneakerOwners.push_back(owner->Id());
  ShowSneakers(true);
}

// Erases one entry at most: with ids 7, 7 the first removal leaves 7 and the sneakers stay on, the
// second empties the list and hides them. An unknown owner changes nothing in the list.
void CharacterPropsController::RemoveSneakerOwner(const Object* owner) {
  const auto found = std::find(_sneakerOwners.begin(), _sneakerOwners.end(), owner->Id());
  if (found != _sneakerOwners.end()) _sneakerOwners.erase(found);
  ShowSneakers(!_sneakerOwners.empty());
}

// Without a model this only logs an error; the list of owners is kept up to date regardless.
void CharacterPropsController::ShowSneakers(bool show) {
  if (_sneakersModel) return _sneakersModel->SetActive(show);
  Console::WriteError(
      "Trying to set sneakers visibility, but they have not been assigned to the CharacterPropsController");
}

}  // namespace Tevo::Vaskor
