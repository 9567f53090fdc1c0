#pragma once

#include "platform/fwd.h"
#include "platform/rendering/Sprite.h"
#include "platform/ui/fonts/Font.h"

namespace Tevo::Art {

/// One line of text as a white sprite, to be tinted: words that stay the same in every language, such as a language's
/// own name. It is drawn when it is loaded, one pixel to the unit.
class Lettering : public Sprite {
 public:
  static void Describe(TypeBuilder<Lettering>& type);

  /// As it is read, also in a right-to-left script.
  std::string Text;
  Handle<Platform::Font> Font;
  /// From 8 to 256 units.
  float FontSize = 84;

 protected:
  void HandleLoad() override;
};

}  // namespace Tevo::Art
