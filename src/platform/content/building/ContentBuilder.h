#pragma once

#include <deque>
#include <functional>
#include <unordered_map>

#include "platform/content/Mistake.h"
#include "platform/content/building/ContentLibrary.h"
#include "platform/content/building/ValueReader.h"

namespace Platform {

/// Builds objects from entries, in steps small enough to be spread over frames. An object exists as soon as it is asked
/// for and gets its fields in a later step, so assets may refer to each other in circles. When all are filled, their
/// hooks run: first those of the assets that others refer to.
class ContentBuilder {
 public:
  enum class Hooks { Run, Skip };

  explicit ContentBuilder(ContentLibrary& library, Hooks hooks = Hooks::Run) : _library(library), _hooks(hooks) {}

  /// The object of an entry, begun now unless it exists; null after a mistake. `user` is what refers to it.
  Object* Obtain(SourceEntry& entry, const Object* user = nullptr);
  Object* ObtainInline(ValueReader& reader, const Document& written, const TypeInfo* wanted);

  /// Takes one step; false when none was left.
  bool Step();
  void Finish();
  /// The share of the steps known so far that have been taken.
  float Progress() const;

  /// Adds a step that reads at `place`. It is left out when what it builds has been destroyed meanwhile.
  void Later(const AuthoredPlace& place, const Document& written, std::function<void(ValueReader&)> read);

  ContentLibrary& Library() const { return _library; }
  void Report(Mistake mistake) { _mistakes.push_back(std::move(mistake)); }
  std::size_t MistakeCount() const { return _mistakes.size(); }
  Mistakes TakeMistakes();
  /// The entries that it has begun since it was last asked.
  std::vector<SourceEntry*> TakeBegunEntries();

 private:
  struct Unfinished {
    Handle<Object> Whole;
    SourceEntry* Entry;  ///< Null for an inline asset.
    std::vector<Handle<const Object>> Needs;
    bool IsVisited = false;
  };

  Object* Begin(SourceEntry& entry, const Document& written, std::string name, const TypeInfo* wanted);
  Object* BeginAsset(ValueReader& reader, const Document& written, std::string name, const TypeInfo* wanted);
  Unfinished* FindUnfinished(const Object* whole);
  void NoteNeed(const Object* user, const Object* needed);
  void QueueHooks();
  void QueueHooksAfterNeeds(Unfinished& first);

  ContentLibrary& _library;
  Hooks _hooks;
  std::deque<std::function<void()>> _steps;
  std::size_t _stepsTaken = 0;
  std::vector<Unfinished> _unfinished;
  std::unordered_map<std::int32_t, std::size_t> _unfinishedById;
  std::vector<SourceEntry*> _begunEntries;
  Mistakes _mistakes;
};

}  // namespace Platform
