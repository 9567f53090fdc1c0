#pragma once

namespace Tevo::Vaskor {

void RegisterRunFigureTypes();

}  // namespace Tevo::Vaskor
