/*
 * Registers the advert controls and the enum that their shared base class uses for its request
 * type field.
 */
#include "screens/common/adverts/AdvertControlTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/common/adverts/DailyVideoAdWatchingControl.h"
#include "screens/common/adverts/DoubleCoinsAdWatchingControl.h"
#include "screens/common/adverts/FreeCoinsAdWatchingControl.h"
#include "screens/common/adverts/MiniOfferAdWatchingControl.h"
#include "screens/common/adverts/RewardMultiplierAdWatchingControl.h"

namespace Tevo::Vaskor {

void RegisterAdvertControlTypes() {
  using RequestType = RewardedAdRequest::RequestType;
  // The enum is registered by name and value. A new request type needs its own pair here to be
  // known by name.
  RegisterEnum<RequestType>({{"UntilCapped", RequestType::UntilCapped}, {"Single", RequestType::Single}});
  // The base control is listed ahead of the controls that derive from it.
  RegisterAll<RewardedAdWatchingControl, DailyVideoAdWatchingControl, DoubleCoinsAdWatchingControl>();
  RegisterAll<FreeCoinsAdWatchingControl, MiniOfferAdWatchingControl, RewardMultiplierAdWatchingControl>();
}

}  // namespace Tevo::Vaskor
