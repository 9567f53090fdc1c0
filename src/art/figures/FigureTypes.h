#pragma once

namespace Tevo::Art {

void RegisterFigureTypes();

}  // namespace Tevo::Art
