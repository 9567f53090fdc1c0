#pragma once

namespace Tevo {

void RegisterOffersTypes();

}  // namespace Tevo
