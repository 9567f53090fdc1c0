#pragma once

#include "platform/maths/Color.h"
#include "platform/objects/Asset.h"

namespace Platform {

/// Gives a colour a name. Wherever content writes a colour, it may write "@Name" or, with an opacity, "@Name 40%".
/// The value is copied when that content is built.
class NamedColor : public Asset {
 public:
  static void Describe(TypeBuilder<NamedColor>& type);

  Color Value;
};

}  // namespace Platform
