/*
 * Binds the settings of the surrounding services to the game data: top run, leaderboards, user
 * segments, reminders, age limits, translations and the list of published data sets. The types are
 * independent of one another apart from the collections and the age groups, which are built from
 * the smaller records here. The one lookup turns a social provider into text and finds its minimum
 * age under that key.
 */
#include "meta/data/ServiceData.h"

#include "meta/Describing.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor::Meta::Data {

void TopRunData::Describe(TypeBuilder<TopRunData>& type) {
  type.Attributes(ValidatableData{});
  // A frequency below one second is rejected, so the standing cannot be set to refresh without a
  // pause.
  type.Field("updateFrequency", &TopRunData::UpdateFrequency, Required{}, MinimumValue{1});
  type.Field("countries", &TopRunData::Countries, Required{}, ArrayMinItems{1});
}

void LeaderboardEntryData::Describe(TypeBuilder<LeaderboardEntryData>& type) {
  type.Field("name", &LeaderboardEntryData::Name);
  type.Field("score", &LeaderboardEntryData::Score, MinimumValue{0});
}

void LeaderboardsData::Describe(TypeBuilder<LeaderboardsData>& type) {
  type.Attributes(ValidatableData{});
  type.Field("friendRunsNeeded", &LeaderboardsData::FriendRunsNeeded, Required{}, MinimumValue{1});
  // At least one entry is demanded because this list is what a player without friends gets to see.
  type.Field("defaultLeaderboards", &LeaderboardsData::DefaultLeaderboards, Required{}, ArrayMinItems{1});
}

void UserSegmentData::Describe(TypeBuilder<UserSegmentData>& type) {
  type.Field("segment", &UserSegmentData::Segment, Required{});
  // Required although the struct has a default: the lowest number is tried first, so a forgotten
  // priority of 0 would move a segment ahead of those with positive ones.
  type.Field("priority", &UserSegmentData::Priority, Required{});
}

void UserSegmentDataCollection::Describe(TypeBuilder<UserSegmentDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("segments", &UserSegmentDataCollection::Segments, Required{});
}

void NotificationsData::Describe(TypeBuilder<NotificationsData>& type) {
  type.Attributes(ValidatableData{});
  type.Field("dailyEventReminderTime", &NotificationsData::DailyEventReminderTime, Required{});
  type.Field("wordHuntReminderTime", &NotificationsData::WordHuntReminderTime, Required{});
  type.Field("dailyGiftReminderTime", &NotificationsData::DailyGiftReminderTime, Required{});
  type.Field("dailyVideoReminderTime", &NotificationsData::DailyVideoReminderTime, Required{});
  type.Field("topRunReminderHours", &NotificationsData::TopRunReminderHours, Required{});
  type.Field("inactivityReminderDays", &NotificationsData::InactivityReminderDays, Required{});
  type.Field("seasonHuntStartReminderTime", &NotificationsData::SeasonHuntStartReminderTime, Required{});
  type.Field("seasonHuntEndReminderHours", &NotificationsData::SeasonHuntEndReminderHours, Required{});
  type.Field("earliestReminderTime", &NotificationsData::EarliestReminderTime, Required{});
  type.Field("latestReminderTime", &NotificationsData::LatestReminderTime, Required{});
  type.Field("dailyEventOffsetHours", &NotificationsData::DailyEventOffsetHours, Required{});
  // The one field here that may be missing; the offset is then 0 hours.
  type.Field("promotionLastCallOffsetHours", &NotificationsData::PromotionLastCallOffsetHours);
}

void MinimumAgeData::Describe(TypeBuilder<MinimumAgeData>& type) {
  type.Field("default", &MinimumAgeData::DefaultAge, Required{}, MinimumValue{1});
  // Optional, since GetAge falls back to the default age for a key without an entry. The bound is
  // meant for the ages, not for the number of entries.
  type.Field("custom", &MinimumAgeData::CustomAgeEntries, MinimumValue{1});
}

int AgeGroupsData::GetSocialProviderUsageAge(SocialProviderID provider) const {
  // The custom entries must be spelled as TextOf writes the provider. A provider without an entry
  // gets the default, which is 13 until data replaces it.
  return SocialProviderUsageAge.GetAge(TextOf(provider));
}

void AgeGroupsData::Describe(TypeBuilder<AgeGroupsData>& type) {
  type.Attributes(ValidatableData{});
  type.Field("dataConsent", &AgeGroupsData::DataConsentAge, Required{});
  type.Field("socialProviderUsage", &AgeGroupsData::SocialProviderUsageAge, Required{});
}

void LocalizationData::Describe(TypeBuilder<LocalizationData>& type) {
  // Neither field is required, so an entry without texts is accepted and yields an empty
  // dictionary.
  type.Field("language", &LocalizationData::Language);
  type.Field("languageData", &LocalizationData::LanguageData);
}

void LocalizationDataCollection::Describe(TypeBuilder<LocalizationDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("languages", &LocalizationDataCollection::Languages);
}

// Without required fields or bounds, a listing that lacks a branch or version still passes, and
// the member stays an empty string.
void GamedataReference::Describe(TypeBuilder<GamedataReference>& type) {
  type.Field("reference", &GamedataReference::Reference);
  type.Field("version", &GamedataReference::Version);
  type.Field("branch", &GamedataReference::Branch);
  type.Field("lastModified", &GamedataReference::LastModified);
}

}  // namespace Tevo::Vaskor::Meta::Data
