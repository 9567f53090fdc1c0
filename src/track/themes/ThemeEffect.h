/*
 * Declares effects that can be played and stopped, and one that moves with the runner and leaves
 * the playing itself to two events.
 */
#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// Weather and the like that a theme brings, as a rule only while a run lasts.
class ThemeEffect : public Component {
 public:
  static void Describe(TypeBuilder<ThemeEffect>& type);

  virtual void Initialize(SceneObject* root) = 0;
  virtual void Play() = 0;
  virtual void Stop() = 0;

 protected:
  void HandleEnable() override;
  void HandleDisable() override;

 private:
  // While true, the two channels below drive Play and Stop; either may be left empty.
  bool _runOnly = true;
  Handle<Common::EventChannel> _gameStartedRun;
  Handle<Common::EventChannel> _gameEndedRun;
};

class ThemeEffectFollowPlayer : public ThemeEffect {
 public:
  static void Describe(TypeBuilder<ThemeEffectFollowPlayer>& type);

  void Initialize(SceneObject* root) override;
  void Play() override { _playEffect.Raise(); }
  void Stop() override { _stopEffect.Raise(); }

 private:
  // Runs whether or not the effect is playing, so it is in place when Play comes.
  void HandleFrame() override { Follow(); }
  void Follow();

  Handle<IMainCharacterSystem> _mainCharacterSystem;
  Vector3 _offset;
  DesignerEvent<> _playEffect;
  DesignerEvent<> _stopEffect;
  // Null until Initialize, and Follow does nothing while it is.
  Handle<CharacterMotor> _motor;
};

}  // namespace Tevo::Vaskor
