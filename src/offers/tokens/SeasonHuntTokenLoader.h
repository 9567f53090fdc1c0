#pragma once

#include "platform/events/Action.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

class SeasonTokenAssetSystem;
class SeasonTokenConfiguration;

/// Puts the model of the running season's token below itself whenever it is enabled.
class SeasonHuntTokenLoader : public Component {
 public:
  static void Describe(TypeBuilder<SeasonHuntTokenLoader>& type);

  /// Called once the model is in its place.
  Action<> OnTokenLoaded;

 private:
  void HandleEnable() override;
  void PlaceToken(const Handle<SeasonTokenConfiguration>& token);

  Handle<SeasonTokenAssetSystem> _seasonTokenAssetSystem;
  Vector3 _desiredScale{1, 1, 1};
  bool _useMenuToken = false;

  Handle<SceneObject> _token;
};

}  // namespace Tevo::Vaskor
