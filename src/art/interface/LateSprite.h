#pragma once

#include <functional>
#include <memory>

#include "art/fwd.h"
#include "platform/rendering/Sprite.h"
#include "platform/tasks/Future.h"

namespace Tevo::Art {

/// A sprite whose pixels a worker makes. It has a texture of its own, so that no shared sheet has to be sent to the
/// graphics card again, and is never unloaded.
class LateSprite {
 public:
  /// A lasting texture for painted pixels, whose colours are multiplied by their alpha.
  static Handle<Texture> TextureOf(Pixels pixels);

  bool HasBegun() const { return _sprite || _painting; }
  void Begin(std::function<Pixels()> paint);
  /// Missing until the worker is done.
  Handle<Sprite> Get();
  /// Blocks while the worker is at it.
  void Wait() const;

 private:
  Future<std::unique_ptr<Pixels>> _painting;  // Behind a pointer, as a future would copy the pixels themselves.
  Handle<Sprite> _sprite;
};

}  // namespace Tevo::Art
