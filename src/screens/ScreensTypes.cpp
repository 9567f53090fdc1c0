#include "screens/ScreensTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/RunTypes.h"
#include "screens/common/figures/MenuFigureTypes.h"
#include "screens/common/keys/AndroidBackHandler.h"
#include "screens/menus/endrun/EndRunTypes.h"

namespace Tevo {

void RegisterScreensTypes() {
  RegisterRunTypes();
  Vaskor::RegisterMenuFigureTypes();
  Vaskor::RegisterEndRunTypes();
  Register<Vaskor::AndroidBackHandler>();
}

}  // namespace Tevo
