#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

class HoverboardSystem;
class IHoverboardVariationConfig;

/// Loads the menu model of a board and shows it without a rider.
class MenuHoverboardContainer : public Component {
 public:
  static void Describe(TypeBuilder<MenuHoverboardContainer>& type);

  /// An empty upgrade stands for the plain board. A load that fails leaves the container empty.
  void ShowHoverboard(const std::string& boardId, const std::string& upgradeId);
  void HandleHoverboardSetFailed(const std::string& boardId) const;

 private:
  void HandleHoverboardLoaded(const Handle<IHoverboardVariationConfig>& variation);

  Handle<SceneObject> _modelRoot;
  Handle<HoverboardSystem> _hoverboardSystem;

  Handle<SceneObject> _model;
};

}  // namespace Tevo::Vaskor
