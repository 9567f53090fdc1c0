/*
 * Registers in one call the types that the offers code needs. Parts with a register function of
 * their own are called through it, and the remaining classes are listed here by name. A new
 * product widget therefore belongs in RegisterProductTypes and not in this list.
 */
#include "offers/OffersTypes.h"

#include "offers/CurrencyConfig.h"
#include "offers/products/ProductTypes.h"
#include "offers/rewards/RewardViewSystem.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "offers/tokens/SeasonHuntTokenLoader.h"
#include "offers/tokens/SeasonTokenAssetSystem.h"
#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/types/TypeBuilder.h"
#include "reporting/ReportingTypes.h"

namespace Tevo {

void RegisterOffersTypes() {
  using namespace Vaskor;
  RegisterReportingTypes();
  RegisterAll<CurrencyConfig>();
  RegisterItemVisualsTypes();
  RegisterRewardViewTypes();
  RegisterAll<NotEnoughCoinsOrKeysSystem, NotEnoughOtherCurrecySystem>();
  RegisterProductTypes();
  RegisterAll<SeasonTokenConfiguration, SeasonTokenAssetSystem, SeasonHuntTokenLoader>();
}

}  // namespace Tevo
