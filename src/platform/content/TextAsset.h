#pragma once

#include "platform/objects/Asset.h"

namespace Platform {

/// A file of the content that is no authored asset, as it stands.
class TextAsset : public Asset {
 public:
  static void Describe(TypeBuilder<TextAsset>& type);

  std::string Text;
};

}  // namespace Platform
