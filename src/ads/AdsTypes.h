#pragma once

namespace Tevo {

void RegisterAdsTypes();

}  // namespace Tevo
