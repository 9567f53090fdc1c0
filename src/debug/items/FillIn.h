#pragma once

#include "platform/text/Format.h"
#include "platform/ui/graphics/Label.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// For a label whose authored text is a format with one placeholder. The filled-in text takes the format's place, so a
/// second value for the same label changes nothing.
inline void FillIn(Label& label, const std::string& value) { label.SetText(Format(label.Text(), value)); }

}  // namespace Tevo::Vaskor
