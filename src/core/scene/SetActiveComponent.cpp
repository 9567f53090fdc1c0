/*
 * Applies one authored flag at wake, first to the object and then to this component, and does
 * nothing in later frames.
 */
#include "core/scene/SetActiveComponent.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities::Components {

void SetActiveComponent::Describe(TypeBuilder<SetActiveComponent>& type) {
  type.Base<Component>();
  type.Field("_isActiveOnAwake", &SetActiveComponent::_isActiveOnAwake);
}

void SetActiveComponent::HandleWake() {
  Owner()->SetActive(_isActiveOnAwake);
  SetEnabled(_isActiveOnAwake);
}

}  // namespace Tevo::Components::Utilities::Components
