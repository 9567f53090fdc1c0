#pragma once

namespace Tevo::Vaskor {

void RegisterWordHuntTypes();

}  // namespace Tevo::Vaskor
