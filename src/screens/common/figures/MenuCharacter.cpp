/*
 * Dresses and animates the character model of the menus, alone or with a hoverboard. An outfit is
 * applied first, then `Initialize` collects the animator's behaviours and hands attach points to
 * props and effects. The board methods build on that: they set constraints on the collected
 * selectors, route the collected triggers to the board, and only then fire the animator. Anything
 * that swaps the animator's controller makes the collected behaviours outdated until `Initialize`
 * runs again.
 */
#include "screens/common/figures/MenuCharacter.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "core/random/TevoRandomContainer.h"
#include "core/scene/Layers.h"
#include "platform/animation/Animator.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardAnimationData.h"
#include "screens/common/figures/MenuHoverboardController.h"
#include "visuals/animation/BaseAnimatorRandomizer.h"
#include "visuals/animation/CharacterAnimationEventTrigger.h"
#include "visuals/animation/ConstrainedAnimationSelector.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

void MenuCharacter::Describe(TypeBuilder<MenuCharacter>& type) {
  type.Base<Component>();
  type.Field("_characterGraphics", &MenuCharacter::_characterGraphics);
  type.Field("_propsController", &MenuCharacter::_propsController);
  type.Field("_effectController", &MenuCharacter::_effectController);
  type.Field("_starParticles", &MenuCharacter::_starParticles);
  type.Field("_eyeFocusPoint", &MenuCharacter::_eyeFocusPoint);
  type.Field("_randomContainer", &MenuCharacter::_randomContainer);
  // This flag and the bundle, outfit and visual mode below serve the model that dresses itself in
  // `HandleStart`. Models dressed from outside do not need them.
  type.Field("_initializeOnStart", &MenuCharacter::_initializeOnStart);
  type.Field("_characterBundle", &MenuCharacter::_characterBundle);
  type.Field("_outfitId", &MenuCharacter::_outfitId);
  type.Field("_outfitVisualMode", &MenuCharacter::_outfitVisualMode);
  type.Field("_customController", &MenuCharacter::_customController);
  type.Field("_defaultPose", &MenuCharacter::_defaultPose);
  type.Field("_characterSystem", &MenuCharacter::_characterSystem);
}

Animator& MenuCharacter::ModelAnimator() const { return *_characterGraphics->Animator(); }

void MenuCharacter::HandleStart() {
  if (!_initializeOnStart || _characterBundle.empty()) return;
  // The model stays hidden while its outfit loads, so the undressed figure is not seen.
  // `ShowLoadedOutfit` turns the renderers on again.
  _characterGraphics->SetRenderersEnabled(false);
  _characterSystem->RequestCharacterOutfit<ICharacterOutfitConfig>(_characterBundle, _outfitId, _outfitVisualMode,
                                                                   {this, &MenuCharacter::ShowLoadedOutfit});
}

void MenuCharacter::ShowLoadedOutfit(const Handle<ICharacterOutfitConfig>& outfit) {
  _characterGraphics->SetRenderersEnabled(true);
  if (_outfitVisualMode == OutfitVisualMode::Idle)
    ShowOutfitIdles(outfit);
  else
    ShowOutfitDefault(outfit, true);
  if (!_customController) return;
  ShowCustomAnimator(_customController);
  // The custom controller brings its own behaviours, so they are collected a second time.
  // `OnInitializeComplete` is therefore raised twice on this path when there is an outfit.
  Initialize();
}

