#pragma once

#include <vector>

#include "platform/objects/SceneObject.h"
#include "platform/ui/fwd.h"
#include "ui/fwd.h"

// What the checks take for a button: whatever acts on a press or a click.
namespace Tevo::Components::UI {

bool IsButton(const SceneObject& object);

/// The graphics on and below a button that take hits for it, without those of other buttons inside it.
std::vector<const Graphic*> HitGraphicsOf(const SceneObject& button, Inactive inactive);

}  // namespace Tevo::Components::UI
