/*
 * Fills in the name, description, icon and price of a product. SetData stores the product and
 * calls Refresh, which runs the three virtual Set methods in turn, so a subclass can change one
 * part and leave the rest as it is.
 */
#include "offers/products/ProductWidget.h"

#include "meta/data/ProductData.h"
#include "offers/products/PriceDisplay.h"
#include "offers/visuals/IconCollection.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void ShowTextOrHide(Label* label, const std::string& key) {
  if (!label) return;
  label->Owner()->SetActive(!key.empty());
  if (!key.empty()) label->SetText(Localization::Instance().GetString(key));
}

void ShowTextOrKeep(Label* label, const std::string& key) {
  // With an empty key the label keeps both its text and its visibility; any other key also
  // switches a hidden label on.
  if (!key.empty()) ShowTextOrHide(label, key);
}

void ProductWidget::Describe(TypeBuilder<ProductWidget>& type) {
  type.Base<Component>();
  type.Field("_productName", &ProductWidget::_productName);
  type.Field("_productDescription", &ProductWidget::_productDescription);
  type.Field("_productIcon", &ProductWidget::_productIcon);
  // Required because SetPrice uses it unchecked, unlike the other fields.
  type.Field("_priceDisplay", &ProductWidget::_priceDisplay, UI::Required());
  type.Field("_shopIconCollection", &ProductWidget::_shopIconCollection);
  type.Operation("OnPurchaseButtonPressed", &ProductWidget::OnPurchaseButtonPressed);
}

void ProductWidget::SetData(Product product) {
  _productData = std::move(product);
  Refresh();
}

void ProductWidget::Refresh() {
  // Without a product the widget keeps what it showed before, also after SetData with null.
  if (!_productData) return;
  SetNameAndDescription(_productData);
  SetProductItemVisuals(_productData);
  SetPrice(_productData);
}

void ProductWidget::SetProductItemVisuals(const Product& product) {
  if (_shopIconCollection && _productIcon) _productIcon->SetSprite(_shopIconCollection->GetIcon(product->Icon));
}

void ProductWidget::SetNameAndDescription(const Product& product) {
  if (!product) return;
  ShowTextOrHide(_productName, product->Name);
  ShowTextOrHide(_productDescription, product->Description);
}

void ProductWidget::SetPrice(const Product& product) { _priceDisplay->SetPrice(product->Cost, "{0}"); }

}  // namespace Tevo::Vaskor
