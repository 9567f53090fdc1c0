/*
 * Makes the types that the services read and write as JSON known to the type registry, with the
 * JSON types first.
 */
#include "services/ServicesTypes.h"

#include "json/JsonTypes.h"
#include "platform/types/TypeBuilder.h"
#include "services/ServiceSettings.h"
#include "services/notifications/StoredNotifications.h"
#include "services/signin/LocalAccounts.h"

namespace Tevo {

void RegisterServicesTypes() {
  using namespace Vaskor::StandIns;
  RegisterJsonTypes();
  // These words stand for the outcomes wherever a text names them.
  RegisterEnum<AdvertOutcome>(
      {{"Watched", AdvertOutcome::Watched}, {"Skipped", AdvertOutcome::Skipped}, {"Failed", AdvertOutcome::Failed}});
  StoredNotifications::RegisterTypes();
  RegisterAll<Vaskor::ServiceSettings, AccountsFile>();
}

}  // namespace Tevo
