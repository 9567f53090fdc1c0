#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

class JetpackEffectsController;
class PogostickEffectsController;

/// Puts the shadow and the particle effects on a character. Those that come and go are taken from one pool.
class CharacterEffectsController : public Component {
 public:
  static void Describe(TypeBuilder<CharacterEffectsController>& type);

  /// Of the current model; set by whoever applies an outfit.
  Handle<ModelAttachPoints> CharacterAttachPoints;

  /// Found or created when first asked for.
  Components::Pooling::SpawnPool& Pool();
  /// Colours the dirt of the next roll.
  void SetTheme(ThemeConfig* themeConfig);

  void ShowJetpackEffects(bool show, ModelAttachPoints* jetpackAttachPoints);
  void ShowJetpackBoostEffect(float time);
  void ShowJetpackPuffEffect();
  void ShowPogostickEffects(bool show, ModelAttachPoints* pogostickAttachPoints = nullptr);

  /// Replaces the current shadow, and returns the new one.
  SceneObject* ShowShadow();
  void HideShadow() { Despawn(_shadowEffect); }
  const Handle<SceneObject>& CurrentShadow() const { return _shadowEffect; }

  void ShowDizzyStars();
  void HideDizzyStars() { Despawn(_dizzyStarsEffect); }
  void ShowBushLeaves();
  void HideBushLeaves() { Despawn(_bushLeavesEffect); }
  void ShowGrind();
  void HideGrind() { Despawn(_grindEffect); }
  void ShowRollDirt();
  void HideRollDirt() { Despawn(_rollDirtEffect); }
  /// Leaves, shadow, stars and grind.
  void HideAll();

  void ShowHoverboardCrashEffect();
  void ShowReviveEffect();

  /// The effect is stopped by the caller, or returns to the pool by itself.
  SceneObject* PlayEffectOnCharacter(SceneObject* effectTemplate,
                                     const Handle<ModelAttachPointType>& attachPointType = {});
  void StopEffectOnCharacter(SceneObject* instance);

  // The two effects of pickups, which play by themselves.
  void PrepareForRun();
  void ResetCoinVFX();
  void MoveCoinVFXToMagnet();
  void HandleRunFinished();

 private:
  void ReleaseOnDestroy() override;

  SceneObject* EffectsRoot() const { return _effectsRoot ? _effectsRoot.Get() : Owner(); }
  SceneObject* ShowEffect(SceneObject* effectTemplate, SceneObject* parent);
  bool IsShown(const Handle<SceneObject>& effect) const;
  void Despawn(Handle<SceneObject>& effect);
  void MoveCoinEffect(const Handle<ModelAttachPointType>& attachPoint, Vector3 offset);

  std::string _effectsPoolName;
  Handle<CharacterEffectsConfig> _config;
  /// Its own object when missing.
  Handle<SceneObject> _effectsRoot;
  Handle<SceneObject> _hoverboardCrashEffectRoot;
  Handle<SceneObject> _jetpackPuffEffectRoot;
  Handle<ParticleEffect> _reviveEffect;
  Handle<SceneObject> _shadowRoot;
  Handle<ModelAttachPointType> _magnetVFXAttachPoint;
  Handle<ModelAttachPointType> _regularCoinVFXAttachPoint;
  Vector3 _regularCoinVFXAttachPointOffset;

  Handle<Components::Pooling::SpawnPool> _pool;
  Handle<ParticleEffect> _hoverboardCrashEffect;
  Handle<JetpackEffectsController> _jetpackEffects;
  Handle<PogostickEffectsController> _pogostickEffects;
  Handle<SceneObject> _dizzyStarsEffect;
  Handle<SceneObject> _shadowEffect;
  Handle<SceneObject> _bushLeavesEffect;
  Handle<SceneObject> _rollDirtEffect;
  Handle<SceneObject> _grindEffect;
  Handle<ThemeConfig> _currentTheme;
  Handle<SceneObject> _coinEffectsTransform;
  Handle<SceneObject> _powerupEffectsTransform;
};

}  // namespace Tevo::Vaskor
