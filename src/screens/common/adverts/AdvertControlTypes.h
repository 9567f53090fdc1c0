#pragma once

namespace Tevo::Vaskor {

void RegisterAdvertControlTypes();

}  // namespace Tevo::Vaskor
