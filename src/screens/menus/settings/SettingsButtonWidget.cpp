/*
 * Shows one choice of a list as either a text or a picture, and passes its data to OnClicked when
 * it is clicked. Each InitializeButton sets the data, the text and the image's visibility, so
 * nothing of an earlier entry shows through when the widget is filled again. Neither touches the
 * check box, which SetSelected must set separately.
 */
#include "screens/menus/settings/SettingsButtonWidget.h"

#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void SettingsButtonWidget::Describe(TypeBuilder<SettingsButtonWidget>& type) {
  type.Base<UIRecycleScrollingElement>();
  type.Field("_buttonText", &SettingsButtonWidget::_buttonText, UI::Required());
  type.Field("_nameLangSprite", &SettingsButtonWidget::_nameLangSprite, UI::Required());
  type.Field("_checkBox", &SettingsButtonWidget::_checkBox, UI::Required());
  type.Operation("HandleOnClicked", &SettingsButtonWidget::HandleOnClicked);
}

void SettingsButtonWidget::InitializeButton(const std::string& text, const std::string& data) {
  Data = data;
  _buttonText->SetText(text);
  _nameLangSprite->SetEnabled(false);
}

void SettingsButtonWidget::InitializeButton(Handle<Sprite> sprite, const std::string& data) {
  Data = data;
  _buttonText->SetText("");
  _nameLangSprite->SetSprite(sprite);
  // A null sprite hides the image. As the text is already empty, the button then shows neither.
  _nameLangSprite->SetEnabled(static_cast<bool>(sprite));
}

}  // namespace Tevo::Vaskor
