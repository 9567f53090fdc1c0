/*
 * Holds promotions as plain records: a collection of promotions, their time slots and texts, and
 * the displays that present them as a home button, shop widget or popup. The records carry
 * defaults that stand wherever the data is silent, and the Describe methods tie them to that data.
 * Displays, promotions and time slots are handed out as shared pointers, so a caller shares the
 * stored record and sees changes made to it.
 */
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "meta/data/ProductData.h"

namespace Tevo::Vaskor::Meta::Data {

// These enumerators are stored by name, as are those of the three enums below, so renaming one
// changes the data format while reordering does not.
enum class DisplayInfoType { HomeButton, ShopWidget, Popup };
enum class CallToActionType { OpenPopup, GoToSlice, PurchaseDirectly };
enum class ButtonSpriteType { Green, Blue, ClearBlue, ClearerBlue };
enum class PromotionShopWidgetType { None, CoinBanner, CoinWidget, KeyBanner, KeyWidget };

/// One way of showing a promotion.
struct PromotionDisplayData {
  static void Describe(TypeBuilder<PromotionDisplayData>& type);

  // The member has the same name as its type and hides it inside the struct, which is why the type
  // is written with Data:: in front.
  Data::DisplayInfoType DisplayInfoType = Data::DisplayInfoType::HomeButton;
  Data::CallToActionType CallToActionType = Data::CallToActionType::OpenPopup;
  std::string MediaSource;
  /// The view that GoToSlice opens.
  std::string UIDestination;
  Data::PromotionShopWidgetType PromotionShopWidgetType = Data::PromotionShopWidgetType::None;
  std::string ShopWidgetImage;
  std::string PopupType;
  Data::ButtonSpriteType ButtonSpriteType = Data::ButtonSpriteType::Green;
  std::string HomeButtonIcon;
  bool ShowTimerOnMenuButton = false;
  std::string HeadlineTextKey;
  std::string BodyTextKey;
  std::string AdditionalTextKey;
  std::string ButtonTextKey;
  ProductList Products;
  std::string HeadlineTextColor;
  std::string BodyTextColor;
  std::string TimerBackgroundColor;
  std::string TimerForegroundColor;
  std::vector<std::string> AdditionalColors;
};

struct PromotionData {
  /// Its own id, or that of its group.
  bool MatchesId(std::string_view id) const {
    // The check for an empty group keeps an empty id from matching promotions that have no group.
    // With ID "a" and no group, "" gives false; with group "g", both "a" and "g" give true.
    return ID == id || (!PromotionGroupID.empty() && PromotionGroupID == id);
  }
  std::shared_ptr<PromotionDisplayData> GetDisplayOfType(DisplayInfoType type) const;
  std::shared_ptr<PromotionDisplayData> GetDisplayOfType(DisplayInfoType type,
                                                         PromotionShopWidgetType widgetType) const;
  static void Describe(TypeBuilder<PromotionData>& type);

  std::string ID;
  std::string PromotionGroupID;
  std::shared_ptr<TimeSlotData> TimeSlot;
  std::string PromotionStartedNotificationKey;
  std::string LastCallNotificationKey;
  std::vector<std::shared_ptr<PromotionDisplayData>> PromotionDisplays;
};

struct PromotionDataCollection {
  std::shared_ptr<PromotionData> GetPromotionData(std::string_view id) const;
  static void Describe(TypeBuilder<PromotionDataCollection>& type);

  std::vector<std::shared_ptr<PromotionData>> Promotions;
};

}  // namespace Tevo::Vaskor::Meta::Data
