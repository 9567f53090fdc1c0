#pragma once

namespace Tevo {

void RegisterAssetsTypes();

}  // namespace Tevo
