// How authored values name objects: "@Name", "#Child/Path", inline assets, and the bindings of designer events.
#include <algorithm>

#include "platform/content/building/ContentBuilder.h"
#include "platform/content/building/Names.h"
#include "platform/content/building/ValueReader.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

/// The descendants of that name on the highest level that has any.
template <class Filter>
std::vector<SceneObject*> NearestNamed(const SceneObject& top, std::string_view name, const Filter& isLeftOut) {
  // The search goes down one generation at a time, starting with the children, so `top` itself is
  // not a candidate. It ends at the first generation with a match or when there are no more
  // descendants.
  std::vector<SceneObject*> level(top.Children().begin(), top.Children().end()), found;
  while (found.empty() && !level.empty()) {
    // The exchange takes this generation out and leaves `level` empty, so that the children can be
    // gathered in it while the loop runs.
    for (SceneObject* object : std::exchange(level, {})) {
      if (object->Name() == name && !isLeftOut(object)) found.push_back(object);
      // An object that is left out still passes its children on, so a match below it can be found.
      level.insert(level.end(), object->Children().begin(), object->Children().end());
    }
  }
  return found;
}

// An object without a run-time type has no operations. A true result also tells `OperationTakes`
// that it may follow the type pointer.
bool HasOperation(const Object& object, std::string_view name) {
  return object.RunTimeType() && object.RunTimeType()->FindOperation(name);
}

// Operations may share a name and differ in what they take, so one of that name with the right
// kind is enough. `Target` must be set.
bool OperationTakes(const DesignerBinding& binding, ArgumentKind kind) {
  const std::vector<OperationInfo>& operations = binding.Target->RunTimeType()->Operations;
  return std::any_of(operations.begin(), operations.end(), [&](const OperationInfo& operation) {
    return operation.Name == binding.Operation && operation.Takes == kind;
  });
}

// An entry "icons/close" of the bundle "ui" gives "@ui:icons/close", and one of the source without
// a name gives "@icons/close".
std::string QualifiedName(const SourceEntry* entry) {
  return "@" + entry->Source->Name() + (entry->Source->Name().empty() ? "" : ":") + entry->Path;
}

}  // namespace

// The slot is offered the object itself first. If it does not fit and is a scene object, its
// components are offered in their order, and the first that fits is taken.
void ValueReader::ReadHandle(const ValueType& type, void* value, const Document& written) {
  Object* target = written.IsNull() ? nullptr : FindObject(written, type.Type());
  // A written null and a reference that was not found both arrive here as a null target.
  if (type.SetObject(value, target)) return;

  const std::string wanted = Types::ShortNameOf(*type.SlotType);
  const auto* owner = dynamic_cast<const SceneObject*>(target);
  if (!owner) {
    return Report(written, "\"{0}\" is a {1}, not a {2}", target->Name(), Types::ShortNameOf(typeid(*target)), wanted);
  }
  for (Component* component : owner->Components()) {
    if (type.SetObject(value, component)) return;
  }
  Report(written, "the object \"{0}\" has no {1}", owner->Name(), wanted);
}

// The form of the value decides where to look: a record is built inline, "@" goes to the library
// and "#" into the current template. `wanted` does not narrow a "#" reference, so the caller has
// to match the type.
Object* ValueReader::FindObject(const Document& written, const TypeInfo* wanted) {
  if (written.IsRecord()) return _builder.ObtainInline(*this, written, wanted);
  const std::string_view reference = written.Text;
  if (reference.starts_with('@')) {
    SourceEntry* entry = FindEntry(reference.substr(1), wanted, written);
    return entry ? _builder.Obtain(*entry, _place.Whole) : nullptr;
  }
  if (!Expect(reference.starts_with('#'), written, "\"@Name\", \"#Path\" or an asset")) return nullptr;
  if (_place.Root) return FindAtPath(*_place.Root, reference.substr(1), written);
  Report(written, "\"{0}\" names an object, but this is not part of a template", reference);
  return nullptr;
}

// Exactly one entry must match. None and several are both reported and give null, so an ambiguous
// name is not settled by order.
SourceEntry* ValueReader::FindEntry(std::string_view name, const TypeInfo* wanted, const Document& at) {
  ContentSource& source = *_place.Entry->Source;
  const std::vector<SourceEntry*> entries = _builder.Library().Find(source, name, wanted);
  if (entries.empty()) {
    Report(at, source.Name().empty() ? "no resource is named \"{0}\"" : "nothing is named \"{0}\"", name);
    return nullptr;
  }
  if (entries.size() > 1) {
    Report(at, "\"{0}\" may be any of {1}", name, Join(", ", entries, QualifiedName));
    return nullptr;
  }
  const std::string& home = entries.front()->Source->Name();
  // Bundles that are referred to are noted here, and `AssetBundle::ToFile` writes them out. The
  // source itself and the one without a name are not noted.
  if (!home.empty() && home != source.Name()) source.Dependencies.insert(home);
  return entries.front();
}

void ValueReader::CheckBundleHolds(std::string_view bundle, std::string_view name, const Document& at) {
  const ContentLibrary& library = _builder.Library();
  const auto holdsIt = [&](const auto& source) { return source->Name() == bundle && !source->Named(name).empty(); };
  // Outside packing nothing is reported. A missing bundle and a bundle without that name lead to
  // the same message.
  if (!library.IsBeingPacked || std::any_of(library.Bundles.begin(), library.Bundles.end(), holdsIt)) return;
  Report(at, "there is no \"{0}\" in a bundle \"{1}\"", name, bundle);
}

