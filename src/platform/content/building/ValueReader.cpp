/*
 * Fills C++ values from documents, guided by the registered description of each type. Read chooses
 * by the kind of value; lists, maps and optionals call it again for their elements, and records
 * pass through ReadRecord, which picks a notation and comes back to Read field by field. Mistakes
 * go to the ContentBuilder with file and line, and reading continues with the next value, so one
 * pass can report many of them.
 */
#include "platform/content/building/ValueReader.h"

#include <algorithm>
#include <limits>

#include "platform/content/AuthoredForm.h"
#include "platform/content/NamedColor.h"
#include "platform/content/building/ContentBuilder.h"
#include "platform/content/building/Names.h"
#include "platform/events/DesignerEvent.h"
#include "platform/maths/Rotation.h"
#include "platform/physics/LayerNames.h"
#include "platform/physics/LayerTable.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

std::string Describe(const Document& written) {
  switch (written.Kind) {
    case Document::Kinds::Null: return "null";
    case Document::Kinds::Bool: return written.Integer ? "true" : "false";
    case Document::Kinds::Integer: return std::to_string(written.Integer);
    case Document::Kinds::Real: return ShortestText(written.Real);
    case Document::Kinds::Text: return '"' + written.Text + '"';
    case Document::Kinds::List: return "a list of " + std::to_string(written.Items.size());
    case Document::Kinds::Record: break;
  }
  return "a record";
}

bool Fits(std::int64_t number, const ValueType& type) {
  if (!type.IsSigned && number < 0) return false;
  // Any number that got this far fits eight bytes, and the shift below would be too wide for an
  // unsigned field of that size.
  if (type.Size == sizeof number) return true;
  // One signed byte gives 1 << 7, so -128 to 127; one unsigned byte gives 1 << 8, so 0 to 255, as
  // negative numbers are already refused.
  const std::int64_t limit = std::int64_t{1} << (8 * type.Size - type.IsSigned);
  return number >= -limit && number < limit;
}

bool IsVector(const TypeInfo& type) {
  return *type.CppType == typeid(Vector2) || *type.CppType == typeid(Vector3) || *type.CppType == typeid(Vector4);
}

/// A member's key as a value of its own, so that it is read like any other.
Document KeyOf(const Document& member, const ValueType& keyType) {
  // Keys are always text in a document. For a map with whole numbers as keys "12" becomes 12,
  // while "abc" stays text, so that ReadInteger reports it.
  Document key{.Kind = Document::Kinds::Text, .Line = member.Line, .Text = member.Key};
  if (keyType.Kind != Shape::Int) return key;
  const std::optional<std::int64_t> number = TryParseNumber<std::int64_t>(member.Key);
  return number ? Document{.Kind = Document::Kinds::Integer, .Line = member.Line, .Integer = *number} : key;
}

std::string FullNames(const std::vector<const TypeInfo*>& types) {
  return Join(", ", types, [](const TypeInfo* type) { return type->Name; });
}

template <class Named>
std::string NamesOf(const std::vector<Named>& items) {
  return items.empty() ? "none" : Join(", ", items, [](const Named& item) { return item.Name; });
}

/// "@Name" or "@Name 40%". It is read from the description, since the asset itself may not be built yet.
std::optional<Color> FindNamedColor(ValueReader& reader, const Document& written) {
  // The caller has made sure of the leading "@".
  const std::string_view text = std::string_view(written.Text).substr(1);
  const std::string_view name = text.substr(0, text.find(' '));
  const SourceEntry* entry = reader.FindEntry(name, &TypeOf<NamedColor>(), written);
  if (!entry) return std::nullopt;

  std::optional<int> percent = 100;
  if (name != text) {
    // For "Ink 40%" this starts at 4 and takes 7 - 3 - 2 = 2 characters, "40". With nothing after
    // the space the length wraps to a huge number, which substr cuts to the end of the text.
    const std::string_view digits = text.substr(name.size() + 1, text.size() - name.size() - 2);
    percent = text.ends_with('%') ? TryParseNumber<int>(digits) : std::nullopt;
  }
  const std::optional<Color> color = ParseColor(entry->Body.TextOf("value"));
  const bool isColor = entry->IsOf(TypeOf<NamedColor>()) && color && percent;
  if (!reader.Expect(isColor, written, "the name of a colour, as in \"@Ink\" or \"@Ink 40%\"")) return std::nullopt;
  // The percentage scales the colour's own alpha instead of replacing it: 40% of an alpha of 0.5
  // is 0.2.
  return color->WithAlpha(color->a * *percent / 100);
}

}  // namespace

