#pragma once

#include "platform/fwd.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Something wider than one lane, whose position is that of its leftmost cell.
class ICellMirrorable {
 public:
  virtual ~ICellMirrorable() = default;
  virtual int MirrorCellWidth() const = 0;
};

/// Something that has more to swap than its position when left and right change places.
class IMirrorableCallback {
 public:
  virtual ~IMirrorableCallback() = default;
  virtual void MirrorCallback() = 0;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
