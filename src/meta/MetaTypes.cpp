/*
 * Tells the type registry about enums and types of catalogue and profile, so that they can be
 * found by name at run time. Nothing registers itself: RegisterMetaTypes is the one entry point,
 * and the three functions before it only split up the enum lists. A row pairs a text with an
 * enumerator. The compiler checks that the enumerator exists, but neither that the text matches it
 * nor that the list is complete, so whoever adds an enumerator has to add its row here too.
 */
#include "meta/MetaTypes.h"

#include "core/CoreTypes.h"
#include "json/JsonTypes.h"
#include "meta/Achievement.h"
#include "meta/HoverboardPowerType.h"
#include "meta/PlayerScore.h"
#include "meta/TopRunBracket.h"
#include "meta/data/AllSections.h"
#include "meta/profile/ProfileState.h"
#include "meta/splits/MetaClient.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace {

using namespace Vaskor;
using namespace Vaskor::Meta::Data;

void RegisterGoalEnums() {
  // The order of the rows sets no numbers. Those come from the enum, which counts from 0 in the
  // order of declaration: TopRunRank1 is 12 and TopRunRank0 is 23. As names and numbers are both
  // stored, a new type belongs at the end of the enum, and the texts here must stay as they are.
  // TrophySet1 and TrophySet2 are also the names of the trophy sets they ask for.
  RegisterEnum<AchievementType>({
      {"TrophySet1", AchievementType::TrophySet1},
      {"TrophySet2", AchievementType::TrophySet2},
      {"CoinsFromFriends", AchievementType::CoinsFromFriends},
      {"OwnCharacters", AchievementType::OwnCharacters},
      {"CompleteMissions", AchievementType::CompleteMissions},
      {"CompleteDailyInRow", AchievementType::CompleteDailyInRow},
      {"OwnBoards", AchievementType::OwnBoards},
      {"TopRunMedal", AchievementType::TopRunMedal},
      {"PickupPowerups", AchievementType::PickupPowerups},
      {"OwnOutfits", AchievementType::OwnOutfits},
      {"ScoreNoCoinsSingleRun", AchievementType::ScoreNoCoinsSingleRun},
      {"MissionsSingleRun", AchievementType::MissionsSingleRun},
      {"TopRunRank1", AchievementType::TopRunRank1},
      {"SneakersActive", AchievementType::SneakersActive},
      {"PickupCoinsSingleRun", AchievementType::PickupCoinsSingleRun},
      {"PickupKeys", AchievementType::PickupKeys},
      {"OpenMysteryBoxes", AchievementType::OpenMysteryBoxes},
      {"TopRunBeatFriends", AchievementType::TopRunBeatFriends},
      {"ScoreNoDodgeSingleRun", AchievementType::ScoreNoDodgeSingleRun},
      {"WordysComplete", AchievementType::WordysComplete},
      {"WordysCompleteSingleEvent", AchievementType::WordysCompleteSingleEvent},
      {"Jackpots", AchievementType::Jackpots},
      {"OpenSuperMysteryBoxes", AchievementType::OpenSuperMysteryBoxes},
      {"TopRunRank0", AchievementType::TopRunRank0},
      {"ScoreSingleLane", AchievementType::ScoreSingleLane},
      {"WatchAdForKeys", AchievementType::WatchAdForKeys},
  });
  // Some texts, such as PickupKeys and PickupPowerups, also name an AchievementType. They do not
  // clash, because each list belongs to one enum. PickupScoreMultiplers is spelt the same in text
  // and enumerator, and data that names this target has to use that spelling.
  RegisterEnum<MissionTarget>({
      {"None", MissionTarget::None},
      {"BeatHighScore", MissionTarget::BeatHighScore},
      {"BuyMysteryBox", MissionTarget::BuyMysteryBox},
      {"BoardTrain", MissionTarget::BoardTrain},
      {"CollectCoins", MissionTarget::CollectCoins},
      {"CollectHeadstarts", MissionTarget::CollectHeadstarts},
      {"CollectHoverboards", MissionTarget::CollectHoverboards},
      {"CollectKeys", MissionTarget::CollectKeys},
      {"CollectScore", MissionTarget::CollectScore},
      {"CollectScoreBoosters", MissionTarget::CollectScoreBoosters},
      {"CompleteWords", MissionTarget::CompleteWords},
      {"DodgeBarriers", MissionTarget::DodgeBarriers},
      {"Jump", MissionTarget::Jump},
      {"JumpTrains", MissionTarget::JumpTrains},
      {"LoseBefore", MissionTarget::LoseBefore},
      {"PickupCoins", MissionTarget::PickupCoins},
      {"PickupJetpacks", MissionTarget::PickupJetpacks},
      {"PickupKeys", MissionTarget::PickupKeys},
      {"PickupMagnets", MissionTarget::PickupMagnets},
      {"PickupMysteryBoxes", MissionTarget::PickupMysteryBoxes},
      {"PickupPogoSticks", MissionTarget::PickupPogoSticks},
      {"PickupPowerups", MissionTarget::PickupPowerups},
      {"PickupScoreMultiplers", MissionTarget::PickupScoreMultiplers},
      {"PickupSneakers", MissionTarget::PickupSneakers},
      {"PickupWordTokens", MissionTarget::PickupWordTokens},
      {"Roll", MissionTarget::Roll},
      {"SkipMissions", MissionTarget::SkipMissions},
      {"SpendCoins", MissionTarget::SpendCoins},
      {"SpendHeadstarts", MissionTarget::SpendHeadstarts},
      {"SpendHoverboards", MissionTarget::SpendHoverboards},
      {"SpendKeys", MissionTarget::SpendKeys},
      {"SpendScoreBoosters", MissionTarget::SpendScoreBoosters},
      {"StayInLane", MissionTarget::StayInLane},
      {"StumbleIntoBarriers", MissionTarget::StumbleIntoBarriers},
      {"StumbleIntoBushes", MissionTarget::StumbleIntoBushes},
      {"StumbleIntoLights", MissionTarget::StumbleIntoLights},
      {"StumbleIntoTrains", MissionTarget::StumbleIntoTrains},
  });
  // The one enum here that is registered as flags: a mission has a single target, but its
  // conditions can be combined, such as SingleRun with WithoutCoins. A value may thus match no
  // single row and still be valid. A new condition needs a bit of its own, or it could not be told
  // from a combination of others.
  RegisterEnum<MissionCondition>(
      {
          {"None", MissionCondition::None},
          {"Exactly", MissionCondition::Exactly},
          {"SingleRun", MissionCondition::SingleRun},
          {"OnLeftLane", MissionCondition::OnLeftLane},
          {"OnMiddleLane", MissionCondition::OnMiddleLane},
          {"OnRightLane", MissionCondition::OnRightLane},
          {"WithJetpack", MissionCondition::WithJetpack},
          {"WithMagnet", MissionCondition::WithMagnet},
          {"WithPogoStick", MissionCondition::WithPogoStick},
          {"WithSneakers", MissionCondition::WithSneakers},
          {"WithScoreBooster", MissionCondition::WithScoreBooster},
          {"WithoutCoins", MissionCondition::WithoutCoins},
          {"WithoutJumps", MissionCondition::WithoutJumps},
          {"WithoutRolls", MissionCondition::WithoutRolls},
          {"WithoutPowerups", MissionCondition::WithoutPowerups},
          {"WithoutScoreBooster", MissionCondition::WithoutScoreBooster},
      },
      EnumKind::Flags);
  // A mission starts as Incomplete. ActiveMission::SetCompleted changes this value only when it
  // completes the mission; taking the completion back leaves, say, Video in place. The value alone
  // therefore does not tell whether a mission is complete; IsCompleted does.
  RegisterEnum<MissionCompletion>({
      {"Incomplete", MissionCompletion::Incomplete},
      {"Objective", MissionCompletion::Objective},
      {"Purchase", MissionCompletion::Purchase},
      {"Video", MissionCompletion::Video},
  });
}

