/*
 * Instantiates a random entry of a list under a parent object once, at start.
 */
#include "visuals/model/ChoseModel.h"

#include "platform/maths/Random.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void ChoseModel::Describe(TypeBuilder<ChoseModel>& type) {
  type.Base<Component>();
  type.Field("_models", &ChoseModel::_models);
  type.Field("_parent", &ChoseModel::_parent);
}

void ChoseModel::HandleStart() {
  if (_models.empty()) return;
  // Needs an exclusive upper bound: three models give Range(0, 3), and the valid indexes are 0 to
  // 2.
  const Handle<SceneObject>& model = _models[Random::Range(0, static_cast<int>(_models.size()))];
  // The whole copy takes the parent's layer in place of the template's.
  Instantiate(model, _parent)->SetLayerOfTree(_parent->Layer());
}

}  // namespace Tevo::Vaskor
