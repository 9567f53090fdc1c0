#pragma once

namespace Tevo {

void RegisterAccountTypes();

}  // namespace Tevo
