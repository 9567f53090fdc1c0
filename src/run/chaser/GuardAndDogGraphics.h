#pragma once

#include <memory>
#include <vector>

#include "platform/objects/Component.h"
#include "platform/tasks/Task.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// A city's guard and his dog, on the root of the theme's `Enemies` template. Either animator may be missing.
class GuardAndDogGraphics : public Component {
 public:
  static void Describe(TypeBuilder<GuardAndDogGraphics>& type);

  bool IsVisible() const { return _isVisible; }
  void SetVisible(bool visible);

  void SetTrigger(std::string_view name);
  void SetBool(std::string_view name, bool value);
  /// The delays are scaled seconds.
  void SetTriggersDelayed(const std::string& trigger, float dogDelay, float guardDelay);
  void SetRandom(const std::shared_ptr<Common::TevoRandom>& random);
  void PauseAnimator() { EnableAnimators(false); }
  void UnpauseAnimator() { EnableAnimators(true); }

  SceneObject* GuardTransform() const;
  SceneObject* DogTransform() const;

 private:
  template <class Visit>
  void ForEachAnimator(Visit visit) const;
  void EnableAnimators(bool isEnabled);

  Handle<Animator> _guardAnimator;
  Handle<Animator> _dogAnimator;
  std::vector<Handle<Renderer>> _renderers;

  bool _isVisible = true;
};

}  // namespace Tevo::Vaskor