void RegisterProfileEnums() {
  RegisterEnum<RewardOrigin>({
      {"Default", RewardOrigin::Default},
      {"Pickup", RewardOrigin::Pickup},
      {"SeasonHunt", RewardOrigin::SeasonHunt},
      {"WordHunt", RewardOrigin::WordHunt},
      {"Mission", RewardOrigin::Mission},
      {"CharacterEventHunt", RewardOrigin::CharacterEventHunt},
      {"Shop", RewardOrigin::Shop},
      {"Mailbox", RewardOrigin::Mailbox},
      {"Promocodes", RewardOrigin::Promocodes},
      {"FacebookConnect", RewardOrigin::FacebookConnect},
  });
  // A platform's game service and its sign-in are separate providers: PlayGames beside Google,
  // GameCenter beside SignInWithApple. An account linked with one must not be looked up under the
  // other.
  RegisterEnum<SocialProviderID>({
      {"None", SocialProviderID::None},
      {"Facebook", SocialProviderID::Facebook},
      {"PlayGames", SocialProviderID::PlayGames},
      {"GameCenter", SocialProviderID::GameCenter},
      {"SignInWithApple", SocialProviderID::SignInWithApple},
      {"Google", SocialProviderID::Google},
  });
  RegisterEnum<UINotificationType>({
      {"None", UINotificationType::None},
      {"Generic", UINotificationType::Generic},
      {"Gift", UINotificationType::Gift},
      {"LimitedTimeOffer", UINotificationType::LimitedTimeOffer},
      {"Event", UINotificationType::Event},
      {"Sale", UINotificationType::Sale},
  });
  RegisterEnum<ConsentStatus>({
      {"Default", ConsentStatus::Default},
      {"NotAsked", ConsentStatus::NotAsked},
      {"Given", ConsentStatus::Given},
      {"Refused", ConsentStatus::Refused},
  });
  // HeadStarts has a capital S here, while the mission targets write CollectHeadstarts and
  // SpendHeadstarts. One spelling cannot be derived from the other by adding or cutting a prefix.
  RegisterEnum<CurrencyType>({
      {"None", CurrencyType::None},
      {"Coins", CurrencyType::Coins},
      {"Keys", CurrencyType::Keys},
      {"Hoverboards", CurrencyType::Hoverboards},
      {"HeadStarts", CurrencyType::HeadStarts},
      {"ScoreBoosters", CurrencyType::ScoreBoosters},
      {"SprayCan", CurrencyType::SprayCan},
      {"Boombox", CurrencyType::Boombox},
      {"Hat", CurrencyType::Hat},
      {"Guitar", CurrencyType::Guitar},
      {"UFO", CurrencyType::UFO},
  });
}

