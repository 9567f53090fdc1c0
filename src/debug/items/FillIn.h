#pragma once

#include "platform/text/Format.h"
#include "platform/ui/graphics/Label.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// For a label whose authored text is a format with one placeholder.
inline void FillIn(Label& label, const std::string& value) { label.SetText(Format(label.Text(), value)); }

}  // namespace Tevo::Vaskor
