/*
 * Applies written changes to a scene object that exists already, either setting a value or adding
 * bindings to a designer event. The key of a change is split into an owner and a chain of fields.
 * The chain is followed through the type information to a place in memory, and the reader writes
 * there. Properties of scene objects and the enabled state of components go through setters
 * instead. If the target is not found, nothing is changed.
 */
#include "platform/content/building/ObjectChanges.h"

#include "platform/content/building/Names.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "platform/physics/LayerTable.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

template <class T>
T ReadOver(ValueReader& reader, T value, const Document& written) {
  // Reading starts from the current value, so whatever the reader does not write stays as it was.
  reader.Read(value, written);
  return value;
}

/// What the key of a change names: an object or component, and a chain of fields from there.
struct Target {
  Object* Owner = nullptr;
  std::vector<std::string> Fields;
};

struct Slot {
  const ValueType* Type = nullptr;
  void* Value = nullptr;
  /// Null for an element of a list.
  const FieldInfo* Field = nullptr;
};

// A key without "#" starts at the object itself. "#Door/Knob.active" leads to the object at
// "Door/Knob" with the one field "active". `Here` must be set in the reader's place.
Target FindTarget(ValueReader& reader, const Document& change) {
  const std::string_view key = change.Key;
  SceneObject& here = *reader.Place().Here;
  if (!key.starts_with('#')) return {&here, Split(key, '.')};
  // The first dot ends the path, so a path cannot contain one itself.
  const std::size_t dot = key.find('.');
  if (dot == key.npos) {
    reader.Report(change, "\"{0}\" must go on with a field, as in \"{0}.active\"", key);
    return {};
  }
  return {reader.FindAtPath(here, key.substr(1, dot - 1), change), Split(key.substr(dot + 1), '.')};
}

// A component that the key names is taken as it is, and whether it has the field shows only later.
// For a scene object, exactly one of its components must have the field.
Component* FindFieldOwner(ValueReader& reader, Object& owner, std::string_view field, const Document& at) {
  if (auto* named = dynamic_cast<Component*>(&owner)) return named;
  std::vector<Component*> owners;
  for (Component* component : static_cast<SceneObject&>(owner).Components()) {
    // "enabled" is not looked up as a field because every component has it. On an object with two
    // components it is therefore ambiguous.
    if (field == "enabled" || FieldNamed(*component->RunTimeType(), field)) owners.push_back(component);
  }
  if (owners.size() == 1) return owners.front();
  reader.Report(at,
                owners.empty() ? "no component of \"{0}\" has a field \"{1}\""
                               : "several components of \"{0}\" have \"{1}\": name one after \":\"",
                owner.Name(), field);
  return nullptr;
}

Slot FieldOf(ValueReader& reader, const TypeInfo& type, void* record, std::string_view name, const Document& at) {
  const FieldInfo* field = reader.FindField(type, name, at);
  // Callers take an empty slot as the sign to stop.
  return field ? Slot{field->Value, field->In(record), field} : Slot{};
}

/// The field of a record, or the element of a list, that one step of a key names.
Slot Enter(ValueReader& reader, Slot outer, const std::string& step, const Document& at) {
  const ValueType& type = *outer.Type;
  if (type.Kind == Shape::Record && type.Type()) return FieldOf(reader, *type.Type(), outer.Value, step, at);
  // An optional takes up no step of the key: the same step is tried on its content. An empty one
  // falls through to the report at the end.
  if (type.Kind == Shape::Optional && type.Count(outer.Value)) {
    return Enter(reader, {type.Element, type.At(outer.Value, 0)}, step, at);
  }
  if (type.Kind == Shape::Shared && type.Count(outer.Value)) {
    // Uses the class that the content really has, so fields of a derived class can be reached too.
    const auto [actual, record] = type.Content(outer.Value);
    return FieldOf(reader, *actual, record, step, at);
  }
  const std::optional<std::uint32_t> index = TryParseNumber<std::uint32_t>(step);
  // Only existing elements can be changed, as the list is not made longer: with three elements,
  // "0" to "2" are valid.
  if (type.Kind == Shape::List && index && *index < type.Count(outer.Value)) {
    return {type.Element, type.At(outer.Value, *index)};
  }
  reader.Report(at, "there is no \"{0}\" to change in \"{1}\"", step, at.Key);
  return {};
}

