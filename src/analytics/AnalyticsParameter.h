/*
 * Gives each parameter text a constant, so that a misspelt key fails to compile instead of leaving
 * as a new parameter. An event pairs the constants with values, and AnalyticsWrapper hands each
 * key on unchanged beside its converted value. What leaves the game is the text, so renaming a
 * constant changes nothing outside the code, while a changed text begins another parameter.
 * Several names do not match their texts letter for letter; go by the text when comparing with
 * received data.
 */
#pragma once

/// The keys of the events' parameters. A few are reserved, and no event sends them.
namespace Tevo::Vaskor::Analytics::AnalyticsParameter {

// UserID further down differs from this name only in the case of its last letter, but its text is
// "user_id". Mixing them up compiles, and files the value under the other key.
inline constexpr const char* UserId = "uid";
inline constexpr const char* DeviceTimestamp = "device_timestamp";
inline constexpr const char* SessionDelta = "session_delta";
// Texts for numbers of this kind end in "_no", as in "game_no", "run_no" and "screen_no"; the
// constants spell out Number.
inline constexpr const char* EventNumber = "event_no";
inline constexpr const char* EventID = "event_id";
inline constexpr const char* Outcome = "outcome";
inline constexpr const char* Goal = "goal";
// AnalyticsWrapper::SetGameDataVersion uses this key for a user property, not for a parameter of
// one event.
inline constexpr const char* GameDataVersion = "game_data_version";
inline constexpr const char* GameID = "game_id";
inline constexpr const char* GameNumber = "game_no";
inline constexpr const char* SelectedCity = "selected_city";
inline constexpr const char* Character = "character";
inline constexpr const char* CharacterOutfit = "character_outfit";
inline constexpr const char* Board = "board";
inline constexpr const char* BoardAbility = "board_ability";
inline constexpr const char* ScoreMultiplier = "score_multiplier";
// PlayerRunStats counts from 1 within a game, and a revive begins the next run: after two revives
// it stands at 3. GameNumber is the wider count, which AnalyticsHelper takes from the profile.
inline constexpr const char* RunNumber = "run_no";
inline constexpr const char* RunTime = "run_time";
inline constexpr const char* RevivalType = "revival_type";
inline constexpr const char* HoverboardsUsed = "hoverboards_used";
inline constexpr const char* HoverboardHits = "hoverboard_hits";
inline constexpr const char* HeadstartsUsed = "headstarts_used";
inline constexpr const char* ScoreBoostersUsed = "score_boosters_used";
inline constexpr const char* CoinsCollected = "coins_collected";
inline constexpr const char* KeysCollected = "keys_collected";
inline constexpr const char* BoxesCollected = "boxes_collected";
// Singular in the name but plural in the text, unlike KeysCollected and BoxesCollected.
inline constexpr const char* TokenCollected = "tokens_collected";
inline constexpr const char* Score = "score";
inline constexpr const char* EndReason = "end_reason";
inline constexpr const char* LettersCollected = "letters_collected";
inline constexpr const char* ChunkBefore = "chunk_before";
inline constexpr const char* ChunkCurrent = "chunk_current";
inline constexpr const char* ChunkAfter = "chunk_after";
inline constexpr const char* DoubleCoin = "double_coin";
inline constexpr const char* Stumbles = "stumbles";
inline constexpr const char* RunSpeed = "run_speed";
inline constexpr const char* AvgFps = "avg_fps";
// PlayerRunStats keeps its longest frame in milliseconds, so the "2s" in the text is not the unit
// of that figure.
inline constexpr const char* MaxFrameTime = "max_frame_time_2s";
inline constexpr const char* ScreenHeight = "screen_height";
inline constexpr const char* ScreenWidth = "screen_width";
inline constexpr const char* ScreenPpi = "screen_ppi";
inline constexpr const char* Gpu = "gpu";
inline constexpr const char* GpuRam = "gpu_ram";
inline constexpr const char* GpuShaderLevel = "gpu_shader_level";
inline constexpr const char* GpuMaxTextureSize = "gpu_max_texture_size";
inline constexpr const char* GpuScore = "gpu_score";
inline constexpr const char* CpuScore = "cpu_score";
inline constexpr const char* CpuName = "cpu";
inline constexpr const char* CpuThreads = "cpu_threads";
inline constexpr const char* CpuFrequency = "cpu_frequency";
inline constexpr const char* SystemMemory = "system_memory";
inline constexpr const char* DeviceRating = "device_rating";
inline constexpr const char* Type = "type";
inline constexpr const char* Tier = "tier";
inline constexpr const char* LoginTimestamp = "login_timestamp";
inline constexpr const char* Step = "step";
inline constexpr const char* LoadingTime = "loading_time";
inline constexpr const char* Online = "online";
inline constexpr const char* SequenceID = "sequence_id";
inline constexpr const char* Placement = "placement";
inline constexpr const char* Screen = "screen";
inline constexpr const char* Completed = "completed";
inline constexpr const char* RequestStatus = "ad_status";
inline constexpr const char* AdType = "ad_type";
inline constexpr const char* SocialProvider = "social_provider";
inline constexpr const char* Status = "status";
inline constexpr const char* Action = "action";
inline constexpr const char* Transfer = "transfer";
inline constexpr const char* CurrencyType = "currency_type";
inline constexpr const char* CurrencySpent = "currency_spent";
inline constexpr const char* CurrencyBalanceAfter = "currency_balance_after";
// A single text, since a parameter holds a text or a number and not a list. GetScreenNumbersBefore
// puts the last view first and ScreenNumbersSeparator is a comma, so view 100 followed by view 810
// reads "810,100".
inline constexpr const char* ScreensBefore = "screens_before";
inline constexpr const char* ProductType = "product_type";
inline constexpr const char* ProductId = "product_id";
inline constexpr const char* ItemQuantity = "item_quantity";
inline constexpr const char* BundleId = "bundle_id";
inline constexpr const char* DownloadTime = "download_time";
inline constexpr const char* UserID = "user_id";
inline constexpr const char* Target = "target";
inline constexpr const char* Condition = "condition";
inline constexpr const char* MissionSetNumber = "mission_set_no";
inline constexpr const char* Completion = "completion";
inline constexpr const char* Word = "word";
inline constexpr const char* ConsecutiveDays = "consecutive_days";
inline constexpr const char* SeasonHuntId = "season_hunt_id";
inline constexpr const char* SeasonHuntPart = "season_hunt_part";
inline constexpr const char* TokensRequired = "tokens_required";
inline constexpr const char* MailID = "mail_id";
inline constexpr const char* Header = "header";
inline constexpr const char* HasAttachment = "has_attachment";
inline constexpr const char* ItemType = "item_type";
inline constexpr const char* ItemId = "item_id";
inline constexpr const char* PromoCode = "promocode";
// SplitViewConfig yields this number and the text for ScreenName together: "810_EndRun" gives 810
// and "EndRun".
inline constexpr const char* ScreenNumber = "screen_no";
inline constexpr const char* ScreenName = "screen_name";
inline constexpr const char* Age = "age";

}  // namespace Tevo::Vaskor::Analytics::AnalyticsParameter

namespace Tevo::Vaskor::Analytics {

/// For the events: `{{Key::Score, points}}`.
namespace Key = AnalyticsParameter;

}  // namespace Tevo::Vaskor::Analytics
