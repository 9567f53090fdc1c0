#pragma once

#include <string>

#include "platform/events/Action.h"
#include "ui/fwd.h"
#include "ui/lists/UIRecycleScrollingElement.h"

namespace Tevo::Vaskor {

/// One choice in a list of languages or countries.
class SettingsButtonWidget : public UI::UIRecycleScrollingElement {
 public:
  static void Describe(TypeBuilder<SettingsButtonWidget>& type);

  /// Called with `Data`.
  Action<std::string> OnClicked;
  /// A culture's name or a country's code.
  std::string Data;

  void InitializeButton(const std::string& text, const std::string& data);
  /// With a picture in place of the text.
  void InitializeButton(Handle<Sprite> sprite, const std::string& data);
  void SetSelected(bool isSelected) { _checkBox->SetActive(isSelected); }
  void HandleOnClicked() { OnClicked(Data); }

 private:
  Handle<Label> _buttonText;
  Handle<Image> _nameLangSprite;
  Handle<SceneObject> _checkBox;
};

}  // namespace Tevo::Vaskor
