#pragma once

namespace Tevo::Vaskor {

void RegisterPopupTypes();

}  // namespace Tevo::Vaskor
