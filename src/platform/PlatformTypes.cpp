#include "platform/PlatformTypes.h"

#include "platform/maths/MathsTypes.h"
#include "platform/objects/ObjectTypes.h"

namespace Platform {

void RegisterPlatformTypes() {
  // From low to high, one module a line.
  RegisterObjectTypes();
  RegisterMathsTypes();
}

}  // namespace Platform