// The value must really be of the described type, since the casts below cannot check it.
void ValueReader::Read(const ValueType& type, void* value, const Document& written) {
  switch (type.Kind) {
    case Shape::Bool:
      if (Expect(written.IsBool(), written, "true or false")) *static_cast<bool*>(value) = written.Integer != 0;
      return;
    case Shape::Text:
      if (Expect(written.IsText(), written, "a text")) *static_cast<std::string*>(value) = written.Text;
      return;
    case Shape::Record:
      if (const TypeInfo* record = RequireType(type, written)) ReadPlainRecord(*record, value, written, {});
      return;
    case Shape::DesignerEvent:
      // Written bindings replace those that are there; AddBindings alone would append to them.
      static_cast<DesignerEventBase*>(value)->Bindings.clear();
      return AddBindings(*static_cast<DesignerEventBase*>(value), written);
    case Shape::Int: return ReadInteger(type, value, written);
    case Shape::Float: return ReadFloat(type, value, written);
    case Shape::Enum: return ReadEnum(type, value, written);
    case Shape::List: return ReadList(type, value, written);
    case Shape::Map: return ReadMap(type, value, written);
    case Shape::Optional: return ReadOptional(type, value, written);
    case Shape::Shared: return ReadShared(type, value, written);
    case Shape::Handle: return ReadHandle(type, value, written);
  }
}

void ValueReader::ReadInteger(const ValueType& type, void* value, const Document& written) {
  if (!Expect(written.IsInteger(), written, "a whole number")) return;
  if (!Fits(written.Integer, type)) return Report(written, "{0} is out of this field's range", written.Integer);
  type.SetInt(value, written.Integer);
}

// The attribute belongs to the field and not to its type, so an integer that holds layers can be
// recognised only here. Elements read through Read do not get this treatment.
void ValueReader::ReadField(const FieldInfo& field, void* value, const Document& written) {
  if (field.Find<LayerNames>()) return ReadLayers(*field.Value, value, written);
  Read(*field.Value, value, written);
}

void ValueReader::ReadLayers(const ValueType& type, void* value, const Document& written) {
  if (written.IsInteger()) return ReadInteger(type, value, written);
  std::int64_t number = 0;
  // A single name is treated as a list of one, but with another meaning: a list makes a mask and a
  // lone name an index. For layers 3 and 5 the list gives 8 | 32 = 40, while the name of layer 5
  // alone gives 5.
  for (const Document& name : written.IsList() ? std::span(written.Items) : std::span(&written, 1)) {
    const int layer = LayerTable::IndexOf(name.Text);
    if (!Expect(name.IsText() && layer >= 0, name, "a whole number or a layer's name")) return;
    number = written.IsList() ? number | std::int64_t{1} << layer : layer;
  }
  // Reached only if all names were known, so a mistake leaves the old value whole.
  type.SetInt(value, number);
}

void ValueReader::ReadFloat(const ValueType& type, void* value, const Document& written) {
  constexpr double Infinity = std::numeric_limits<double>::infinity();
  if (written.Text == "Infinity") return type.SetFloat(value, Infinity);
  if (written.Text == "-Infinity") return type.SetFloat(value, -Infinity);
  if (Expect(written.IsNumber(), written, "a number")) type.SetFloat(value, written.Number());
}

