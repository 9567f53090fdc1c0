/*
 * Logs an error with itself as the context when it starts, and leaves its object as it is.
 */
#include "ui/checks/TemplateConnectionBreaker.h"

#include "log/Log.h"

namespace Tevo::Components::UI {

void TemplateConnectionBreaker::HandleStart() {
  Log::UI.LogErrorFormat(
      this,
      "Using the TemplateConnectionBreaker component in a non-intended context. You might have saved a template with "
      "this component attached.");
}

}  // namespace Tevo::Components::UI
