/*
 * Looks up places on a model by their type, in a list of pairs of type and transform. Both lookups
 * scan the list in its order and treat a missing type as a silent miss, but an unmatched one as
 * worth a warning.
 */
#include "visuals/model/ModelAttachPoints.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void ModelAttachPoint::Describe(TypeBuilder<ModelAttachPoint>& type) {
  type.Field("Type", &ModelAttachPoint::Type);
  type.Field("Transform", &ModelAttachPoint::Transform);
}

void ModelAttachPoints::Describe(TypeBuilder<ModelAttachPoints>& type) {
  type.Base<Component>();
  type.Field("_attachPoints", &ModelAttachPoints::_attachPoints);
}

SceneObject* ModelAttachPoints::GetAttachPoint(const Handle<ModelAttachPointType>& type) const {
  if (!type) return nullptr;
  // The first match ends the search even if its transform is null, and then null comes back
  // without a warning.
  for (const ModelAttachPoint& point : _attachPoints)
    if (point.Type == type) return point.Transform;
  Console::WriteWarning("Failed to find attachpoint for type \"{0}\"", type->ToString());
  return nullptr;
}

// Keeps the order of the list. The result is empty for a missing type, and after a warning when
// nothing matches.
std::vector<Handle<SceneObject>> ModelAttachPoints::GetAttachPoints(const Handle<ModelAttachPointType>& type) const {
  std::vector<Handle<SceneObject>> found;
  if (!type) return found;
  for (const ModelAttachPoint& point : _attachPoints)
    if (point.Type == type) found.push_back(point.Transform);
  if (found.empty()) Console::WriteWarning("Failed to find attachpoints for type '{0}'", type->ToString());
  return found;
}

}  // namespace Tevo::Vaskor
