#pragma once

#include <vector>

#include "core/channels/EventChannel.h"
#include "platform/objects/Component.h"
#include "ui/kit/ButtonStyle.h"

namespace Tevo::Components::UI {

/// Turns what the one button animator drives into the look of the `TevoButton` on its object, and gives the click its
/// sound.
class ButtonFace : public Component {
 public:
  static void Describe(TypeBuilder<ButtonFace>& type);

  Handle<ButtonStyle> Style() const { return _style; }
  void SetStyle(Handle<ButtonStyle> style);
  void HandleFieldsChanged() override;

 private:
  void HandleWake() override;
  void HandleEnable() override;

  Handle<ButtonStyle> _style;
  /// Sinks; it rests at the anchored position zero.
  Handle<Rectangle> _face;
  Handle<Image> _plate;
  /// They take the style's caption colour.
  std::vector<Handle<Graphic>> _captions;
  Handle<Common::EventChannel> _sound;

  // Animated.
  /// From 0 at rest to 1 when it is held down; below 0 while it springs back.
  float _press = 0;
  bool _isOff = false;
};

}  // namespace Tevo::Components::UI
