#pragma once

namespace Tevo::Vaskor {

void RegisterLootboxTypes();

}  // namespace Tevo::Vaskor
