#pragma once

namespace Tevo::Vaskor {

void RegisterWorldMapTypes();

}  // namespace Tevo::Vaskor
