#pragma once

namespace Tevo::Common {

/// Something that checks itself when told that its values have changed.
class IChangeable {
 public:
  virtual ~IChangeable() = default;
  virtual void OnChanged() = 0;
};

}  // namespace Tevo::Common
