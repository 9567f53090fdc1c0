#pragma once

#include <deque>
#include <memory>

#include "platform/content/AssetRequest.h"
#include "platform/content/building/ContentBuilder.h"
#include "platform/loop/Module.h"

namespace Platform {

/// The content of the running game: its open sources and the loads that are under way.
class ContentStore : public Module {
 public:
  static constexpr double MillisecondsPerFrame = 3;

  /// The entry's object, complete; null when it cannot be built.
  Object* Load(SourceEntry& entry);
  /// Builds the entries during the next frames. With `withParts` their inline assets are in the result too.
  std::shared_ptr<const AssetRequest> LoadAsync(std::vector<SourceEntry*> entries, bool withParts = false);

  void Open(std::shared_ptr<ContentSource> bundle) { Library.Bundles.push_back(std::move(bundle)); }
  void Close(const std::shared_ptr<ContentSource>& bundle, bool destroyLoaded);
  /// Destroys what was kept of closed bundles and is not referred to by a registered field of anything else.
  void DestroyUnused();

  void RunPhase(FramePhase phase) override;

  ContentLibrary Library;

 private:
  struct Job {
    std::vector<SourceEntry*> Entries;
    bool WithParts;
    std::shared_ptr<AssetRequest> Request;
    std::size_t Begun = 0;
    std::vector<Handle<Object>> Unprepared;
  };

  /// Takes one step of the oldest job; false when there is none, or it waits for workers.
  bool StepJobs();
  void FinishCurrentEntry();
  bool PrepareBuilt(Job& job);
  void Conclude(Job& job);

  ContentBuilder _builder{Library};
  std::deque<Job> _jobs;
  /// Hooks and constructors may load or unload content in the middle of a step.
  int _stepsUnderWay = 0;
  /// Closed bundles, kept until no step can still be reading them.
  std::vector<std::shared_ptr<ContentSource>> _closed;
  std::vector<Handle<Object>> _keptObjects;
};

}  // namespace Platform
