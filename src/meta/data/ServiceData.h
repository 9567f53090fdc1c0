#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "meta/SocialProviderID.h"
#include "meta/fwd.h"
#include "platform/base/Dictionary.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor::Meta::Data {

// The small sections that set up the services around the game.

struct TopRunData {
  static void Describe(TypeBuilder<TopRunData>& type);

  /// Seconds until the standing is fetched again.
  int UpdateFrequency = 900;
  std::vector<std::string> Countries;
};

struct LeaderboardEntryData {
  static void Describe(TypeBuilder<LeaderboardEntryData>& type);

  std::string Name;
  std::int64_t Score = 0;
};

struct LeaderboardsData {
  static void Describe(TypeBuilder<LeaderboardsData>& type);

  /// How often a friend must run before the player can collect from that friend.
  int FriendRunsNeeded = 0;
  /// Shown to a player without friends.
  std::vector<LeaderboardEntryData> DefaultLeaderboards;
};

struct UserSegmentData {
  static void Describe(TypeBuilder<UserSegmentData>& type);

  std::string Segment;
  /// The lowest is tried first.
  int Priority = 0;
};

struct UserSegmentDataCollection {
  static void Describe(TypeBuilder<UserSegmentDataCollection>& type);

  std::vector<UserSegmentData> Segments;
};

/// When reminders are planned. Of the dates only the time of day counts.
struct NotificationsData {
  static void Describe(TypeBuilder<NotificationsData>& type);

  DateTime DailyEventReminderTime;
  DateTime WordHuntReminderTime;
  DateTime DailyGiftReminderTime;
  DateTime DailyVideoReminderTime;
  int TopRunReminderHours = 0;
  int InactivityReminderDays = 0;
  DateTime SeasonHuntStartReminderTime;
  int SeasonHuntEndReminderHours = 0;
  DateTime EarliestReminderTime;
  DateTime LatestReminderTime;
  int DailyEventOffsetHours = 0;
  int PromotionLastCallOffsetHours = 0;
};

struct MinimumAgeData {
  int GetAge(std::string_view key) const { return CustomAgeEntries.ValueOr(key, DefaultAge); }
  static void Describe(TypeBuilder<MinimumAgeData>& type);

  int DefaultAge = 0;
  Dictionary<std::string, int> CustomAgeEntries;
};

struct AgeGroupsData : ISocialProviderMinimumAgeProvider {
  /// By a country code in lower case; an unknown or empty one has the default age.
  int GetDataConsentAge(std::string_view country) const { return DataConsentAge.GetAge(country); }
  int GetSocialProviderUsageAge(SocialProviderID provider) const override;
  static void Describe(TypeBuilder<AgeGroupsData>& type);

  MinimumAgeData DataConsentAge{16, {}};
  MinimumAgeData SocialProviderUsageAge{13, {}};
};

struct LocalizationData {
  static void Describe(TypeBuilder<LocalizationData>& type);

  /// A culture's name.
  std::string Language;
  Dictionary<std::string, std::string> LanguageData;
};

struct LocalizationDataCollection {
  static void Describe(TypeBuilder<LocalizationDataCollection>& type);

  std::vector<LocalizationData> Languages;
};

/// One published set of game data, as the reference service lists it.
struct GamedataReference {
  static void Describe(TypeBuilder<GamedataReference>& type);

  std::string Reference;
  std::string Version;
  std::string Branch;
  DateTime LastModified;
};

}  // namespace Tevo::Vaskor::Meta::Data
