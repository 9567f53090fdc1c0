/*
 * Binds the widget's two image fields to their names in the scene and puts a given flag sprite on
 * the country image; the base class supplies the rest of the button.
 */
#include "screens/menus/settings/TopRunCountryButtonWidget.h"

#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void TopRunCountryButtonWidget::Describe(TypeBuilder<TopRunCountryButtonWidget>& type) {
  type.Base<SettingsButtonWidget>();
  type.Field("_countryImage", &TopRunCountryButtonWidget::_countryImage, UI::Required());
  type.Field("_pendingImage", &TopRunCountryButtonWidget::_pendingImage, UI::Required());
}

void TopRunCountryButtonWidget::SetCountrySprite(Handle<Sprite> flag) { _countryImage->SetSprite(flag); }

}  // namespace Tevo::Vaskor
