/*
 * Binds promotions and their displays to named fields of the game data and looks them up once
 * loaded. A caller gets a promotion by id from the collection, then asks it for the display that
 * fits a place on screen. Promotions hold their displays whole, while the time slot and the
 * products are stored as keys of records that live elsewhere. The strings are the stored format: a
 * member can be renamed freely, its string cannot without changing the data too.
 */
#include "meta/data/PromotionData.h"

#include "meta/Describing.h"
#include "meta/Lookup.h"
#include "meta/data/TimeSlotData.h"

namespace Tevo::Vaskor::Meta::Data {

// Just the first two fields must be present. The others keep the defaults of the struct when the
// data leaves them out, so an unset widget type reads as None.
void PromotionDisplayData::Describe(TypeBuilder<PromotionDisplayData>& type) {
  type.Field("displayInfoType", &PromotionDisplayData::DisplayInfoType, Required{}, EnumAsString{});
  type.Field("callToActionType", &PromotionDisplayData::CallToActionType, Required{}, EnumAsString{});
  // The stored name is plural although the member is one string; existing data depends on that
  // spelling.
  type.Field("mediaSources", &PromotionDisplayData::MediaSource);
  type.Field("uiDestination", &PromotionDisplayData::UIDestination);
  type.Field("promotionShopWidgetType", &PromotionDisplayData::PromotionShopWidgetType, EnumAsString{});
  type.Field("shopWidgetImage", &PromotionDisplayData::ShopWidgetImage);
  type.Field("popupType", &PromotionDisplayData::PopupType);
  type.Field("buttonSpriteType", &PromotionDisplayData::ButtonSpriteType, EnumAsString{});
  type.Field("homeButtonIcon", &PromotionDisplayData::HomeButtonIcon);
  type.Field("showTimerOnMenuButton", &PromotionDisplayData::ShowTimerOnMenuButton);
  type.Field("headlineTextKey", &PromotionDisplayData::HeadlineTextKey);
  type.Field("bodyTextKey", &PromotionDisplayData::BodyTextKey);
  type.Field("additionalTextKey", &PromotionDisplayData::AdditionalTextKey);
  type.Field("buttonTextKey", &PromotionDisplayData::ButtonTextKey);
  type.Field("products", &PromotionDisplayData::Products, JsonSerializeKeyOnly{});
  type.Field("headlineTextColor", &PromotionDisplayData::HeadlineTextColor);
  type.Field("bodyTextColor", &PromotionDisplayData::BodyTextColor);
  type.Field("timerBackgroundColor", &PromotionDisplayData::TimerBackgroundColor);
  type.Field("timerForegroundColor", &PromotionDisplayData::TimerForegroundColor);
  type.Field("additionalColors", &PromotionDisplayData::AdditionalColors);
}

std::shared_ptr<PromotionDisplayData> PromotionData::GetDisplayOfType(DisplayInfoType type) const {
  return FindBy(PromotionDisplays, &PromotionDisplayData::DisplayInfoType, type);
}

// Narrows the search to one kind of shop widget, since a promotion may have several ShopWidget
// displays. With a CoinBanner and a KeyWidget display, asking for ShopWidget and KeyWidget skips
// the first and returns the second.
std::shared_ptr<PromotionDisplayData> PromotionData::GetDisplayOfType(DisplayInfoType type,
                                                                      PromotionShopWidgetType widgetType) const {
  // The earliest match in data order wins, and entries are dereferenced unchecked, so the list
  // must hold no null pointers.
  for (const auto& display : PromotionDisplays)
    if (display->DisplayInfoType == type && display->PromotionShopWidgetType == widgetType) return display;
  return nullptr;
}

void PromotionData::Describe(TypeBuilder<PromotionData>& type) {
  type.Field("id", &PromotionData::ID, Required{}, JsonKey{});
  type.Field("promotionGroupId", &PromotionData::PromotionGroupID);
  type.Field("timeSlot", &PromotionData::TimeSlot, Required{}, JsonSerializeKeyOnly{});
  type.Field("promotionStartedNotificationKey", &PromotionData::PromotionStartedNotificationKey);
  type.Field("lastCallNotificationKey", &PromotionData::LastCallNotificationKey);
  // A promotion without a display is rejected by validation, as it could not be shown anywhere.
  type.Field("promotionDisplays", &PromotionData::PromotionDisplays, Required{}, ArrayMinItems{1});
}

std::shared_ptr<PromotionData> PromotionDataCollection::GetPromotionData(std::string_view id) const {
  // Compares the promotion's own id. A group id, which MatchesId would accept, is not looked at
  // here.
  return FindBy(Promotions, &PromotionData::ID, id);
}

void PromotionDataCollection::Describe(TypeBuilder<PromotionDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("promotions", &PromotionDataCollection::Promotions);
}

}  // namespace Tevo::Vaskor::Meta::Data