// "Door/Hinge:Joint" is split at the colon into the path "Door/Hinge" and the class "Joint".
// Without a colon the whole text is the path and the scene object itself is the result.
Object* ValueReader::FindAtPath(SceneObject& root, std::string_view path, const Document& at) {
  const std::size_t colon = path.find(':');
  SceneObject* object = FindSceneObject(root, path.substr(0, colon), at);
  if (!object || colon == path.npos) return object;

  const std::string_view className = path.substr(colon + 1);
  // Several types may go by one name, so each is tried until the object has a component of it.
  for (const TypeInfo* type : TypesNamed(className, TypeOf<Component>())) {
    if (Component* component = object->GetComponent(*type)) return component;
  }
  Report(at, "the object \"{0}\" has no {1}", object->Name(), className);
  return nullptr;
}

// The path is first followed exactly, child by child. Only if that fails may steps skip levels:
// with Body/Arm/Wrist/Hand under the root, "Arm/Hand" fails at first, then finds Arm two levels
// down and Hand two below it.
SceneObject* ValueReader::FindSceneObject(SceneObject& root, std::string_view path, const Document& at) {
  const std::vector<std::string> steps = Split(path, '/', EmptyPieces::Drop);
  // A leading dot starts at the object being read, other paths at the root. An empty path is the
  // root itself.
  SceneObject* object = path.starts_with('.') ? _place.Here.Get() : &root;
  for (const std::string& step : steps) {
    if (!object || step == ".") continue;
    // Going up from the root gives null, so a path cannot climb out of the template. After a null
    // the other steps are skipped.
    object = step == ".." ? (object == &root ? nullptr : object->Parent()) : object->FindChild(step);
  }
  // An object whose id is above `LastOwnId` is foreign, except the root. Without that id nothing
  // is foreign.
  const auto isForeign = [this](const SceneObject* found) {
    return _place.LastOwnId && found != _place.Root.Get() && found->Id() > *_place.LastOwnId;
  };
  if (object && !isForeign(object)) return object;

  // Each step may pass over levels.
  std::vector<SceneObject*> namesakes{path.starts_with('.') ? _place.Here.Get() : &root};
  for (const std::string& step : steps) {
    if (step == ".") continue;
    // Namesakes never lie inside one another, because each search stops at a single level. So no
    // object is found twice, and more than one result means different objects.
    for (const SceneObject* above : std::exchange(namesakes, {})) {
      if (above) std::ranges::copy(NearestNamed(*above, step, isForeign), std::back_inserter(namesakes));
    }
  }
  if (namesakes.size() == 1) return namesakes.front();
  Report(at, namesakes.empty() ? "there is no object \"#{0}\"" : "several objects are named \"{0}\": write the path",
         path);
  return nullptr;
}

// Bindings are added to those the event has. An item that is malformed or cannot be resolved is
// left out, and the loop goes on with the next.
void ValueReader::AddBindings(DesignerEventBase& event, const Document& written) {
  if (!Expect(written.IsList(), written, "a list of bindings")) return;
  for (const Document& item : written.Items) {
    const std::vector<Document>& parts = item.Items;
    const bool isWellFormed = item.IsList() && (parts.size() == 2 || parts.size() == 3) && parts[1].IsText();
    if (!Expect(isWellFormed, item, "[target, operation] or [target, operation, constant]")) continue;
    Object* target = FindObject(parts[0], nullptr);
    DesignerBinding binding{.Target = target ? FindOperationOwner(*target, parts[1]) : nullptr,
                            .Operation = parts[1].Text};
    // The constant is read only once the target is known, because the target's operations decide
    // which kinds of constant are accepted.
    if (binding.Target && (parts.size() == 2 || ReadConstant(binding, parts[2]))) event.Bindings.push_back(binding);
  }
}

// The target itself comes before its components. Among these, the operation must belong to exactly
// one, since a choice by order could call the wrong component.
Object* ValueReader::FindOperationOwner(Object& target, const Document& operation) {
  if (HasOperation(target, operation.Text)) return &target;
  std::vector<Object*> owners;
  if (const auto* object = dynamic_cast<const SceneObject*>(&target)) {
    for (Component* component : object->Components()) {
      if (HasOperation(*component, operation.Text)) owners.push_back(component);
    }
  }
  if (owners.size() == 1) return owners.front();
  Report(operation,
         owners.empty() ? "\"{0}\" has no operation \"{1}\""
                        : "several components of \"{0}\" have \"{1}\": name one after \":\"",
         target.Name(), operation.Text);
  return nullptr;
}

// The kind of the constant and what the operation takes must agree. A text such as "#Lamp" stays
// text if the operation takes text, and is resolved as a reference only if it does not but takes
// an object.
bool ValueReader::ReadConstant(DesignerBinding& binding, const Document& written) {
  if (written.IsBool() && OperationTakes(binding, ArgumentKind::Bool)) {
    binding.Bool = written.Integer != 0;
  } else if (written.IsNumber() && OperationTakes(binding, ArgumentKind::Number)) {
    binding.Number = written.Number();
  } else if (written.IsText() && OperationTakes(binding, ArgumentKind::Text)) {
    binding.Text = written.Text;
  } else if (OperationTakes(binding, ArgumentKind::Object)) {
    binding.Reference = written.IsNull() ? nullptr : FindObject(written, nullptr);
    // A written null is a valid constant, while a reference that was not found drops the binding.
    return written.IsNull() || *binding.Reference;
  } else {
    Report(written, "the operation \"{0}\" does not take this constant", binding.Operation);
    return false;
  }
  return true;
}

}  // namespace Platform
