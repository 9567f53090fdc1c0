/*
 * Loads content at once or spread over frames, and closes bundles. Load runs a builder of its own
 * to the end, while jobs share `_builder` and are stepped in order during the input phase, within
 * a time budget. `_stepsUnderWay` tells calls made from inside a step from those made outside. A
 * closed bundle is held until no job is left, since queued steps may still read its documents.
 */
#include "platform/content/building/ContentStore.h"

#include "platform/base/ScopeExit.h"
#include "platform/console/Console.h"
#include "platform/content/IPreparable.h"
#include "platform/content/building/UnusedObjects.h"
#include "platform/loop/Time.h"

namespace Platform {
namespace {

/// A step takes about as long as a few readings of the clock.
constexpr int StepsBetweenClockReadings = 4;

bool LacksDependency(const ContentSource& source, const ContentLibrary& library) {
  const auto isOpen = [&](const std::string& name) {
    return std::any_of(library.Bundles.begin(), library.Bundles.end(),
                       [&](const auto& bundle) { return bundle->Name() == name; });
  };
  return !std::all_of(source.Dependencies.begin(), source.Dependencies.end(), isOpen);
}

/// What a missing bundle has left with holes is not handed out, and is built anew when it is next asked for.
void ReportMistakes(ContentBuilder& builder, const std::vector<SourceEntry*>& built) {
  if (builder.MistakeCount() == 0) return;
  Console::WriteError("The content has mistakes:\n{0}", ListMistakes(builder.TakeMistakes()));

  const auto hasHoles = [&](const SourceEntry* entry) { return LacksDependency(*entry->Source, builder.Library()); };
  // When every dependency is open, the mistakes are only written out and the objects stay.
  if (std::none_of(built.begin(), built.end(), hasHoles)) return;
  // One entry with holes condemns all entries of the batch outside the resources, as they may
  // refer to each other.
  for (const SourceEntry* entry : built) {
    const bool isResource = entry->Source->Name().empty();
    if (isResource) continue;
    for (const Handle<Object>& object : entry->Objects()) Destroy(object);
  }
}

}  // namespace

Object* ContentStore::Load(SourceEntry& entry) {
  if (entry.Built && entry.IsComplete) return entry.Built;
  // Completes what a job has begun. If this entry was part of it, the builder below finds it built
  // and has nothing to do.
  FinishCurrentEntry();

  // Keeps hooks that load more content during this call from driving the shared builder.
  ++_stepsUnderWay;
  const ScopeExit leave([this] { --_stepsUnderWay; });
  ContentBuilder builder(Library);
  builder.Obtain(entry);
  builder.Finish();
  ReportMistakes(builder, builder.TakeBegunEntries());
  // Read only now, because ReportMistakes may have destroyed the object.
  return entry.Built;
}

std::shared_ptr<const AssetRequest> ContentStore::LoadAsync(std::vector<SourceEntry*> entries, bool withParts) {
  return _jobs.emplace_back(Job{std::move(entries), withParts, std::make_shared<AssetRequest>()}).Request;
}

void ContentStore::RunPhase(FramePhase phase) {
  if (phase != FramePhase::Input) return;
  // A job ends only after the shared builder has run dry, so without jobs no queued step can need
  // a closed bundle.
  if (_jobs.empty()) return _closed.clear();
  const TimeBudget budget(MillisecondsPerFrame);
  for (int steps = 1; StepJobs(); ++steps) {
    // The clock is first read after the fourth step, so a frame takes at least four steps if there
    // are that many.
    if (steps % StepsBetweenClockReadings == 0 && budget.IsSpent()) return;
  }
}

// The order of the cases matters: the builder's steps come first, then the next entry is begun,
// and only when all are built is the job prepared and concluded.
bool ContentStore::StepJobs() {
  if (_jobs.empty()) return false;
  ++_stepsUnderWay;
  const ScopeExit leave([this] { --_stepsUnderWay; });
  Job& job = _jobs.front();
  if (_builder.Step()) {
    // `Begun` already counts the entry under way. With the second of four entries half done, this
    // is (2 - 1 + 0.5) / 4 = 0.375.
    const float progress = (job.Begun - 1 + _builder.Progress()) / job.Entries.size();
    // The builder's share falls when new steps turn up, but the reported progress must not go
    // back.
    job.Request->Progress = std::max(job.Request->Progress, progress);
  } else if (job.Begun < job.Entries.size()) {
    if (SourceEntry* entry = job.Entries[job.Begun++]) _builder.Obtain(*entry);
  } else {
    // False ends the work for this frame. The job stays at the front and is asked again in the
    // next.
    if (!PrepareBuilt(job)) return false;
    Conclude(job);
    _jobs.pop_front();
  }
  return true;
}

/// Whoever loads at once must not be handed what a job has only half built.
void ContentStore::FinishCurrentEntry() {
  // A step that is already running must not be overtaken by the steps queued behind it, so calls
  // from inside one do nothing here.
  if (_stepsUnderWay > 0) return;
  ++_stepsUnderWay;
  const ScopeExit leave([this] { --_stepsUnderWay; });
  _builder.Finish();
}

// Called again each frame while objects are waiting. Only the first call finds begun entries to
// collect, and later ones just ask the remaining objects again.
bool ContentStore::PrepareBuilt(Job& job) {
  const std::vector<SourceEntry*> built = _builder.TakeBegunEntries();
  ReportMistakes(_builder, built);
  for (const SourceEntry* entry : built) {
    for (const Handle<Object>& object : entry->Objects()) job.Unprepared.push_back(object);
  }
  std::erase_if(job.Unprepared, [](const Handle<Object>& object) {
    // A destroyed object gives a null pointer here and so drops out of the list rather than
    // holding up the job.
    auto* preparable = dynamic_cast<IPreparable*>(object.Get());
    return !preparable || preparable->Prepare();
  });
  return job.Unprepared.empty();
}

void ContentStore::Conclude(Job& job) {
  AssetRequest& request = *job.Request;
  for (const SourceEntry* entry : job.Entries) {
    // Entries that failed or whose bundle was closed are left out, so there may be fewer assets
    // than entries.
    if (!entry || !entry->Built) continue;
    const std::vector<Handle<Object>> objects = job.WithParts ? entry->Objects() : std::vector{entry->Built};
    request.Assets.insert(request.Assets.end(), objects.begin(), objects.end());
  }
  request.Progress = 1;
  request.IsDone = true;
}

void ContentStore::Close(const std::shared_ptr<ContentSource>& bundle, bool destroyLoaded) {
  // Objects that are to be kept must not stay half filled. Those about to be destroyed need no
  // finishing, as their steps are left out.
  if (!destroyLoaded) FinishCurrentEntry();
  for (Job& job : _jobs) {
    for (std::size_t i = job.Begun; i < job.Entries.size(); ++i) {
      // Set to null rather than erased, so that `Begun` and the entry count used for progress stay
      // right.
      if (job.Entries[i] && job.Entries[i]->Source == bundle.get()) job.Entries[i] = nullptr;
    }
  }
  std::erase(Library.Bundles, bundle);
  _closed.push_back(bundle);

  for (const SourceEntry& entry : bundle->Entries()) {
    for (const Handle<Object>& object : entry.Objects()) {
      if (destroyLoaded) {
        Destroy(object);
      } else {
        _keptObjects.push_back(object);
      }
    }
  }
}

void ContentStore::DestroyUnused() {
  for (const Handle<Object>& unused : FindUnused(_keptObjects)) Destroy(unused);
  // Also forgets objects that were destroyed elsewhere in the meantime.
  std::erase_if(_keptObjects, [](const Handle<Object>& object) { return !object; });
}

}  // namespace Platform
