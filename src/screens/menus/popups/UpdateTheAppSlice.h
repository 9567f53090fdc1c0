#pragma once

#include "screens/fwd.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class PopupCharacter;

struct UpdateAppViewInfo : UI::StateInfo {
  bool ShowCloseButton = false;
};

/// Sends the player to the store for a newer version. With an `UpdateAppViewInfo` it may refuse to be closed.
class UpdateTheAppSlice : public UI::Slice {
 public:
  static constexpr const char* DexlinId = "Dexlin";
  static void Describe(TypeBuilder<UpdateTheAppSlice>& type);

  void PrepareShow() override;

  void ButtonAction();
  /// The home screen does not show the prompt again for some hours after this.
  void RecordViewSeen();
  /// Only while the close button shows.
  void Close();

 private:
  /// Hidden when the settings name no page in the store.
  Handle<SceneObject> _storeButton;
  Handle<Common::EventChannelString> _genericDropdownShow;
  Handle<PopupCharacter> _character;
  Handle<SceneObject> _closeButton;
  Handle<Common::EventChannel> _backButtonEvent;
};

}  // namespace Tevo::Vaskor
