#pragma once

namespace Tevo::Vaskor {

void RegisterRewardScreenTypes();

}  // namespace Tevo::Vaskor
