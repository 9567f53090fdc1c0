/*
 * Ties the fields of an advert script to the names they have in a settings text; a field left out
 * here cannot be set from there.
 */
#include "services/adverts/AdvertScript.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor::StandIns {

void AdvertScript::Describe(TypeBuilder<AdvertScript>& type) {
  type.Field("HasAdverts", &AdvertScript::HasAdverts);
  type.Field("CappedPlacements", &AdvertScript::CappedPlacements);
  type.Field("Outcomes", &AdvertScript::Outcomes);
  type.Field("LoadSeconds", &AdvertScript::LoadSeconds);
  type.Field("ShowSeconds", &AdvertScript::ShowSeconds);
  type.Field("RaisesOnWorker", &AdvertScript::RaisesOnWorker);
}

}  // namespace Tevo::Vaskor::StandIns
