/*
 * Declares the banners for texts, warnings and currency, each filled by one `Initialize` call
 * before it can say anything of its own.
 */
#pragma once

#include <string>

#include "meta/wallet/Currency.h"
#include "offers/fwd.h"
#include "screens/common/banners/Dropdown.h"
#include "ui/panels/UserWarning.h"

namespace Tevo::Vaskor {

/// Shows any text.
class GenericDropdown : public Dropdown {
 public:
  static void Describe(TypeBuilder<GenericDropdown>& type);

  void Initialize(const std::string& text);

 private:
  Handle<Label> _text;
};

// Takes both lines from one `UserWarning`, whose strings are shown without any lookup.
class UserWarningDropdown : public Dropdown {
 public:
  static void Describe(TypeBuilder<UserWarningDropdown>& type);

  void Initialize(const UserWarning& warning);

 private:
  Handle<Label> _headerText, _descriptionText;
};

/// What the wallet has just received.
class CurrencyDropdown : public Dropdown {
 public:
  static void Describe(TypeBuilder<CurrencyDropdown>& type);

  // `amount` is the change to announce, apart from whatever the currency object itself holds.
  void Initialize(const Currency& currency, int amount);

 private:
  Handle<Image> _icon;
  Handle<Label> _headerText, _descriptionText;
  Handle<UIItemVisualsSystem> _uiItemVisualsSystem;
};

}  // namespace Tevo::Vaskor
