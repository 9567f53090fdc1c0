#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// What a character carries for his powers. Each prop is made at its attach point when it is first shown, and from
/// then on only switched on and off.
class CharacterPropsController : public Component {
 public:
  static void Describe(TypeBuilder<CharacterPropsController>& type);

  /// Of the current model; set by whoever applies an outfit.
  Handle<ModelAttachPoints> CharacterAttachPoints;
  /// Missing until first shown.
  Handle<SceneObject> Hoverboard;
  Handle<SceneObject> SprayCan;

  void ShowJetpack(bool show);
  /// Hiding it leaves its cloud to the caller.
  void ShowPogostick(bool show);
  void ShowMagnet(bool show);
  void ShowSprayCan(bool show);

  /// The board is made anew only for another template. Null does nothing.
  void ShowHoverboard(SceneObject* boardTemplate);
  void HideHoverboard();
  std::vector<Handle<Renderer>> GetCurrentHoverboardRenderers() const;

  /// The sneakers show while they have an owner. One who was added twice must be removed twice.
  void AddSneakerOwner(const Object* owner);
  void RemoveSneakerOwner(const Object* owner);

 private:
  SceneObject* InstantiateProp(SceneObject* propTemplate, const Handle<ModelAttachPointType>& attachPoint) const;
  void ShowProp(bool show, Handle<SceneObject>& prop, SceneObject* propTemplate,
                const Handle<ModelAttachPointType>& attachPoint) const;
  void ShowSneakers(bool show);

  Handle<CharacterEffectsController> _effectsController;
  Handle<ModelAttachPointType> _jetpackAttachPoint;
  Handle<SceneObject> _attachableJetpackTemplate;
  Handle<ModelAttachPointType> _pogostickAttachPoint;
  Handle<SceneObject> _attachablePogostickTemplate;
  Handle<ModelAttachPointType> _hoverboardAttachPoint;
  Handle<ModelAttachPointType> _magnetAttachPoint;
  Handle<SceneObject> _attachableMagnetTemplate;
  Handle<ModelAttachPointType> _sprayCanAttachPoint;
  Handle<SceneObject> _sprayCanTemplate;
  Handle<SceneObject> _sneakersModel;

  Handle<SceneObject> _jetpack;
  Handle<SceneObject> _pogostick;
  Handle<SceneObject> _magnet;
  /// By the ids of the objects.
  std::vector<std::int32_t> _sneakerOwners;
  Handle<SceneObject> _lastHoverboardTemplate;
};

}  // namespace Tevo::Vaskor
