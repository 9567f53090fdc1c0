#include "screens/ScreensTypes.h"

#include "run/RunTypes.h"
#include "screens/common/figures/MenuFigureTypes.h"

namespace Tevo {

void RegisterScreensTypes() {
  RegisterRunTypes();
  Vaskor::RegisterMenuFigureTypes();
}

}  // namespace Tevo
