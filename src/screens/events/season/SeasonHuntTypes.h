#pragma once

namespace Tevo::Vaskor {

void RegisterSeasonHuntTypes();

}  // namespace Tevo::Vaskor
