#pragma once

#include "platform/animation/fwd.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "platform/ui/fwd.h"

namespace Tevo::Showcase {

/// The showcase's street: its light, the figure on the dais and the coin that circles it.
class Stage : public Component {
 public:
  static void Describe(TypeBuilder<Stage>& type);

  struct Character {
    static void Describe(TypeBuilder<Character>& type);

    std::string Name;
    Handle<Platform::Mesh> Mesh;
  };

  /// Shows the character that is so many places further in the cast, and lets it wave.
  void TurnCast(int places);

 protected:
  void HandleEnable() override;
  void HandleFrame() override;

 private:
  Handle<Material> _sky;
  std::vector<Character> _cast;
  Handle<SkinnedMeshRenderer> _figure;
  Handle<Label> _nameLabel;
  Handle<SceneObject> _orbit;
  float _degreesPerSecond = 0;

  int _shown = 0;
  float _seconds = 0;
};

}  // namespace Tevo::Showcase
