#include "app/items/ItemTypes.h"

#include "app/items/RunSystemsBootstrapItemAsync.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

void RegisterItemTypes() {
  using namespace Vaskor;
  Register<RunSystemsBootstrapItemAsync>();
}

}  // namespace Tevo
