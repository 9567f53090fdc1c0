/*
 * Chooses the section that comes next at a given distance. OnPrepare fills the queue with the
 * intro and, if still needed, the tutorial; the landing event inserts landings into it.
 * GetNextSection serves the front of the queue once it is due, and otherwise draws from the
 * entries by weight. It notes where each served section ends, and IsCandidate reads those ends to
 * keep repeats apart. OnPrepare has to come before the first request, since it fills the queue and
 * forgets the old ends.
 */
#include "track/sections/WeightedScheduler.h"

#include "core/channels/EventChannel.h"
#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "track/WeightedDraw.h"

namespace Tevo::Vaskor {

void Scheduler::Describe(TypeBuilder<Scheduler>& type) { type.Base<Asset>(); }

void SpawnEntry::Describe(TypeBuilder<SpawnEntry>& type) {
  type.Field("Section", &SpawnEntry::Section);
  type.Field("Weight", &SpawnEntry::Weight);
  type.Field("MinimumZ", &SpawnEntry::MinimumZ);
  type.Field("MaximumZ", &SpawnEntry::MaximumZ);
  type.Field("RequestedZ", &SpawnEntry::RequestedZ);
}

void WeightedScheduler::Describe(TypeBuilder<WeightedScheduler>& type) {
  type.Base<Scheduler>();
  type.Field("_entries", &WeightedScheduler::_entries);
  type.Field("_introSection", &WeightedScheduler::_introSection);
  type.Field("_tutorialSection", &WeightedScheduler::_tutorialSection);
  type.Field("_fallbackSection", &WeightedScheduler::_fallbackSection);
  type.Field("_landingSection", &WeightedScheduler::_landingSection);
  type.Field("_scheduleLandingEvent", &WeightedScheduler::_scheduleLandingEvent);
  type.Field("_landingLead", &WeightedScheduler::_landingLead);
  type.Field("_minimumRepeatDistance", &WeightedScheduler::_minimumRepeatDistance);
}

void WeightedScheduler::OnPrepare(Common::TevoRandom&) {
  // Both entries have a requested distance of 0, so they are due from the start, and the intro
  // goes first because it is at the front.
  _entryQueue = {{_introSection}};
  const auto profile = IGameState::CurrentProfile();
  if (profile && !profile->TutorialState.RunTutorialCompleted) _entryQueue.push_back({_tutorialSection});
  _lastSpawnEndPositions.Clear();

  if (_scheduleLandingEvent) {
    // Removing the listener first keeps a second OnPrepare from registering it twice, which would
    // queue each landing twice.
    _scheduleLandingEvent->RemoveListener(this, &WeightedScheduler::HandleOnLandingScheduled);
    _scheduleLandingEvent->AddListener(this, &WeightedScheduler::HandleOnLandingScheduled);
  }
}

void WeightedScheduler::HandleOnLandingScheduled(float wantedPosition) {
  // With a lead of 40, a landing wanted at 1000 is queued for 960. One wanted at 30 stays at 30,
  // as it would otherwise turn negative.
  const float position = wantedPosition > _landingLead ? wantedPosition - _landingLead : wantedPosition;
  const auto isLater = [position](const SpawnEntry& entry) { return entry.RequestedZ > position; };
  // Going in before the first later entry keeps the queue sorted, which TakeNextEntry relies on,
  // as it looks only at the front. At equal distances the newcomer goes behind.
  _entryQueue.insert(std::find_if(_entryQueue.begin(), _entryQueue.end(), isLater),
                     {.Section = _landingSection, .RequestedZ = position, .WantedZ = wantedPosition});
}

SectionConfig* WeightedScheduler::GetNextSection(int distance, Common::TevoRandom& random, float& requestedPosition) {
  const auto position = static_cast<float>(distance);
  const std::optional<SpawnEntry> entry = TakeNextEntry(position, random);
  requestedPosition = entry ? entry->RequestedZ : 0;
  if (!entry) {
    Console::WriteWarning("LevelGen: No available section to spawn. Using fallback");
    return _fallbackSection;
  }
  // A section of size 300 placed at 500 ends at 800. With a repeat distance of 1900 it can be
  // drawn again from 2700 on. The fallback returns earlier and leaves no end.
  if (entry->Section) _lastSpawnEndPositions[entry->Section->Id()] = position + entry->Section->MaxSize();
  return entry->Section;
}

std::optional<SpawnEntry> WeightedScheduler::TakeNextEntry(float position, Common::TevoRandom& random) {
  if (HasQueuedSection() && _entryQueue.front().RequestedZ <= position) {
    const SpawnEntry due = _entryQueue.front();
    _entryQueue.erase(_entryQueue.begin());
    // Remembers the landing by the position that was asked for, not by the earlier one under which
    // it was queued.
    if (due.Section == _landingSection) _servedLanding = due.WantedZ;
    return due;
  }
  const auto weightHere = [&](const SpawnEntry& entry) { return IsCandidate(entry, position) ? entry.Weight : 0; };
  const SpawnEntry* drawn = DrawByWeight(_entries, random, weightHere);
  return drawn ? std::optional(*drawn) : std::nullopt;
}

// The distance bounds shut out their own value, but the repeat distance lets it in: a MinimumZ of
// 500 refuses 500, while a section that may return from 2700 is allowed at 2700.
bool WeightedScheduler::IsCandidate(const SpawnEntry& entry, float position) const {
  if (!entry.Section) return false;
  if (entry.MinimumZ > 0 && position <= entry.MinimumZ) return false;
  if (entry.MaximumZ > 0 && position >= entry.MaximumZ) return false;
  const float* lastEnd = _lastSpawnEndPositions.Find(entry.Section->Id());
  return !lastEnd || position >= *lastEnd + _minimumRepeatDistance;
}

// A chunk that two sections share is listed twice.
std::vector<Handle<Chunk>> WeightedScheduler::GetAllChunkTemplates() const {
  std::vector<Handle<Chunk>> chunks;
  for (const SpawnEntry& entry : _entries) {
    if (!entry.Section) continue;
    for (const auto& chunk : entry.Section->GetChunkTemplates()) chunks.push_back(chunk);
  }
  return chunks;
}

}  // namespace Tevo::Vaskor
