#pragma once

namespace Tevo::Vaskor {

void RegisterHomeTypes();

}  // namespace Tevo::Vaskor
