/*
 * Builds the parameters of the "game_started" event from the player's current selections. The
 * city, character and board come from the game's controllers, while the board's powers and the
 * score multiplier come from the two fields bound in Describe. The values are read when
 * GetEventParameters is called, so they are those of that moment.
 */
#include "run/flow/GameStartedEvent.h"

#include "analytics/AnalyticsHelper.h"
#include "analytics/AnalyticsParameter.h"
#include "controllers/GameStateManager.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "meta/owned/MapCity.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardSystem.h"
#include "run/boards/IHoverboardVariationConfig.h"
#include "run/score/ScoreMultiplier.h"

namespace Tevo::Vaskor::Analytics {

void GameStartedEvent::Describe(TypeBuilder<GameStartedEvent>& type) {
  type.Base<AnalyticsEvent>();
  type.Field("_hoverboardSystem", &GameStartedEvent::_hoverboardSystem);
  type.Field("_scoreMultiplier", &GameStartedEvent::_scoreMultiplier);
}

Parameters GameStartedEvent::GetEventParameters() {
  GameStateManager& hub = GameStateManager::Instance();
  const std::shared_ptr<MapCity> city = hub.CityController().CurrentSelectedCity();
  const CharacterOutfitIdentifier& character = hub.CharactersController().SelectedCharacter();
  std::vector<std::string> powers;
  if (const IHoverboardVariationConfig* board = _hoverboardSystem->GetSelectedVariation())
    for (const HoverboardPowerType power : board->PowerTypes()) powers.push_back(TextOf(power));
  // Without a city, character or outfit an empty string is sent, but an empty power list, also the
  // result of a null variation, gives a default ParameterValue. Several powers are joined by
  // commas. "Outfit" is cut from the outfit's ID, so "redOutfit" would become "red".
  return {{Key::GameNumber, _helper->CurrentGameNumber()},
          {Key::SelectedCity, city ? city->ID() : ""},
          {Key::Character, character.Character.value_or("")},
          {Key::CharacterOutfit, Replace(character.Outfit.value_or(""), "Outfit", "")},
          {Key::Board, hub.BoardsController().SelectedBoard()},
          {Key::BoardAbility, powers.empty() ? ParameterValue() : Join(",", powers)},
          {Key::ScoreMultiplier, _scoreMultiplier->ScoreMultiplierValue()}};
}

}  // namespace Tevo::Vaskor::Analytics
