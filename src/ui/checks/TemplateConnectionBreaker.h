#pragma once

#include "platform/objects/Component.h"

namespace Tevo::Components::UI {

/// Marks an object for the authoring tools. In the running game it only reports that it should not be there.
class TemplateConnectionBreaker : public Component {
  void HandleStart() override;
};

}  // namespace Tevo::Components::UI
