#include "offers/OffersTypes.h"

#include "offers/CurrencyConfig.h"
#include "offers/tokens/SeasonHuntTokenLoader.h"
#include "offers/tokens/SeasonTokenAssetSystem.h"
#include "platform/types/TypeBuilder.h"
#include "reporting/ReportingTypes.h"

namespace Tevo {

void RegisterOffersTypes() {
  using namespace Vaskor;
  RegisterReportingTypes();
  RegisterAll<CurrencyConfig>();
  RegisterAll<SeasonTokenConfiguration, SeasonTokenAssetSystem, SeasonHuntTokenLoader>();
}

}  // namespace Tevo
