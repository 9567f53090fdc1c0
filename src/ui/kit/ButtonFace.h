#pragma once

#include <string>
#include <vector>

#include "core/channels/EventChannel.h"
#include "platform/objects/Component.h"
#include "ui/kit/ButtonStyle.h"

namespace Tevo::Components::UI {

/// Turns what the one button animator drives into the look of the `TevoButton` on its object, and gives the click its
/// sound. The Enter key presses the only button of a main style that a finger could reach; without one, and for any
/// other key, the only button that names it.
class ButtonFace : public Component {
 public:
  static void Describe(TypeBuilder<ButtonFace>& type);

  Handle<ButtonStyle> Style() const { return _style; }
  void SetStyle(Handle<ButtonStyle> style);
  const std::string& Key() const { return _key; }
  void HandleFieldsChanged() override;

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override;

  Handle<ButtonStyle> _style;
  /// Sinks; it rests at the anchored position zero.
  Handle<Rectangle> _face;
  Handle<Image> _plate;
  /// They take the style's caption colour.
  std::vector<Handle<Graphic>> _captions;
  Handle<Common::EventChannel> _sound;
  /// As ParseKey reads it; empty without a key of its own.
  std::string _key;

  // Animated.
  /// From 0 at rest to 1 when it is held down; below 0 while it springs back.
  float _press = 0;
  bool _isOff = false;
};

}  // namespace Tevo::Components::UI
