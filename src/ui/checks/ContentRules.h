#pragma once

#include <set>
#include <string>

#include "platform/content/packing/ContentCheck.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// What makes the packer refuse a screen: a `Required` handle that is not set, a `TextKey` that is none of `textKeys`,
/// a button that takes no hits, a label without a font, and two parts of one name side by side.
ContentCheck ContentRules(std::set<std::string> textKeys);

}  // namespace Tevo::Components::UI