// Must follow the outfit, because the animator, the attach points and the layer are all read from
// the graphics as they are now.
void MenuCharacter::Initialize() {
  const Animator& animator = ModelAnimator();
  // Without a random container no selectors are collected, and the hoverboard constraints then
  // have nothing to act on.
  if (_randomContainer) {
    ShareRandom(animator, _randomContainer->Random());
    _hoverboardAnimationSelectors = animator.GetBehaviours<ConstrainedAnimationSelector>();
  }
  _characterAnimationEventTriggers = animator.GetBehaviours<CharacterAnimationEventTrigger>();
  if (_propsController) _propsController->CharacterAttachPoints = _characterGraphics->AttachPoints();
  if (_effectController) {
    _effectController->CharacterAttachPoints = _characterGraphics->AttachPoints();
    // The shadow takes the layer of the character's renderers, so a camera that draws the one by
    // layer draws the other too.
    _effectController->ShowShadow()->SetLayerOfTree(_characterGraphics->RendererLayer());
  }
  if (_eyeFocusPoint) _characterGraphics->AssignEyeFocusPoint(_eyeFocusPoint);
  OnInitializeComplete.Raise();
}

// Outfits

void MenuCharacter::ShowOutfitDefault(ICharacterOutfitConfig* outfit, bool usePoseAnimator) {
  // A null outfit changes nothing, and `OnInitializeComplete` is not raised.
  if (!outfit) return;
  outfit->ApplyToCharacter(*_characterGraphics, usePoseAnimator);
  if (usePoseAnimator)
    ShowDefaultPose();
  else
    _characterGraphics->UseMenuAnimations();
  Initialize();
}

// Notes the animator and the outfit's index before dressing, to learn afterwards what has changed.
void MenuCharacter::ShowOutfitIdles(ICharacterOutfitConfig* outfit) {
  if (!outfit) return;
  const Handle<Animator> animator = _characterGraphics->Animator();
  const int outfitIndex = _characterGraphics->OutfitIndex();
  outfit->ApplyToCharacter(*_characterGraphics, true);
  // The trigger is for an animator that lives on through the change: the same animator going from
  // index 0 to 2 gets it. A repeated outfit has nothing to react to, and a new animator starts by
  // itself.
  if (animator == _characterGraphics->Animator() && outfitIndex != _characterGraphics->OutfitIndex())
    animator->SetTrigger("OutfitChanged");
  Initialize();
}

// Swaps the controller and nothing more. `ShowLoadedOutfit` calls `Initialize` after it to collect
// the new behaviours.
void MenuCharacter::ShowCustomAnimator(AnimatorController* controller) {
  _characterGraphics->ApplyAnimatorController(controller);
}

// Poses

void MenuCharacter::ShowDefaultPose() {
  switch (_defaultPose) {
    // No trigger is set, so the animator stays in whatever state the outfit's controller starts
    // with.
    case PoseType::None: return;
    case PoseType::Scroll: return PoseForScrolling();
    case PoseType::Event: return PoseForEventScreen();
    case PoseType::EventBreath: return PoseForEventBreath();
  }
}

// The names of this and the following triggers must match parameters of the controller in use.
void MenuCharacter::PoseForScrolling() { ModelAnimator().SetTrigger("ScrollPose"); }

void MenuCharacter::PoseForEventScreen() { ModelAnimator().SetTrigger("EventScreenPose"); }

void MenuCharacter::PoseForEventBreath() { ModelAnimator().SetTrigger("EventBreath"); }

void MenuCharacter::TopRunCelebration() { ModelAnimator().SetTrigger("Celebrate"); }

void MenuCharacter::UnlockOutfitCelebration() { ModelAnimator().SetTrigger("UnlockOutfit"); }

void MenuCharacter::SetStarParticlesActive(bool isActive) {
  if (isActive)
    _starParticles->Play();
  else
    _starParticles->Stop();
}

// Boards

Handle<SceneObject> MenuCharacter::Hoverboard() const {
  return _propsController ? _propsController->Hoverboard : nullptr;
}

// Looked up by name at each call, so the layer's position may differ between controllers.
int MenuCharacter::HoverboardLayer() const { return ModelAnimator().LayerIndex("Hoverboard"); }

// Weight 1 gives the hoverboard layer its full influence over the pose.
void MenuCharacter::PrepareForHoverboardPreview() { ModelAnimator().SetLayerWeight(HoverboardLayer(), 1); }

