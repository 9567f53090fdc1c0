#pragma once

namespace Tevo::Vaskor {

/// After the shop's, from which its widgets derive.
void RegisterPromotionTypes();

}  // namespace Tevo::Vaskor
