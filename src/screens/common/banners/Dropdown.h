#pragma once

#include <optional>
#include <vector>

#include "platform/animation/fwd.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Base of the banners that drop in at the top of the screen for a moment. The end of the hide clip must raise the
/// channel by which the panel takes it back.
class Dropdown : public Component {
 public:
  enum class SoundType { Normal = 0, Special = 1 };

  static void Describe(TypeBuilder<Dropdown>& type);

  // These two are asked of the template.
  SoundType Sound() const { return _soundType; }
  /// Whether it may appear in the current view.
  bool ShouldShow() const;

  /// Hides by itself after its time.
  virtual void Show();
  virtual void Hide();
  /// Leaves it at most so many seconds more.
  void HideWithin(float seconds);
  /// Its time is up, and the hide clip runs.
  bool IsLeaving() const { return !_timeLeft; }

 private:
  void HandleFrame() override;

  SoundType _soundType = SoundType::Normal;
  Handle<Animator> _animator;
  /// In real seconds, as a pause stops the game's.
  float _displayTime = 2.5f;
  std::vector<Handle<UI::ViewConfig>> _exclusions;
  /// Unless empty, the only views in which it appears.
  std::vector<Handle<UI::ViewConfig>> _exclusiveViews;

  std::optional<float> _timeLeft;
};

}  // namespace Tevo::Vaskor
