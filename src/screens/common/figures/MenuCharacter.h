#pragma once

#include <memory>
#include <vector>

#include "assets/configs/OutfitConfigs.h"
#include "assets/fwd.h"
#include "platform/events/Event.h"
#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

struct HoverboardAnimationState;

/// A character outside a run: it wears an outfit, strikes poses, celebrates, and shows off boards.
class MenuCharacter : public Component {
 public:
  enum class PoseType { None, Scroll, Event, EventBreath };

  static void Describe(TypeBuilder<MenuCharacter>& type);

  /// At the end of every `Initialize`.
  Event<> OnInitializeComplete;

  const Handle<Vaskor::CharacterGraphics>& CharacterGraphics() const { return _characterGraphics; }
  // Boards need these two.
  const Handle<CharacterPropsController>& PropsController() const { return _propsController; }
  const Handle<CharacterEffectsController>& EffectsController() const { return _effectController; }
  /// Missing until one is shown.
  Handle<SceneObject> Hoverboard() const;

  /// Binds the behaviours of the current animator controller, the shadow and the eyes. A screen that applies an outfit
  /// or a controller by itself calls it afterwards.
  void Initialize();
  /// Without the pose animator it uses the model's menu animations, and strikes no pose.
  void ShowOutfitDefault(ICharacterOutfitConfig* outfit, bool usePoseAnimator);
  void ShowOutfitIdles(ICharacterOutfitConfig* outfit);
  /// Null is ignored.
  void ShowCustomAnimator(AnimatorController* controller);

  void ShowDefaultPose();
  void PoseForScrolling();
  void PoseForEventScreen();
  void PoseForEventBreath();
  void TopRunCelebration();
  void UnlockOutfitCelebration();

  void PrepareForHoverboardPreview();
  void ShowHoverboard(SceneObject* boardTemplate);
  void PlayHoverboardUnlockAnimation(const HoverboardAnimationState& unlock, const HoverboardAnimationState& idle);
  /// Unless forced, an intro that is playing is not started over.
  void PlayHoverboardPreviewAnimation(const HoverboardAnimationState& intro, const HoverboardAnimationState& idle,
                                      bool forceTrigger);
  void ReplayCurrentPreviewAnimation();

  void SetStarParticlesActive(bool isActive);
  /// It reaches the eyes with the next `Initialize`.
  void AssignEyeFocusPoint(SceneObject* point) { _eyeFocusPoint = point; }

 private:
  void HandleStart() override;

  Animator& ModelAnimator() const;
  int HoverboardLayer() const;
  void ShowLoadedOutfit(const Handle<ICharacterOutfitConfig>& outfit);
  void ApplyHoverboardAnimationConstraints(const HoverboardAnimationState& state);
  void RouteEventsToBoard();
  bool IsPlayingIntroAnimation(std::string_view clipName) const;

  Handle<Vaskor::CharacterGraphics> _characterGraphics;
  // These three may be missing.
  Handle<CharacterPropsController> _propsController;
  Handle<CharacterEffectsController> _effectController;
  Handle<ParticleEffect> _starParticles;
  Handle<SceneObject> _eyeFocusPoint;
  /// Boards need it.
  Handle<Common::TevoRandomContainer> _randomContainer;
  /// Loads and shows the outfit that the next three name.
  bool _initializeOnStart = false;
  std::string _characterBundle;
  std::string _outfitId = "default";
  OutfitVisualMode _outfitVisualMode = OutfitVisualMode::Menu;
  /// Replaces that outfit's animator.
  Handle<AnimatorController> _customController;
  PoseType _defaultPose = PoseType::None;
  Handle<CharacterSelectionSystem> _characterSystem;

  std::vector<std::shared_ptr<ConstrainedAnimationSelector>> _hoverboardAnimationSelectors;
  std::vector<std::shared_ptr<CharacterAnimationEventTrigger>> _characterAnimationEventTriggers;
};

}  // namespace Tevo::Vaskor
