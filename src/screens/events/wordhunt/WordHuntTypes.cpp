#include "screens/events/wordhunt/WordHuntTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/events/wordhunt/WordHuntStateWidget.h"

namespace Tevo::Vaskor {

void RegisterWordHuntTypes() { RegisterAll<WordHuntStateWidget>(); }

}  // namespace Tevo::Vaskor
