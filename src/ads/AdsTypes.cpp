#include "ads/AdsTypes.h"

#include "controllers/ControllersTypes.h"

namespace Tevo {

void RegisterAdsTypes() { RegisterControllersTypes(); }

}  // namespace Tevo
