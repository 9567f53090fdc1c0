#include "account/AccountTypes.h"

#include "net/NetTypes.h"

namespace Tevo {

void RegisterAccountTypes() { RegisterNetTypes(); }

}  // namespace Tevo
