/*
 * Supplies the values that analytics events share: ids, screen names and numbers, product kinds,
 * device facts and the statistics of the current run. StartNewGame begins a game with fresh
 * statistics and a new id, and ResetRunStats begins a further run after a revival. The Update
 * methods copy the state of the track, the runner and the frame rate into `RunStats` at the moment
 * of the call, so they have to be called before an event reads those fields.
 */
#include "analytics/AnalyticsHelper.h"

#include "device/FramerateTracker.h"
#include "meta/CompoundIds.h"
#include "meta/IGameState.h"
#include "meta/data/ProductData.h"
#include "meta/profile/ProfileState.h"
#include "platform/crypto/Encoding.h"
#include "platform/crypto/Guid.h"
#include "platform/device/Device.h"
#include "platform/text/Clock.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "track/chunks/Chunk.h"
#include "track/chunks/ChunkBuilder.h"
#include "track/route/RouteGenerationSystem.h"

namespace Tevo::Vaskor::Analytics {

using Meta::Data::ProductData;
using Meta::Data::ProductType;

void AnalyticsHelper::Describe(TypeBuilder<AnalyticsHelper>& type) {
  type.Base<Asset>();
  type.Field("_routeSystem", &AnalyticsHelper::_routeSystem);
  type.Field("_characterSystem", &AnalyticsHelper::_characterSystem);
}

std::string AnalyticsHelper::GenerateAnalyticsID() {
  // The 16 bytes of a Guid give 24 characters of Base64, the last two of them padding, so an id
  // has 22.
  return std::string(TrimEnd(ToBase64(Guid::NewRandom().ToBytes()), "="));
}

std::int64_t AnalyticsHelper::UnixTimeMilliseconds() {
  return (Clock::UtcNow() - DateTime::UnixEpoch()).Ticks() / TimeSpan::TicksPerMillisecond;
}

ScreenIdentity AnalyticsHelper::SplitViewConfig(const Asset& view) {
  const std::vector<std::string> parts = Split(view.Name(), ViewSeparator);
  // A name must have exactly two parts, the first a number: 12 and "Shop" give {12, "Shop"}. Any
  // other name gives a default ScreenIdentity.
  const std::optional<int> number = parts.size() == 2 ? TryParseNumber<int>(parts[0]) : std::nullopt;
  return number ? ScreenIdentity{*number, parts[1]} : ScreenIdentity{};
}

std::string AnalyticsHelper::GetScreenNumbersBefore(const std::vector<Handle<Asset>>& views) {
  std::vector<std::string> numbers;
  // Walks from the back, so views numbered 3, 7 and 12 are listed as 12, 7, 3. Empty handles are
  // skipped.
  for (auto view = views.rbegin(); view != views.rend(); ++view)
    if (*view) numbers.push_back(std::to_string(SplitViewConfig(**view).Number));
  return Join(ScreenNumbersSeparator, numbers);
}

AnalyticsProductType AnalyticsHelper::GetAnalyticsProductTypeDescription(const ProductData& product) {
  using enum AnalyticsProductType;
  switch (product.ProductType) {
    case ProductType::CurrencyPack: return Consumable;
    // One product type covers two analytics kinds: the character itself, sold with its default
    // outfit, and a further outfit for it. Boards are split in the same way.
    case ProductType::Character: return CheckIfCharacterIsDefault(product) ? Character : Outfit;
    case ProductType::Hoverboard: return CheckIfHoverboardIsDefault(product) ? Board : BoardAbility;
    case ProductType::LootBox: return LootBox;
    case ProductType::City: return City;
    case ProductType::Upgrade: return Upgrade;
    case ProductType::Bundle: return Bundle;
  }
  return None;
}

bool AnalyticsHelper::CheckIfCharacterIsDefault(const ProductData& product) {
  const std::optional<std::string> outfit = CharacterOutfitIdentifier::FromID(product.GetMainItemId()).Outfit;
  return IsNullOrEmpty(outfit) || outfit == DefaultProduct;
}

bool AnalyticsHelper::CheckIfHoverboardIsDefault(const ProductData& product) {
  return BoardUpgradeIdentifier::FromID(product.GetMainItemId()).Upgrade.value_or(DefaultProduct) == DefaultProduct;
}

std::string AnalyticsHelper::GetTrimmedGPUName() {
  // The mark is cut out whole, and after lowering the case, or its letters would survive the
  // filter below: "Example(TM) GPU 640" becomes "examplegpu640".
  std::string name = Replace(ToLower(Device::Facts().GraphicsName), "(tm)", "");
  std::erase_if(name, [](char letter) { return !IsAsciiLetter(letter) && !IsAsciiDigit(letter); });
  return name;
}

int AnalyticsHelper::CurrentGameNumber() const {
  const std::shared_ptr<ProfileState> profile = IGameState::CurrentProfile();
  return profile ? profile->TotalRuns : 0;
}

const std::string& AnalyticsHelper::CurrentBootstrapSequenceID() {
  // Made on first use and then kept, so events that ask later get the same id.
  if (_currentBootstrapSequenceID.empty()) _currentBootstrapSequenceID = GenerateAnalyticsID();
  return _currentBootstrapSequenceID;
}

void AnalyticsHelper::StartNewGame() {
  ResetRunStats(false);
  CurrentGameID = GenerateAnalyticsID();
}

void AnalyticsHelper::ResetRunStats(bool revived) {
  // A revival carries over the run number and the last run's coins and score: run 2 becomes run 3.
  // All other fields return to their defaults, and a new game keeps nothing.
  const PlayerRunStats before = revived ? RunStats : PlayerRunStats();
  RunStats = {.RunNumber = before.RunNumber + 1,
              .CoinsCollectedLastRun = before.CoinsCollectedLastRun,
              .ScoreLastRun = before.ScoreLastRun};
  HasSentRunFinishedEvent = false;
}

void AnalyticsHelper::UpdateAdjacentChunks() {
  const CharacterMotor* motor = _characterSystem->Motor();
  const auto& chunks = _routeSystem->Context().ChunkBuilder;
  if (!motor || !chunks) return;
  const Vector3 place = motor->WorldBodyCenterPosition();
  // A name is written only when its chunk is found, so a failed search leaves the last known name
  // in place.
  if (const Chunk* current = chunks->FindCurrentChunk(place)) {
    RunStats.ChunkCurrent = current->Name();
    if (current->Previous) RunStats.ChunkBefore = current->Previous->Name();
  }
  if (const Chunk* next = chunks->FindNextChunk(place)) RunStats.ChunkAfter = next->Name();
}

void AnalyticsHelper::UpdateRunSpeed() {
  // The fraction is cut off, so 17.9 is stored as 17; without a motor the old speed stays.
  if (const CharacterMotor* motor = _characterSystem->Motor()) RunStats.RunSpeed = static_cast<int>(motor->Velocity.z);
}

void AnalyticsHelper::UpdateFramerateTracking() {
  const Handle<FramerateTracker> tracker = FramerateTracker::Instance();
  if (!tracker) return;
  RunStats.AvgFps = tracker->AverageFps();
  RunStats.MaxFrameTimeLastSeconds = tracker->MaxFrameTimeMs();
}

}  // namespace Tevo::Vaskor::Analytics
