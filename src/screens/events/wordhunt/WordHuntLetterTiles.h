#pragma once

#include <string_view>

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// A word as a row of tiles, one for each letter.
class WordHuntLetterTiles : public Component {
 public:
  static void Describe(TypeBuilder<WordHuntLetterTiles>& type);

  void Show(std::string_view word, int pickedLetters);

 private:
  /// Templates, each with a label.
  Handle<SceneObject> _pickedTile;
  Handle<SceneObject> _missingTile;
};

}  // namespace Tevo::Vaskor
