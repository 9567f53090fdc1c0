/*
 * Registers the types of the account, analytics and UI folders in one call.
 */
#include "controllers/ControllersTypes.h"

#include "account/AccountTypes.h"
#include "analytics/AnalyticsTypes.h"
#include "ui/UITypes.h"

namespace Tevo {

void RegisterControllersTypes() {
  RegisterAccountTypes();
  RegisterAnalyticsTypes();
  RegisterUITypes();
}

}  // namespace Tevo
