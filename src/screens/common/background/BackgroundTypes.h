#pragma once

namespace Tevo::Vaskor {

void RegisterBackgroundTypes();

}  // namespace Tevo::Vaskor
