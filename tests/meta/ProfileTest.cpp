/*
 * Checks the profile as text and in use. The first half compares saves with stored cases, reads
 * them back in several time zones and sends old versions through ProfileMigrationManager. The
 * second half takes the states within the profile one by one: hunts, mini offers, markers,
 * trophies, missions and consent. Some of these ask for the current profile, catalogue or time
 * rather than being given them, so they work only because the fixture has installed its hub and
 * clock, and a catalogue where one is needed.
 */
#include "harness/Folders.h"
#include "meta/ActiveMission.h"
#include "meta/MetaTest.h"
#include "meta/profile/ProfileMigrationManager.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/storage/Files.h"

namespace Tevo::Vaskor {
namespace {

using ProfileTest = MetaTest;

std::string StoredCase(const char* name) {
  return Files::ReadText(Harness::SourceFolder() / "tests/fuzz/cases/LocalSaveFuzz" / name);
}

/// As text without white space, so that order counts and null differs from empty.
std::string Compact(std::string_view json) {
  JsonContext context;
  context.RemoveWhitespace = true;
  return JsonApi::SerializeDom(JsonApi::DeserializeDom(json), &context);
}

/// Shows only the place where two saves part.
testing::AssertionResult IsStoredCase(const std::string& save, const char* name) {
  const std::string actual = Compact(save), expected = Compact(StoredCase(name));
  if (actual == expected) return testing::AssertionSuccess();
  // If one text is the beginning of the other, this is the length of the shorter, which is still a
  // valid start for substr in both.
  const std::size_t place = std::ranges::mismatch(actual, expected).in1 - actual.begin();
  // Shows up to 60 characters before the place and 60 from it on. Taking the maximum first keeps
  // the unsigned subtraction from wrapping: place 10 starts at 0, place 100 at 40.
  const auto around = [&](const std::string& text) { return text.substr(std::max<std::size_t>(place, 60) - 60, 120); };
  return testing::AssertionFailure() << "The save has\n  " << around(actual) << "\nwhere " << name << " has\n  "
                                     << around(expected);
}

TEST_F(ProfileTest, ANewSaveHasEveryKeyAndNull) {
  EXPECT_TRUE(IsStoredCase(LocalSave{.Profile = Hub->Held}.ToText(), "new.json"));
}

TEST_F(ProfileTest, ASaveReadsBackKeyForKeyInEveryZone) {
  // The zones include offsets of half an hour and of 14 hours, so a time converted only one way
  // would show in the text.
  for (const char* zone : {"UTC", "Europe/Copenhagen", "America/St_Johns", "Pacific/Kiritimati"}) {
    Now.SetZone(zone);
    for (const char* name : {"new.json", "veteran.json"})
      EXPECT_TRUE(IsStoredCase(LocalSave::FromText(StoredCase(name)).ToText(), name)) << zone;
  }
}

TEST_F(ProfileTest, BothRoundsOfARepeatedHourReadBackTheSame) {
  // Clocks in Copenhagen go back at 01:00 UTC on this day, so both times are 02:30 there. A save
  // that passed through local time without noting which round it was would give one of them back
  // an hour off.
  for (const std::string time : {"2025-10-26T00:30:00Z", "2025-10-26T01:30:00Z"})
    EXPECT_THAT(LocalSave::FromText(R"({"Profile": {"lastSaved": ")" + time + R"("}})").ToText(), HasSubstr(time));
}

TEST_F(ProfileTest, MissingNullAndUnknownKeysLeaveTheDefaults) {
  const auto profile = LocalSave::FromText(StoredCase("sparse.json")).Profile;
  EXPECT_EQ(profile->Wallet.GetCurrency(CurrencyType::Keys), 3);
  EXPECT_EQ(profile->WordHuntInfo.LastCheckedWordIndex, 4);
  EXPECT_EQ(profile->RateVaskorDantrelState.AskAfterRunNumber, 10);
  EXPECT_EQ(profile->CharacterInfo.NumberOfOwnedOutfits(), 1);
  EXPECT_EQ(profile->CityInfo.OwnedCitiesAmount(), 0);
}

TEST_F(ProfileTest, OldVersionsStartAfreshAndUnknownOnesStay) {
  constexpr int Current = ProfileState::CurrentProfileVersion;
  // Versions 0 and 1 give a new profile of the current version. Those without a migrator, even -1,
  // keep the same object with its version untouched.
  for (const auto& [version, isKept] :
       {std::pair{0, false}, {1, false}, {Current, true}, {Current + 1, true}, {-1, true}}) {
    Profile.Version = version;
    const auto migrated = ProfileMigrationManager().MigrateProfile(Hub->Held);
    EXPECT_EQ(migrated == Hub->Held, isKept) << version;
    EXPECT_EQ(migrated->Version, isKept ? version : Current);
  }
  // Only the unknown versions are logged; starting afresh happens without a line.
  EXPECT_THAT(Lines.TakeInfos(), ElementsAre(Format("No Migrator found for profile version {0}", Current + 1),
                                             "No Migrator found for profile version -1"));
}

TEST_F(ProfileTest, WordsAreCollectedByLetter) {
  WordHuntState& hunt = Profile.WordHuntInfo;
  // A new state has no word yet, and that counts as completed.
  EXPECT_TRUE(hunt.HasCompletedWordHunt());
  // The word has two letters but three bytes in UTF-8, so the index has to count characters. The
  // second step reaches the end, and only that one returns true.
  hunt.CurrentWord = "öl";
  EXPECT_EQ(hunt.GetCurrentLetter(), U'ö');
  EXPECT_FALSE(hunt.IncrementLetterIndex());
  EXPECT_TRUE(hunt.IncrementLetterIndex());
  hunt.IncrementStreak();
  // The streak reaches the hub through the installed IGameState.
  EXPECT_THAT(Hub->Calls, ElementsAre("streak 1"));
  hunt.NextWordTime = Clock::Now().AddSeconds(-90.9);
  // The seconds are cut towards zero: -90.9 gives -90, not -91.
  EXPECT_EQ(hunt.TimeLeftToNextWord(), -90);
}

TEST_F(ProfileTest, TheCharacterHuntStaysOnItsLastName) {
  CharacterHuntState hunt{{2, "bram"}, 0, 1, {7}};
  EXPECT_EQ(WordHuntState(hunt).GetCurrentLetter(), U'a');
  hunt.IncrementWordIndex(2);
  EXPECT_EQ(hunt.GetCurrentLetter(), U'b');
  // Four is just past the end of "bram". On the last name the index stays there, so the hunt is
  // complete, whereas the step before had gone on to the first letter of the next name.
  hunt.CurrentLetterIndex = 4;
  hunt.IncrementWordIndex(2);
  EXPECT_TRUE(hunt.HasCompletedHunt());
  EXPECT_EQ(hunt.DequeueNextPendingCharacterReward(), 7);
  // An empty queue gives -1.
  EXPECT_EQ(hunt.DequeueNextPendingCharacterReward(), -1);
}

TEST_F(ProfileTest, MiniOffersAreCountedByTheDay) {
  Install(
      R"({"shop": {"freeStuff": {"miniOffers": [{"reward": {"type": "Currency", "id": "Keys"}, "maxNumberOfViews": 1}]}}})");
  FreeStuffState& state = Profile.FreeStuffInfo;
  EXPECT_TRUE(state.CheckIfMiniOfferAvailable("Keys"));
  state.IncrementMiniOffersWatched("Keys");
  EXPECT_FALSE(state.CheckIfMiniOfferAvailable("Keys"));
  // Twelve hours from noon is midnight in Copenhagen but only 23:00 UTC, so the views are counted
  // by the local day.
  Now.Advance(TimeSpan::FromHours(12));
  EXPECT_TRUE(state.CheckIfMiniOfferAvailable("Keys"));

  // An offer that the catalogue does not have passes once and is then refused. The first question
  // leaves its trace in the state, and the two together give one warning.
  EXPECT_TRUE(state.CheckIfMiniOfferAvailable("Gone"));
  EXPECT_FALSE(state.CheckIfMiniOfferAvailable("Gone"));
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre("Cannot find mini offer data for $Gone"));
}

TEST_F(ProfileTest, MarkersAreSeenAlongTheirPath) {
  BreadcrumbNotification gradual{
      .Path = "me.boards.kipper", .Type = UINotificationType::Event, .CanBePartiallySeen = true};
  BreadcrumbNotification insistent{.Path = "me.boards.kipper", .Type = UINotificationType::Gift};
  // The paths get shorter, and the later ones must not take back what was seen at "me.boards". The
  // marker that cannot be partly seen ignores all three and waits for its full path.
  for (const char* path : {"me.boards", "me", ""})
    for (BreadcrumbNotification* marker : {&gradual, &insistent}) marker->MarkPathSeen(path);
  EXPECT_EQ(gradual.SeenPath, "me.boards");
  EXPECT_FALSE(gradual.IsPartiallySeen(""));
  EXPECT_FALSE(insistent.IsPartiallySeen("me"));
  insistent.MarkPathSeen("me.boards.kipper");
  EXPECT_TRUE(insistent.Seen());
  EXPECT_TRUE(gradual.IsExpired(Clock::Now()));
  EXPECT_FALSE(insistent.IsExpired(Clock::Now()));
}

TEST_F(ProfileTest, TheTrophyCaseAnnouncesEveryCall) {
  TrophyCase& trophies = Profile.AchievementInfo.TrophyCase;
  int announced = 0;
  trophies.TrophiesUpdated.Add([&] { ++announced; });
  for (const char* trophy : {"cup", "cup", "hat"}) trophies.AddTrophy(trophy);
  // The answers come in the order of the question, not in that of the collection.
  EXPECT_THAT(trophies.CheckTrophySet({"pin", "cup"}), ElementsAre(false, true));
  EXPECT_TRUE(trophies.IsSetComplete({"hat", "cup"}));
  trophies.RemoveTrophySet({"cup", "pin"});
  EXPECT_THAT(trophies.GetMissingTrophies({"pin", "hat", "cup"}), ElementsAre("pin", "cup"));
  // Three additions and one removal. The repeated cup counts too, while the removal of two
  // trophies is announced once, although one of them was never there.
  EXPECT_EQ(announced, 4);
}

TEST_F(ProfileTest, TakingBackACompletionKeepsItsKind) {
  ActiveMission mission;
  std::string heard;
  mission.OnMissionCompleted.Add([&] { heard += "c"; });
  mission.OnMissionProgressUpdated.Add([&] { heard += "p"; });
  mission.SetCompleted(true, MissionCompletion::Objective);
  // The kind given here is ignored, because the mission is being taken back. Both events are
  // raised all the same, with progress before completion each time.
  mission.SetCompleted(false, MissionCompletion::Video);
  EXPECT_EQ(mission.Completion, MissionCompletion::Objective);
  EXPECT_EQ(heard, "pcpc");
}

TEST_F(ProfileTest, RecordsAskTheCurrentProfile) {
  // The rating state holds no runs itself and reads them from the current profile. The limit is 10
  // runs, so 9 are too few and 10 are enough.
  Profile.TotalRuns = 9;
  EXPECT_FALSE(Profile.RateVaskorDantrelState.ShouldAskForRating());
  Profile.TotalRuns = 10;
  EXPECT_TRUE(Profile.RateVaskorDantrelState.ShouldAskForRating());

  // The moment of this call becomes the start of the slot below, which ignores its own date in
  // 2020: 11:00 plus 60 minutes and the extra minute make 12:01.
  Profile.TutorialState.SkipTutorialOverride();
  const TimeSlotData slot{"", TimeSlotType::StartsOnTutorialCompletion, DateTime(2020, 1, 1), 60};
  EXPECT_EQ(slot.EndTime(), DateTime(2026, 1, 31, 12, 1));
}

TEST_F(ProfileTest, AgeGrowsFromTheDayItWasGivenAndNeverShrinks) {
  DataConsentState consent{.BirthYear = 2010, .BirthMonth = 1};
  EXPECT_EQ(consent.GetAge(), 15);
  // Counted from January 2010 the age would now be 18. It is 17, the 15 years at the time of
  // giving plus the two full years since.
  Now.SetUtcNow(DateTime(2028, 2, 1));
  EXPECT_EQ(consent.GetAge(), 17);
  // With the clock set back before the birth, the age stays at the 15 that was first given.
  Now.SetUtcNow(DateTime(2001, 1, 1));
  EXPECT_EQ(consent.GetAge(), 15);
}

}  // namespace
}  // namespace Tevo::Vaskor
