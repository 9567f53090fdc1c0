#include "run/hud/PlayerPortraits.h"

#include <algorithm>

#include "account/players/MetaPlayer.h"
#include "controllers/GameStateManager.h"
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
  std::string who(name);
  if (player.IsMe) who = GameStateManager::Instance().CharactersController().SelectedCharacter().Character.value_or("");
  const auto own = std::ranges::find_if(
      _crew, [&](const Handle<Sprite>& portrait) { return EqualsIgnoringCase(portrait->Name(), who + "Portrait"); });
  return own != _crew.end() ? *own : _crew[Fnv(who) % _crew.size()];
}

}  // namespace Tevo::Vaskor
