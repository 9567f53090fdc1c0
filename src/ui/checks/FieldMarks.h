#pragma once

#include "platform/types/TypeInfo.h"
#include "ui/fwd.h"

// Attributes of fields that the packer checks: `type.Field("_title", &PausePanel::_title, UI::Required());`
namespace Tevo::Components::UI {

/// A handle that content must set. A template that others build on may leave it to them.
struct Required : Attribute {};

/// A text that is empty, or the key of a translation.
struct TextKey : Attribute {};

}  // namespace Tevo::Components::UI