Slot FindSlot(ValueReader& reader, Component& component, const std::vector<std::string>& fields, const Document& at) {
  Slot slot = FieldOf(reader, *component.RunTimeType(), AddressOf(component), fields.front(), at);
  // Stops at the first step that leads nowhere, so the steps after it cause no further reports.
  for (std::size_t i = 1; slot.Value && i < fields.size(); ++i) slot = Enter(reader, slot, fields[i], at);
  return slot;
}

}  // namespace

// The result says whether the key is a property of scene objects, not whether the value was good.
// After a bad value it is still true, and the caller does not go on to look for a field.
bool SetProperty(ValueReader& reader, SceneObject& object, std::string_view key, const Document& written) {
  if (key == "name") {
    object.SetName(ReadOver(reader, object.Name(), written));
  } else if (key == "tag") {
    object.SetTag(ReadOver(reader, object.Tag(), written));
  } else if (key == "layer") {
    int layer = object.Layer();
    reader.ReadLayers(ValueTypeOf<int>, &layer, written);
    // A list is refused because an object is in one layer only. The setter is reached only with a
    // number from 0 to LayerCount - 1.
    if (reader.Expect(!written.IsList() && layer >= 0 && layer < LayerCount, written, "a layer"))
      object.SetLayer(layer);
  } else if (key == "active") {
    object.SetActive(ReadOver(reader, object.IsActiveSelf(), written));
  } else if (key == "position") {
    object.SetLocalPosition(ReadOver(reader, object.LocalPosition(), written));
  } else if (key == "rotation") {
    object.SetLocalRotation(ReadOver(reader, object.LocalRotation(), written));
  } else if (key == "scale") {
    object.SetLocalScale(ReadOver(reader, object.LocalScale(), written));
  } else {
    return false;
  }
  return true;
}

void SetEnabled(ValueReader& reader, Component& component, const Document& written) {
  component.SetEnabled(ReadOver(reader, component.IsEnabled(), written));
}

void ApplySet(ValueReader& reader, const Document& change) {
  const Target target = FindTarget(reader, change);
  if (!target.Owner) return;
  const bool isPlain = target.Fields.size() == 1;
  auto* object = dynamic_cast<SceneObject*>(target.Owner);
  // Properties of the object come before fields of its components. A component's own field called
  // "scale" can thus be reached only by naming the component.
  if (object && isPlain && SetProperty(reader, *object, target.Fields.front(), change)) return;

  Component* component = FindFieldOwner(reader, *target.Owner, target.Fields.front(), change);
  if (!component) return;
  // Has to be caught before FindSlot, which knows only fields.
  if (isPlain && target.Fields.front() == "enabled") return SetEnabled(reader, *component, change);
  const Slot slot = FindSlot(reader, *component, target.Fields, change);
  // A field is read with its own description, while an element of a list has only its type to go
  // by.
  if (slot.Field)
    reader.ReadField(*slot.Field, slot.Value, change);
  else if (slot.Value)
    reader.Read(*slot.Type, slot.Value, change);
}

void ApplyOn(ValueReader& reader, const Document& change) {
  const Target target = FindTarget(reader, change);
  // Each stage passes on a null or an empty slot when it fails, so the one check below covers them
  // all.
  Component* component = target.Owner ? FindFieldOwner(reader, *target.Owner, target.Fields.front(), change) : nullptr;
  const Slot slot = component ? FindSlot(reader, *component, target.Fields, change) : Slot{};
  if (!slot.Value) return;
  // Must come before the cast, which does not check the type itself.
  if (slot.Type->Kind != Shape::DesignerEvent) return reader.Report(change, "\"{0}\" is no designer event", change.Key);
  reader.AddBindings(*static_cast<DesignerEventBase*>(slot.Value), change);
}

}  // namespace Platform
