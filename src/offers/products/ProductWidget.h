#pragma once

#include <memory>
#include <string>

#include "offers/fwd.h"
#include "platform/events/Action.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// A product of the catalogue with its name, icon and price. Whoever shows it does the buying.
class ProductWidget : public Component {
 public:
  using Product = std::shared_ptr<Meta::Data::ProductData>;

  static void Describe(TypeBuilder<ProductWidget>& type);

  const Product& ProductData() const { return _productData; }

  virtual void SetData(Product product);
  virtual void Refresh();
  virtual void AssignPurchaseCallback(Action<Product> callback) { _onTryPurchaseCallback = std::move(callback); }
  virtual void SetProductItemVisuals(const Product& product);
  virtual void SetNameAndDescription(const Product& product);
  virtual void SetPrice(const Product& product);
  virtual void OnPurchaseButtonPressed() { _onTryPurchaseCallback(Product(_productData)); }

 private:
  Handle<PriceDisplay> _priceDisplay;
  // These may be missing.
  Handle<Label> _productName;
  Handle<Label> _productDescription;
  Handle<Image> _productIcon;
  Handle<IconCollection> _shopIconCollection;

  Action<Product> _onTryPurchaseCallback;
  Product _productData;
};

// These show the key's text in the label. The label may be missing.
/// An empty key hides the label.
void ShowTextOrHide(Label* label, const std::string& key);
/// An empty key changes nothing.
void ShowTextOrKeep(Label* label, const std::string& key);

}  // namespace Tevo::Vaskor
