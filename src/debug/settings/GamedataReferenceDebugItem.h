#pragma once

#include "net/gamedata/ClientManifestOverrideHandler.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Says which game data the game runs on, and whether that has been overridden.
class GamedataReferenceDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<GamedataReferenceDebugItem>& type);

  void Setup(const ClientManifestOverrideHandler& handler);

 private:
  // The texts of these two are formats.
  Handle<Label> _labelCurrentGameDataBranch, _labelCurrentGameDataVersion;
  Handle<Label> _labelUserDataWarning, _labelAdditionalInfo;
  Handle<SceneObject> _signLeft, _signRight;
  Handle<SceneObject> _overrideButtonEnabled, _overrideButtonDisabled;
};

}  // namespace Tevo::Vaskor
