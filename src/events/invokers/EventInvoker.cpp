#include "events/invokers/EventInvoker.h"

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Events {

void EventInvoker::Describe(TypeBuilder<EventInvoker>& type) { type.Base<Component>(); }

void EventInvoker::Initialize() {
  if (IsInitialized) return;
  IsInitialized = true;
  SubclassInitialize();
}

void EventInvoker::ThrowMissing(const std::type_info& component) const {
  throw MissingObjectError(Format("{0} lacks its {1}.", ToString(), Types::ShortNameOf(component)));
}

}  // namespace Tevo::Components::Events
