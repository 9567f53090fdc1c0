#pragma once

namespace Tevo::Vaskor {

void RegisterBannerTypes();

}  // namespace Tevo::Vaskor
