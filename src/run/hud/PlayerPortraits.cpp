/*
 * Picks the head that stands for a player: first by name among the crew, otherwise one drawn by a
 * hash of the name.
 */
#include "run/hud/PlayerPortraits.h"

#include <algorithm>

#include "account/players/MetaPlayer.h"
#include "controllers/Hub.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "platform/base/Fnv.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void PlayerPortraits::Describe(TypeBuilder<PlayerPortraits>& type) {
  type.Base<Asset>();
  type.Field("_crew", &PlayerPortraits::_crew, UI::Required());
}

Handle<Sprite> PlayerPortraits::PortraitOf(const MetaPlayer& player, std::string_view name) const {
  const auto portraitOf = [&](std::string_view runner) {
    const std::string wanted = std::string(runner) + "Portrait";
    const auto found = std::ranges::find_if(
        _crew, [&](const Handle<Sprite>& portrait) { return EqualsIgnoringCase(portrait->Name(), wanted); });
    return found != _crew.end() ? *found : Handle<Sprite>();
  };
  const std::string self = Hub::Characters().SelectedCharacter().Character.value_or("");
  if (const Handle<Sprite> own = portraitOf(player.IsMe ? self : name)) return own;
  // The same name draws the same index: a hash of 12 with five portraits gives 2. If that is the
  // local runner's head, the next one is taken, here 3, and the last wraps round to the first. The
  // crew must not be empty, since its size is the divisor.
  const std::size_t drawn = Fnv(name) % _crew.size();
  return _crew[drawn] != portraitOf(self) ? _crew[drawn] : _crew[(drawn + 1) % _crew.size()];
}

}  // namespace Tevo::Vaskor
