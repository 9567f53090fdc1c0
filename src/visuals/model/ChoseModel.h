#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Puts one of some models, chosen at random, under a parent when it starts.
class ChoseModel : public Component {
 public:
  static void Describe(TypeBuilder<ChoseModel>& type);

 private:
  void HandleStart() override;

  std::vector<Handle<SceneObject>> _models;
  Handle<SceneObject> _parent;
};

}  // namespace Tevo::Vaskor
