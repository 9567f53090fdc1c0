#pragma once

namespace Tevo::Vaskor {

void RegisterBadgeTypes();

}  // namespace Tevo::Vaskor
