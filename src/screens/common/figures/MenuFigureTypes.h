#pragma once

namespace Tevo::Vaskor {

void RegisterMenuFigureTypes();

}  // namespace Tevo::Vaskor
