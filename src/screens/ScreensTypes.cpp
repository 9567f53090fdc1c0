#include "screens/ScreensTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/RunTypes.h"
#include "screens/common/figures/MenuFigureTypes.h"
#include "screens/common/keys/AndroidBackHandler.h"

namespace Tevo {

void RegisterScreensTypes() {
  RegisterRunTypes();
  Vaskor::RegisterMenuFigureTypes();
  Register<Vaskor::AndroidBackHandler>();
}

}  // namespace Tevo