void ValueReader::ReadEnum(const ValueType& type, void* value, const Document& written) {
  const TypeInfo* names = RequireType(type, written);
  if (!names) return;
  std::int64_t number = 0;
  // Only an enum of flags takes a list, whose members are combined: 1 and 4 give 5. Nothing is
  // stored if one of them is unknown.
  for (const Document& name : written.IsList() && names->IsFlags ? std::span(written.Items) : std::span(&written, 1)) {
    const EnumMember* member = name.IsInteger() ? names->FindMember(name.Integer) : names->FindMember(name.Text);
    if (!member)
      return Report(name, "{0} is no {1}, which are: {2}", Describe(name), names->ShortName, NamesOf(names->Members));
    number |= member->Value;
  }
  type.SetInt(value, number);
}

void ValueReader::ReadList(const ValueType& type, void* value, const Document& written) {
  if (!Expect(written.IsList(), written, "a list")) return;
  // Emptied first so that elements start fresh instead of keeping what an earlier description
  // wrote at the same index.
  type.Resize(value, 0);
  type.Resize(value, written.Items.size());
  for (std::size_t i = 0; i < written.Items.size(); ++i) Read(*type.Element, type.At(value, i), written.Items[i]);
}

void ValueReader::ReadMap(const ValueType& type, void* value, const Document& written) {
  if (!Expect(written.IsRecord(), written, "keys with their values")) return;
  type.Resize(value, 0);
  for (const Document& member : written.Items) {
    void* element = type.Insert(value, [&](void* key) {
      // Read returns nothing, so the number of mistakes before and after tells whether the key is
      // good. A bad key is refused, and its value is then not read.
      const std::size_t mistakesBefore = _builder.MistakeCount();
      Read(*type.Key, key, KeyOf(member, *type.Key));
      return _builder.MistakeCount() == mistakesBefore;
    });
    if (element) Read(*type.Element, element, member);
  }
}

void ValueReader::ReadOptional(const ValueType& type, void* value, const Document& written) {
  if (written.IsNull()) return type.Resize(value, 0);
  // A value that is present stays, so a record that names one field changes just that one and
  // keeps the others.
  if (type.Count(value) == 0) type.Resize(value, 1);
  Read(*type.Element, type.At(value, 0), written);
}

void ValueReader::ReadShared(const ValueType& type, void* value, const Document& written) {
  if (written.IsNull()) return type.Resize(value, 0);
  const TypeInfo* actual = RequireType(type, written);
  if (!actual) return;
  // A written class must derive from the declared one; without it the declared class itself has to
  // be creatable.
  if (const Document* name = written.Find("type")) {
    actual = FindType(*name, *actual);
  } else if (!actual->New) {
    return Report(written, "\"type\" must say which kind of {0} this is", actual->ShortName);
  }
  // Emplace is reached only with a usable class, so a wrong "type" leaves the present object in
  // place.
  if (actual) ReadPlainRecord(*actual, type.Emplace(value, *actual), written, {"type"});
}

void ValueReader::ReadPlainRecord(const TypeInfo& type, void* record, const Document& written,
                                  std::initializer_list<std::string_view> passedOver) {
  ReadRecord(type, record, written, passedOver);
  // Runs once the fields are read, even if some had mistakes. Callers of ReadRecord, such as the
  // step that fills components, do not get this call from here.
  if (type.AfterLoad) type.AfterLoad(record);
}

void ValueReader::ReadRecord(const TypeInfo& type, void* record, const Document& written,
                             std::initializer_list<std::string_view> passedOver) {
  // A class with its own notation is asked first; if it declines, the general notations below are
  // tried.
  if (const auto* form = type.Find<AuthoredForm>(); form && form->Read(*this, type, record, written)) return;
  if (written.IsRecord()) return ReadFields(type, record, written, passedOver);
  if (written.IsList()) return ReadFieldsInOrder(type, record, written);
  if (written.IsNumber() && IsVector(type)) {
    // One number fills all axes: 2 becomes (2, 2, 2) in a Vector3.
    for (const FieldInfo& axis : type.Fields) Read(*axis.Value, axis.In(record), written);
    return;
  }
  const bool isColor = *type.CppType == typeid(Color) || *type.CppType == typeid(Color32);
  if (isColor && written.Text.starts_with('@')) {
    // Passing the colour on as hexadecimal text lets the type's own Parse store it, so Color and
    // Color32 need no separate code.
    if (const std::optional<Color> color = FindNamedColor(*this, written)) type.Parse("#" + ToHexRgba(*color), record);
    return;
  }
  // The last notation is text. Parse is tested before it is called because a type may have none.
  Expect(written.IsText() && type.Parse && type.Parse(written.Text, record), written, "a " + type.ShortName);
}

