#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/maths/Color.h"

namespace Tevo::Common {

class IAsset;
using AssetEvent = DesignerEvent<IAsset*>;
using ColorEvent = DesignerEvent<Color>;

/// An asset that tells when it has been edited and checked.
class IAsset {
 public:
  virtual ~IAsset() = default;
  virtual AssetEvent& OnValidated() = 0;
};

}  // namespace Tevo::Common