void RegisterCatalogueEnums() {
  RegisterEnum<TopRunBracket>({{"None", TopRunBracket::None},
                               {"Bronze", TopRunBracket::Bronze},
                               {"Silver", TopRunBracket::Silver},
                               {"Gold", TopRunBracket::Gold},
                               {"Diamond", TopRunBracket::Diamond}});
  // This enum states its numbers outright, from None as 0 to Vanity as 8, so moving an enumerator
  // within it changes no value. Vanity has a row like the powers but only changes a board's look:
  // code that asks whether an upgrade adds an ability has to rule out Vanity as well as None.
  RegisterEnum<HoverboardPowerType>({
      {"None", HoverboardPowerType::None},
      {"Jumper", HoverboardPowerType::Jumper},
      {"Lowrider", HoverboardPowerType::Lowrider},
      {"HighSpeed", HoverboardPowerType::HighSpeed},
      {"Speed", HoverboardPowerType::Speed},
      {"DoubleJump", HoverboardPowerType::DoubleJump},
      {"Glider", HoverboardPowerType::Glider},
      {"Teleport", HoverboardPowerType::Teleport},
      {"Vanity", HoverboardPowerType::Vanity},
  });
  // LootBox is also a ProductType and a RewardType, and Currency and Trophy are reward types too.
  // The enums are separate and their numbers need not agree, so convert between them case by case
  // and not with a cast.
  RegisterEnum<LootTableEntryType>({
      {"None", LootTableEntryType::None},
      {"Currency", LootTableEntryType::Currency},
      {"Token", LootTableEntryType::Token},
      {"Trophy", LootTableEntryType::Trophy},
      {"LootBox", LootTableEntryType::LootBox},
  });
  RegisterEnum<RollFallbackBehaviour>({
      {"None", RollFallbackBehaviour::None},
      {"Reroll", RollFallbackBehaviour::Reroll},
      {"Reward", RollFallbackBehaviour::Reward},
  });
  RegisterEnum<ProductType>({
      {"CurrencyPack", ProductType::CurrencyPack},
      {"LootBox", ProductType::LootBox},
      {"Character", ProductType::Character},
      {"Hoverboard", ProductType::Hoverboard},
      {"City", ProductType::City},
      {"Upgrade", ProductType::Upgrade},
      {"Bundle", ProductType::Bundle},
  });
  RegisterEnum<ProductOrigin>({
      {"Default", ProductOrigin::Default},
      {"Promotion", ProductOrigin::Promotion},
      {"Event", ProductOrigin::Event},
  });
  RegisterEnum<DiscountType>({
      {"NoDiscount", DiscountType::NoDiscount},
      {"DiscountPercentage", DiscountType::DiscountPercentage},
      {"DiscountPrice", DiscountType::DiscountPrice},
  });
  RegisterEnum<DisplayInfoType>({
      {"HomeButton", DisplayInfoType::HomeButton},
      {"ShopWidget", DisplayInfoType::ShopWidget},
      {"Popup", DisplayInfoType::Popup},
  });
  RegisterEnum<CallToActionType>({
      {"OpenPopup", CallToActionType::OpenPopup},
      {"GoToSlice", CallToActionType::GoToSlice},
      {"PurchaseDirectly", CallToActionType::PurchaseDirectly},
  });
  RegisterEnum<ButtonSpriteType>({
      {"Green", ButtonSpriteType::Green},
      {"Blue", ButtonSpriteType::Blue},
      {"ClearBlue", ButtonSpriteType::ClearBlue},
      {"ClearerBlue", ButtonSpriteType::ClearerBlue},
  });
  RegisterEnum<PromotionShopWidgetType>({
      {"None", PromotionShopWidgetType::None},
      {"CoinBanner", PromotionShopWidgetType::CoinBanner},
      {"CoinWidget", PromotionShopWidgetType::CoinWidget},
      {"KeyBanner", PromotionShopWidgetType::KeyBanner},
      {"KeyWidget", PromotionShopWidgetType::KeyWidget},
  });
  RegisterEnum<RewardType>({
      {"Default", RewardType::Default},
      {"LootBox", RewardType::LootBox},
      {"Currency", RewardType::Currency},
      {"Character", RewardType::Character},
      {"Trophy", RewardType::Trophy},
      {"Hoverboard", RewardType::Hoverboard},
      {"City", RewardType::City},
  });
  RegisterEnum<TimeSlotType>({
      {"Regular", TimeSlotType::Regular},
      {"StartsOnTutorialCompletion", TimeSlotType::StartsOnTutorialCompletion},
  });
  RegisterEnum<TimeRepetitionFrequency>({
      {"None", TimeRepetitionFrequency::None},
      {"Daily", TimeRepetitionFrequency::Daily},
      {"Weekly", TimeRepetitionFrequency::Weekly},
      {"Monthly", TimeRepetitionFrequency::Monthly},
      {"Yearly", TimeRepetitionFrequency::Yearly},
  });
  // Fourth and Last differ when a weekday falls five times in a month. If a month of 31 days
  // begins on a Monday, its Mondays are the 1st, 8th, 15th, 22nd and 29th: the fourth is the 22nd,
  // the last the 29th. In a February of 28 days both are the same day.
  RegisterEnum<WeekDayInMonth>({
      {"None", WeekDayInMonth::None},
      {"First", WeekDayInMonth::First},
      {"Second", WeekDayInMonth::Second},
      {"Third", WeekDayInMonth::Third},
      {"Fourth", WeekDayInMonth::Fourth},
      {"Last", WeekDayInMonth::Last},
  });
}

}  // namespace

// Call it before anything looks these types up by name. Core and JSON types are registered first,
// as the foundation for those of this folder. The three enum functions do not build on each other,
// so their order among themselves is free.
void RegisterMetaTypes() {
  RegisterCoreTypes();
  RegisterJsonTypes();
  RegisterGoalEnums();
  RegisterProfileEnums();
  RegisterCatalogueEnums();
  // No base is named for these four. BoardUpgradeIdentifier, for one, lists its fields in its own
  // Describe, under the names board and upgrade.
  RegisterAll<VaskorGameData, GamedataReference, BoardUpgradeIdentifier, LocalSave>();
  RegisterDerived<Components::Meta::MetaClientExample, Component>();
  // The second type is the direct base from the class declaration and has to change together with
  // it. The channel carries a shared pointer: EventChannelOf<Achievement> would be a different,
  // unrelated type.
  RegisterDerived<EventChannelAchievement, Common::EventChannelOf<std::shared_ptr<Achievement>>>();
  RegisterDerived<Vaskor::PlayerScoreContainer, Asset>();
}

}  // namespace Tevo