// Needs a props controller, while `Hoverboard` can do without one. The old props and board go
// before the new board comes, so that two are never held at once.
void MenuCharacter::ShowHoverboard(SceneObject* boardTemplate) {
  _characterGraphics->CleanupProps();
  _propsController->HideHoverboard();
  _propsController->ShowHoverboard(boardTemplate);
  // Read back from the props controller, since the board in the scene is not the template passed
  // in. There may be none, and then nothing is left to set up.
  SceneObject* board = Hoverboard();
  if (!board) return;
  if (auto* controller = board->GetComponent<MenuHoverboardController>()) controller->Initialize(*this, true);
  // The board is moved with all its children to the layer of 3D models in the UI, unless its root
  // is already there.
  if (board->Layer() != Layers::UI3D.Value()) board->SetLayerOfTree(Layers::UI3D.Value());
}

// Passes the allowed animations to the first selector whose state matches and stops there. A
// missing or empty list leaves the selector's earlier constraints in force.
void MenuCharacter::ApplyHoverboardAnimationConstraints(const HoverboardAnimationState& state) {
  if (!state.Animations || state.Animations->empty()) return;
  for (const auto& selector : _hoverboardAnimationSelectors)
    if (selector->State() == state.State) return state.UpdateAnimationConstraints(*selector);
}

void MenuCharacter::RouteEventsToBoard() {
  const SceneObject* board = Hoverboard();
  // Without a board the listener is cleared, so the triggers do not go on reporting to one shown
  // earlier.
  for (const auto& trigger : _characterAnimationEventTriggers)
    trigger->SetListener(board ? board->GetComponent<MenuHoverboardController>() : nullptr);
}

// Both states get their constraints before the trigger fires, so that the animator finds them set
// when it passes from the unlock to the idle. The board must already be shown, as the events are
// routed to the present one.
void MenuCharacter::PlayHoverboardUnlockAnimation(const HoverboardAnimationState& unlock,
                                                  const HoverboardAnimationState& idle) {
  ApplyHoverboardAnimationConstraints(idle);
  ApplyHoverboardAnimationConstraints(unlock);
  RouteEventsToBoard();
  ModelAnimator().SetTrigger("PlayHoverboardUnlock");
}

void MenuCharacter::PlayHoverboardPreviewAnimation(const HoverboardAnimationState& intro,
                                                   const HoverboardAnimationState& idle, bool forceTrigger) {
  ApplyHoverboardAnimationConstraints(idle);
  ApplyHoverboardAnimationConstraints(intro);
  RouteEventsToBoard();
  // Whether the intro is already playing can be told only if it has exactly one clip. With the
  // list {"Flip"} and "Flip" playing, the trigger is skipped unless forced; with two clips in the
  // list it is always set.
  const bool isShowing =
      intro.Animations && intro.Animations->size() == 1 && IsPlayingIntroAnimation(intro.Animations->front());
  if (forceTrigger || !isShowing) ModelAnimator().SetTrigger("PlayHoverboardPreview");
}

bool MenuCharacter::IsPlayingIntroAnimation(std::string_view clipName) const {
  const PlayingClips clips = ModelAnimator().CurrentClips(HoverboardLayer());
  // Several clips can play at once during a blend, so one match among them is enough.
  return std::any_of(clips.begin(), clips.end(),
                     [&](const PlayingClip& playing) { return playing.Clip->Name() == clipName; });
}

// While the intro state is still running it is left to finish. From any other state of the
// hoverboard layer the preview is triggered again, with the constraints set last.
void MenuCharacter::ReplayCurrentPreviewAnimation() {
  if (!ModelAnimator().CurrentState(HoverboardLayer()).IsName("HoverboardPreviewIntro"))
    ModelAnimator().SetTrigger("PlayHoverboardPreview");
}

}  // namespace Tevo::Vaskor
