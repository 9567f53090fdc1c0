#pragma once

#include <string>

#include "platform/objects/Handle.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class MenuCharacter;

/// Where a character of the weekend's hunt stands in the row. The outer two are out of sight.
enum class HuntCharacterPosition { Past = -2, Previous, Active, Next, Future };

/// One character of that row. The animator on his picture moves him, and only the active one breathes.
class HuntCharacterInfo {
 public:
  HuntCharacterInfo(std::string characterId, Handle<Vaskor::MenuCharacter> menuCharacter,
                    Handle<UI::RenderImage> renderImage)
      : CharacterId(std::move(characterId)), MenuCharacter(menuCharacter), RenderImage(renderImage) {}

  HuntCharacterPosition Position() const { return _position; }
  /// He slides there.
  void SetPosition(HuntCharacterPosition position);
  /// Once his outfit has loaded: he appears at his position.
  void Initialize();

  const std::string CharacterId;
  const Handle<Vaskor::MenuCharacter> MenuCharacter;
  const Handle<UI::RenderImage> RenderImage;

 private:
  void ApplyAnimationState() const;

  HuntCharacterPosition _position = HuntCharacterPosition::Past;
};

}  // namespace Tevo::Vaskor
