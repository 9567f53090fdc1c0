#pragma once

#include "platform/base/Dictionary.h"
#include "track/sections/Scheduler.h"

namespace Tevo::Vaskor {

struct SpawnEntry {
  static void Describe(TypeBuilder<SpawnEntry>& type);

  Handle<SectionConfig> Section;
  int Weight = 0;
  /// The section starts strictly between the two; 0 is no bound.
  float MinimumZ = 0;
  float MaximumZ = 0;
  float RequestedZ = 0;
  /// Of a landing, as it was asked for.
  float WantedZ = 0;
};

/// Serves the intro, the tutorial and landings when they are due, and otherwise draws by weight among the sections
/// that suit the distance and have not been seen lately.
class WeightedScheduler : public Scheduler {
 public:
  static void Describe(TypeBuilder<WeightedScheduler>& type);

  void OnPrepare(Common::TevoRandom& random) override;
  bool HasQueuedSection() const override { return !_entryQueue.empty(); }
  SectionConfig* GetNextSection(int distance, Common::TevoRandom& random, float& requestedPosition) override;
  float ServedLanding() const override { return _servedLanding; }
  std::vector<Handle<Chunk>> GetAllChunkTemplates() const override;

 private:
  void HandleOnLandingScheduled(float position);
  std::optional<SpawnEntry> TakeNextEntry(float position, Common::TevoRandom& random);
  bool IsCandidate(const SpawnEntry& entry, float position) const;

  std::vector<SpawnEntry> _entries;
  Handle<SectionConfig> _introSection;
  Handle<SectionConfig> _tutorialSection;
  Handle<SectionConfig> _fallbackSection;
  Handle<SectionConfig> _landingSection;
  Handle<Common::EventChannelFloat> _scheduleLandingEvent;
  /// A landing can only follow the chunk that lies where it is wanted. Asking this much earlier, about half a chunk,
  /// makes flights as long as they are meant to be on average.
  float _landingLead = 0;
  float _minimumRepeatDistance = 1900;

  /// By rising requested distance.
  std::vector<SpawnEntry> _entryQueue;
  float _servedLanding = 0;
  /// By the section's id.
  Dictionary<std::int32_t, float> _lastSpawnEndPositions;
};

}  // namespace Tevo::Vaskor
