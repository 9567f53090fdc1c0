#include "run/powers/PowerTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/powers/ActivePowerups.h"

namespace Tevo {

void RegisterPowerTypes() {
  using namespace Vaskor;
  RegisterAll<ActivePowerups>();
}

}  // namespace Tevo
