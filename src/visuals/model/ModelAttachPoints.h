#pragma once

#include <vector>

#include "core/systems/NamedAsset.h"
#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Names a place on a model, such as the back or the right hand.
class ModelAttachPointType : public Common::KeyAsset {
 public:
  static constexpr std::string_view MenuName = "ModelAttachPointType";
};

struct ModelAttachPoint {
  static void Describe(TypeBuilder<ModelAttachPoint>& type);

  Handle<ModelAttachPointType> Type;
  Handle<SceneObject> Transform;
};

/// The places on a model where props and effects go.
class ModelAttachPoints : public Component {
 public:
  static void Describe(TypeBuilder<ModelAttachPoints>& type);

  /// The first of that type. Null, after a warning, when there is none; null without one for a missing type.
  SceneObject* GetAttachPoint(const Handle<ModelAttachPointType>& type) const;
  std::vector<Handle<SceneObject>> GetAttachPoints(const Handle<ModelAttachPointType>& type) const;

 private:
  std::vector<ModelAttachPoint> _attachPoints;
};

}  // namespace Tevo::Vaskor
