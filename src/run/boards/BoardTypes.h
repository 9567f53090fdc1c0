#pragma once

namespace Tevo {

void RegisterBoardTypes();

}  // namespace Tevo
