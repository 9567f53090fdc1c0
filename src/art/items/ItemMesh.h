#pragma once

#include "art/assets/ModelKind.h"
#include "art/assets/WorkerMesh.h"

namespace Tevo::Art {

/// An item that models itself when first used.
class ItemMesh : public WorkerMesh {
 public:
  static void Describe(TypeBuilder<ItemMesh>& type);

 protected:
  std::function<Geometry()> Recipe() const override;

 private:
  ModelKind _item;
};

}  // namespace Tevo::Art
