#pragma once

namespace Tevo::Vaskor {

void RegisterEndRunTypes();

}  // namespace Tevo::Vaskor
