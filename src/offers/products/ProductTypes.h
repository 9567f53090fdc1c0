#pragma once

namespace Tevo::Vaskor {

/// The widgets of products, and the purchase flow.
void RegisterProductTypes();

}  // namespace Tevo::Vaskor