void ValueReader::ReadFields(const TypeInfo& type, void* record, const Document& written,
                             std::initializer_list<std::string_view> passedOver) {
  // Fields that are not mentioned keep their values, which lets a user of a template override some
  // and inherit the rest. An unknown key is reported without stopping the others.
  for (const Document& member : written.Items) {
    if (std::find(passedOver.begin(), passedOver.end(), member.Key) != passedOver.end()) continue;
    if (const FieldInfo* field = FindField(type, member.Key, member)) ReadField(*field, field->In(record), member);
  }
}

void ValueReader::ReadFieldsInOrder(const TypeInfo& type, void* record, const Document& written) {
  const std::vector<FieldInfo>& fields = type.Fields;
  // A list for a Quaternion holds three Euler angles and not its four stored components.
  if (*type.CppType == typeid(Quaternion)) {
    Vector3 degrees;
    ReadFieldsInOrder(TypeOf<Vector3>(), &degrees, written);
    *static_cast<Quaternion*>(record) = FromEuler(degrees);
    return;
  }
  // If a list is all that the class holds, the written list is the content of that field and not a
  // list of fields.
  if (fields.size() == 1 && fields[0].Value->Kind == Shape::List) {
    return Read(*fields[0].Value, fields[0].In(record), written);
  }
  const std::size_t count = written.Items.size();
  // A vector needs exactly as many values as it has axes, so [1, 2] is refused for a Vector3.
  // Another class with three fields accepts it and leaves the third alone.
  if (IsVector(type) ? count != fields.size() : count > fields.size()) {
    return Report(written, "a {0} has {1} values, not {2}", type.ShortName, fields.size(), count);
  }
  for (std::size_t i = 0; i < count; ++i) ReadField(fields[i], fields[i].In(record), written.Items[i]);
}

const TypeInfo* ValueReader::FindType(const Document& name, const TypeInfo& base) {
  if (!Expect(name.IsText(), name, "the name of a class")) return nullptr;
  const std::vector<const TypeInfo*> types = TypesNamed(name.Text, base);
  if (types.empty()) {
    Report(name, "no {0} class is registered as \"{1}\"", base.ShortName, name.Text);
  } else if (types.size() > 1) {
    // With several matches none is chosen; the full names are listed so that the text can be made
    // unambiguous.
    Report(name, "\"{0}\" may be any of {1}", name.Text, FullNames(types));
  } else if (!types.front()->New) {
    Report(name, "a {0} cannot be created", name.Text);
  } else {
    return types.front();
  }
  return nullptr;
}

const FieldInfo* ValueReader::FindField(const TypeInfo& type, std::string_view name, const Document& at) {
  const FieldInfo* field = FieldNamed(type, name);
  if (!field) Report(at, "{0} has no field \"{1}\"; it has: {2}", type.ShortName, name, NamesOf(type.Fields));
  return field;
}

// A field can be declared with a type that was not registered; this turns the null description
// into a report before anyone uses it.
const TypeInfo* ValueReader::RequireType(const ValueType& type, const Document& at) {
  if (!type.Type()) Report(at, "the type {0} is not registered", Types::NameOf(*type.SlotType));
  return type.Type();
}

bool ValueReader::Expect(bool isRight, const Document& written, std::string_view expected) {
  if (isRight) return true;
  // Items of a list have no key and are called "this". Otherwise the message reads like: "speed"
  // must be a number, not true.
  const std::string subject = written.Key.empty() ? "this" : '"' + written.Key + '"';
  Report(written, "{0} must be {1}, not {2}", subject, expected, Describe(written));
  return false;
}

void ValueReader::ReportText(const Document& at, std::string message) {
  // The file is that of the place, so a mistake inside a used template points to the template and
  // not to its user.
  _builder.Report({_place.Entry->File, at.Line, std::move(message)});
}

}  // namespace Platform
