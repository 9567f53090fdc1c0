#pragma once

namespace Tevo::Vaskor {

/// The shop with its tabs and widgets, the mini store, and the two offers for what is missing.
void RegisterShopTypes();

}  // namespace Tevo::Vaskor
