/*
 * Turns written documents into objects by way of one queue of small steps. Asking for an entry or
 * an inline asset creates its object at once and queues the reading of its fields, and that
 * reading may ask for further objects, whose steps join the end of the queue. When the queue has
 * run dry, a hook step is queued for each object begun since the last time, needed objects first.
 * Queued steps hold references to the documents they read, so those must outlive the queue.
 */
#include "platform/content/building/ContentBuilder.h"

#include <algorithm>
#include <utility>

#include "platform/console/Console.h"
#include "platform/content/building/TemplateBuilder.h"
#include "platform/objects/Asset.h"
#include "platform/objects/Component.h"

namespace Platform {
namespace {

void CallAfterLoad(Object& object) {
  if (const auto afterLoad = object.RunTimeType()->AfterLoad) {
    Console::Guard([&] { afterLoad(AddressOf(object)); }, &object);
  }
}

// Whatever is not an asset is cast to a scene object without a check, so `whole` must be one of
// the two.
void RunHooks(Object& whole) {
  if (auto* asset = dynamic_cast<Asset*>(&whole)) {
    CallAfterLoad(*asset);
    return asset->FinishLoading();
  }
  for (Component* component : static_cast<SceneObject&>(whole).GetComponentsInChildren<Component>(Inactive::Include)) {
    if (component) CallAfterLoad(*component);
  }
}

}  // namespace

Object* ContentBuilder::Obtain(SourceEntry& entry, const Object* user) {
  if (!entry.Built && !entry.Body.IsNull()) {
    // Stays false until the hook step of this object, which sets it through the `Entry` noted
    // below.
    entry.IsComplete = false;
    _begunEntries.push_back(&entry);
    entry.Built = Begin(entry, entry.Body, std::string(entry.Name()), nullptr);
    // Begin has just registered the object, so the lookup finds it. Inline assets never come here,
    // which is why their `Entry` stays null.
    if (entry.Built) FindUnfinished(entry.Built)->Entry = &entry;
  }
  // Noted even when the object existed already: it may still be unfinished, and then its hook has
  // to run before that of `user`.
  NoteNeed(user, entry.Built);
  return entry.Built;
}

Object* ContentBuilder::ObtainInline(ValueReader& reader, const Document& written, const TypeInfo* wanted) {
  SourceEntry& entry = *reader.Place().Entry;
  // A part is recognised by the address of its document, so reading the same document again yields
  // the same asset.
  auto part = std::ranges::find(entry.Parts, &written, &SourceEntry::Part::Written);
  if (part == entry.Parts.end()) part = entry.Parts.insert(part, {&written});
  if (!part->Built) {
    std::string name(written.TextOf("name"));
    // The second unnamed part of an entry called "Lamp" becomes "Lamp.2".
    if (name.empty()) name = Format("{0}.{1}", entry.Name(), part - entry.Parts.begin() + 1);
    part->Built = Begin(entry, written, std::move(name), wanted);
  }
  NoteNeed(reader.Place().Whole, part->Built);
  return part->Built;
}

Object* ContentBuilder::Begin(SourceEntry& entry, const Document& written, std::string name, const TypeInfo* wanted) {
  ValueReader reader(*this, {.Entry = &entry});
  const std::string_view type = written.TextOf("type");
  Object* whole = type == "Template" || type == "Scene" ? BeginTemplate(*this, entry, written, std::move(name))
                                                        : BeginAsset(reader, written, std::move(name), wanted);
  if (!whole) return nullptr;
  // The size before the push is the index of the record added next, so these two lines must keep
  // their order. An index stays right when the vector moves its records.
  _unfinishedById[whole->Id()] = _unfinished.size();
  _unfinished.push_back({.Whole = whole});
  return whole;
}

Object* ContentBuilder::BeginAsset(ValueReader& reader, const Document& written, std::string name,
                                   const TypeInfo* wanted) {
  // A written type wins over `wanted`, which only serves when it is an asset class that can be
  // created.
  const TypeInfo* type = wanted;
  if (const Document* typeName = written.Find("type")) {
    type = reader.FindType(*typeName, TypeOf<Asset>());
  } else if (!wanted || !wanted->New || !wanted->DerivesFrom(TypeOf<Asset>())) {
    reader.Report(written, "\"type\" must say which kind of asset this is");
    return nullptr;
  }
  if (!type) return nullptr;

  Asset* asset = CreateUnloadedAsset(*type, std::move(name));
  // Only the unfilled asset exists when this returns. The raw pointer is used in the step after
  // Later has checked the place.
  Later({.Entry = reader.Place().Entry, .Whole = asset}, written, [=, &written](ValueReader& fields) {
    fields.ReadRecord(*type, AddressOf(*asset), written, {"type", "name"});
  });
  return asset;
}

void ContentBuilder::Later(const AuthoredPlace& place, const Document& written,
                           std::function<void(ValueReader&)> read) {
  _steps.push_back([this, place, &written, read = std::move(read)] {
    if (!place.Whole) return;
    ValueReader reader(*this, place);
    try {
      read(reader);
    } catch (const std::exception& error) {
      // An exception spoils only this step: it becomes a mistake, and the queue goes on. The text
      // is passed as an argument so that braces in it are not taken for placeholders.
      reader.Report(written, "{0}", error.what());
    }
  });
}

bool ContentBuilder::Step() {
  // Hooks may ask for more content. Its steps then join the queue, and its own hooks are queued
  // when that is empty again.
  if (_steps.empty()) QueueHooks();
  if (_steps.empty()) {
    _stepsTaken = 0;
    return false;
  }
  // Moved out and popped before it runs, because a step may add steps or take some itself.
  const std::function<void()> step = std::move(_steps.front());
  _steps.pop_front();
  ++_stepsTaken;
  step();
  return true;
}

void ContentBuilder::Finish() {
  while (Step()) continue;
}

float ContentBuilder::Progress() const {
  // Each unfinished object stands for a hook step that is yet to be queued. The 1 avoids a
  // division by zero and keeps the result below 1: with 3 taken, 4 queued and 2 unfinished it is 3
  // / 10. The share can fall when a step adds others.
  return static_cast<float>(_stepsTaken) / (_stepsTaken + _steps.size() + _unfinished.size() + 1);
}

Mistakes ContentBuilder::TakeMistakes() { return std::exchange(_mistakes, {}); }

std::vector<SourceEntry*> ContentBuilder::TakeBegunEntries() { return std::exchange(_begunEntries, {}); }

ContentBuilder::Unfinished* ContentBuilder::FindUnfinished(const Object* whole) {
  const auto found = whole ? _unfinishedById.find(whole->Id()) : _unfinishedById.end();
  return found == _unfinishedById.end() ? nullptr : &_unfinished[found->second];
}

void ContentBuilder::NoteNeed(const Object* user, const Object* needed) {
  if (Unfinished* unfinished = FindUnfinished(user)) unfinished->Needs.emplace_back(needed);
}

void ContentBuilder::QueueHooks() {
  for (Unfinished& unfinished : _unfinished) {
    if (!unfinished.IsVisited) QueueHooksAfterNeeds(unfinished);
  }
  // The queued steps hold copies of what they need, so the records can go.
  _unfinished.clear();
  _unfinishedById.clear();
}

// Walks the needs depth first, with a trail in place of recursion, and queues an object once its
// needs have been visited. Marking an object before its needs are followed ends circles: if A and
// B need each other and A comes first, B is queued before A.
void ContentBuilder::QueueHooksAfterNeeds(Unfinished& first) {
  first.IsVisited = true;
  std::vector<std::pair<Unfinished*, std::size_t>> trail{{&first, 0}};  // Each with the next of its needs.
  while (!trail.empty()) {
    auto& [current, nextNeed] = trail.back();
    if (nextNeed < current->Needs.size()) {
      Unfinished* needed = FindUnfinished(current->Needs[nextNeed++]);
      // Adding to the trail may move its elements, so `current` and `nextNeed` must not be used
      // after this.
      if (needed && !std::exchange(needed->IsVisited, true)) trail.emplace_back(needed, 0);
      continue;
    }
    _steps.push_back([this, whole = current->Whole, entry = current->Entry] {
      if (!whole) return;
      // Set before the hooks run and also when they are skipped, so a hook that loads its own
      // entry is handed the object.
      if (entry) entry->IsComplete = true;
      if (_hooks == Hooks::Run) RunHooks(*whole);
    });
    trail.pop_back();
  }
}

}  // namespace Platform
