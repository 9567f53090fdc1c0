/*
 * When its object is enabled, asks the asset system for the running season's token and goes on in
 * PlaceToken once the answer comes. PlaceToken then replaces the model and tells the listeners.
 * Without a profile or a running season hunt nothing is requested.
 */
#include "offers/tokens/SeasonHuntTokenLoader.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "offers/tokens/SeasonTokenAssetSystem.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void SeasonHuntTokenLoader::Describe(TypeBuilder<SeasonHuntTokenLoader>& type) {
  type.Base<Component>();
  type.Field("_seasonTokenAssetSystem", &SeasonHuntTokenLoader::_seasonTokenAssetSystem, UI::Required());
  type.Field("_desiredScale", &SeasonHuntTokenLoader::_desiredScale);
  type.Field("_useMenuToken", &SeasonHuntTokenLoader::_useMenuToken);
}

void SeasonHuntTokenLoader::HandleEnable() {
  if (!IGameState::CurrentProfile()) return;
  const auto season = Hub::Hunts().ActiveSeasonHunt();
  if (!season) return;
  // Goes before the request, so the model of an earlier enabling does not stay in view while the
  // new token loads.
  Destroy(_token);
  _seasonTokenAssetSystem->RequestSeasonTokenOrDefault(season->SeasonTokenId,
                                                       {this, &SeasonHuntTokenLoader::PlaceToken});
}

void SeasonHuntTokenLoader::PlaceToken(const Handle<SeasonTokenConfiguration>& token) {
  Destroy(_token);  // Enabled twice during one load, it is answered twice.
  Owner()->SetLocalScale(_desiredScale);
  _token = Instantiate(_useMenuToken ? token->MenuToken : token->GameToken, Owner());
  OnTokenLoaded();
}

}  // namespace Tevo::Vaskor
