/*
 * Tells which promotions are on and when they end by asking the scheduler about their time slots.
 * No status is kept here, so an answer holds for the moment of the call.
 */
#include "screens/events/promotions/RunningPromotions.h"

#include "controllers/Hub.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "core/time/DateTimeCache.h"
#include "meta/GameDataManager.h"

namespace Tevo::Vaskor {
namespace {

TimeSlotStatus StatusOf(const Meta::Data::PromotionData& promotion) {
  return Hub::Scheduler().GetTimeSlotStatus(promotion.TimeSlot);
}

}  // namespace

std::vector<std::shared_ptr<Meta::Data::PromotionData>> RunningPromotions() {
  const auto section = Meta::GameDataManager::Instance().Promotions();
  if (!section) return {};
  // Copies the list, so that the erasing below leaves the game data's own list whole; the
  // promotions themselves stay shared.
  auto promotions = section->Promotions;
  std::erase_if(promotions, [](const auto& promotion) { return !StatusOf(*promotion).Happening; });
  return promotions;
}

DateTime EndOf(const Meta::Data::PromotionData& promotion) { return StatusOf(promotion).EndTime; }

float SecondsLeftOf(const Meta::Data::PromotionData& promotion) {
  return static_cast<float>(DateTimeCache::TimeUntil(EndOf(promotion)).TotalSeconds());
}

std::shared_ptr<Meta::Data::ProductData> FirstProductOf(const Meta::Data::PromotionDisplayData& display) {
  // Calling front() on an empty list would be undefined behaviour.
  return display.Products.empty() ? nullptr : display.Products.front();
}

}  // namespace Tevo::Vaskor
