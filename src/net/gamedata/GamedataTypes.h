#pragma once

namespace Tevo {

void RegisterGamedataTypes();

}  // namespace Tevo
