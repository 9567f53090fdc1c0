/*
 * Walks the catalogue's JSON along the described types and takes out what cannot be read or leads
 * nowhere. MendRecord goes through the fields, MendValue picks the treatment by shape, and lists
 * and dictionaries come back to it through MendElement. A false result travels up until it reaches
 * something that can be removed. Mend repeats the walk, because each removal can leave references
 * hanging; the sets of keys carry what one round learned into the next, and the path gives each
 * sentence its place.
 */
#include "meta/reading/CatalogueMender.h"

#include <set>

#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "json/records/JsonClassInfo.h"
#include "meta/Describing.h"
#include "meta/Lookup.h"
#include "meta/data/VaskorGameData.h"
#include "meta/reading/ValueChecks.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::Meta::Data {
namespace {

using namespace Components::Json;

using RecordKey = std::pair<const TypeInfo*, std::string>;

// A record's key counts as required even without the attribute, since references find the record
// by it.
bool IsRequired(const JsonFieldInfo& field) { return field.IsKeyField || field.Field->Find<Required>(); }

bool IsByPosition(const JsonFieldInfo& field) { return field.Field->Find<ByPosition>(); }

bool MayBeMissing(const ValueType& type) { return type.Kind == Shape::Optional || type.Kind == Shape::Shared; }

/// A list may be written as one text with commas.
JsonList SplitIntoList(const JsonValue& json) {
  JsonList elements;
  for (const std::string& piece : Split(json.ToText(), ',')) elements.emplace_back(Trim(piece));
  return elements;
}

/// The private operations named Mend or Check return whether a value can stay. If it cannot, they have written a
/// sentence about it, unless that would only repeat another, and the caller takes the value out.
class Mender {
 public:
  explicit Mender(Strictness strictness) : _isExact(strictness == Strictness::Exact) {}

  /// Taking out a keyed record leaves references to it behind, which the next round finds.
  std::vector<std::string> Mend(JsonDict& root) {
    // The first round accepts every reference, as its target may come later in the document, and
    // the test at the end compares them with the records found. If a character goes in round one,
    // a product that needs it goes in round two, and what needs that product in round three. The
    // test also catches a nested record that was noted before its parent was dropped.
    do {
      _hasRemoved = false;
      _referred.clear();
      MendRecord(TypeOf<VaskorGameData>(), root, false);
      _existing = std::exchange(_seen, {});
    } while (_hasRemoved || !std::includes(_existing->begin(), _existing->end(), _referred.begin(), _referred.end()));
    return std::move(_sentences);
  }

 private:
  /// One wrong value that it needs costs a dispensable record; any other record only loses the value.
  bool MendRecord(const TypeInfo& type, JsonDict& record, bool isDispensable) {
    const JsonClassInfo& info = JsonClassInfo::GetJsonTypeReflection(type);
    if (_isExact) RemoveUnknownKeys(info, record);
    for (const JsonFieldInfo& field : info.CachedSerializedFields) {
      const auto place = Enter(field.SerializedName);
      if (MendField(field, record.Find(field.SerializedName), isDispensable)) continue;
      // In a list element, a wrong value of a type that cannot be missing costs the whole element.
      // A wrong optional value that is not required is just removed, and the element stays.
      const bool isNeeded = IsRequired(field) || IsByPosition(field) || !MayBeMissing(field.DeclaredType());
      if (isDispensable && isNeeded) return false;
      // Remove tells whether the key was there. A field that was missing anyway thus causes no
      // further round.
      _hasRemoved |= record.Remove(field.SerializedName);
    }
    return Passes(CheckCurrencyName(type, record));
  }

  bool MendField(const JsonFieldInfo& field, JsonValue* json, bool isDispensable) {
    if (json && !json->IsNull()) {
      if (!MendValue(field.DeclaredType(), *json, field, isDispensable)) return false;
      // The count is checked after mending, so it concerns the elements that are left.
      const bool matters = _isExact || (isDispensable && IsRequired(field));
      return !matters || Passes(CheckCount(*json, *field.Field));
    }
    const bool isFirstRound = !_existing;  // Later, what is missing was taken out here.
    const bool isSection = _path.size() == 1;
    // A dispensable record falls for lack of a required field under either strictness. Elsewhere a
    // gap is merely reported, and only when exact.
    const bool matters =
        isDispensable ? IsRequired(field) : _isExact && isFirstRound && (IsRequired(field) || isSection);
    return !matters || Refuse("is missing");
  }

  bool MendValue(const ValueType& type, JsonValue& json, const JsonFieldInfo& field, bool isDispensable) {
    if (json.IsNull()) return Refuse("is null");
    // The field, with the limits its schema sets, is passed on only when exact. Otherwise the
    // value is checked against its type alone.
    if (IsPlain(type)) return Passes(CheckPlainValue(type, json, _isExact ? field.Field : nullptr));
    switch (type.Kind) {
      case Shape::List: return MendList(*type.Element, json, field);
      case Shape::Map: return MendDictionary(*type.Element, json, field);
      case Shape::Optional: return MendValue(*type.Element, json, field, true);
      case Shape::Shared:
        if (field.SerializeByKey) return CheckReference({type.Type(), json.ToText()});
        return MendValue(*type.Element, json, field, _path.size() > 1);  // A section is not given up for one value.
      default:
        return json.AsDict() ? MendAndEnlist(*type.Type(), *json.AsDict(), isDispensable) : Refuse("is no object");
    }
  }

  bool MendAndEnlist(const TypeInfo& type, JsonDict& record, bool isDispensable) {
    const bool canStay = MendRecord(type, record, isDispensable);
    const std::optional<std::string> keyName = JsonClassInfo::GetJsonTypeReflection(type).KeySerializedName();
    if (!keyName) return canStay;
    // The type is part of the key, so a board and a character may share an id. A record that goes
    // is noted as reported, which keeps references to it from adding sentences. Of two records
    // with one key, the first stays.
    const RecordKey key{&type, record.ValueOr(*keyName).ToText()};
    if (!canStay) {
      _reported.insert(key);
      return false;
    }
    return _seen.insert(key).second || Refuse(Format("repeats the key '{0}'", key.second));
  }

  bool MendList(const ValueType& element, JsonValue& json, const JsonFieldInfo& field) {
    if (json.AsDict() || (!json.AsList() && !IsPlain(element) && !field.SerializeByKey)) return Refuse("is no list");
    // The split list replaces the text in the document, so later rounds and the reader find a
    // list.
    if (!json.AsList()) json = SplitIntoList(json);
    std::size_t index = 0;
    // The path keeps only a view of the index text, which lives until MendElement has returned.
    const auto mend = [&](JsonValue& value) { return MendElement(element, value, field, std::to_string(index++)); };
    // Where the position has a meaning, removing element 1 of three would turn element 2 into
    // element 1. One bad element therefore refuses the whole list.
    if (IsByPosition(field)) return std::ranges::all_of(*json.AsList(), mend);
    _hasRemoved |= std::erase_if(*json.AsList(), std::not_fn(mend)) > 0;
    return true;
  }

  bool MendDictionary(const ValueType& element, JsonValue& json, const JsonFieldInfo& field) {
    if (!json.AsDict()) return Refuse("is no object");
    json.AsDict()->RemoveIf([&](JsonDict::Entry& entry) {
      const bool canStay = MendElement(element, entry.second, field, entry.first);
      _hasRemoved |= !canStay;
      return !canStay;
    });
    return true;
  }

  bool MendElement(const ValueType& type, JsonValue& element, const JsonFieldInfo& field, std::string_view name) {
    const auto place = Enter(name);
    return MendValue(type, element, field, true);
  }

  bool CheckReference(RecordKey key) {
    if (!_existing || _existing->contains(key)) {
      _referred.insert(std::move(key));
      return true;
    }
    // Ten records that name the same missing key give one sentence, but each of them is refused.
    if (!_reported.insert(key).second) return false;
    return Refuse(Format("names the {0} '{1}', which does not exist", key.first->ShortName, key.second));
  }

  void RemoveUnknownKeys(const JsonClassInfo& info, JsonDict& record) {
    record.RemoveIf([&](const JsonDict::Entry& entry) {
      if (FindBy(info.CachedSerializedFields, &JsonFieldInfo::SerializedName, entry.first)) return false;
      const auto place = Enter(entry.first);
      Refuse("is no field of " + info.Type.ShortName);
      // An assignment, not a comparison: it asks for another round and tells RemoveIf to drop the
      // entry.
      return _hasRemoved = true;
    });
  }

  bool Passes(const std::optional<std::string>& complaint) { return !complaint || Refuse(*complaint); }

  /// Writes the sentence. Always false.
  bool Refuse(std::string_view complaint) {
    _sentences.push_back(Join("/", _path) + " " + std::string(complaint));
    return false;
  }

  struct Step {
    std::vector<std::string_view>& Path;
    ~Step() { Path.pop_back(); }
  };

  // The step must be kept in a variable. Its destructor takes the name off the path again at the
  // end of the scope, whichever way the method returns.
  [[nodiscard]] Step Enter(std::string_view name) {
    _path.push_back(name);
    return {_path};
  }

  const bool _isExact;
  std::vector<std::string_view> _path;
  std::vector<std::string> _sentences;
  /// The keyed records that the last round left; missing in the first.
  std::optional<std::set<RecordKey>> _existing;
  std::set<RecordKey> _seen;
  std::set<RecordKey> _referred;
  // Kept over all rounds, unlike the two sets above, so that a key is not reported again in a
  // later one.
  std::set<RecordKey> _reported;
  bool _hasRemoved = false;
};

}  // namespace

std::vector<std::string> MendCatalogue(JsonDict& root, Strictness strictness) { return Mender(strictness).Mend(root); }

}  // namespace Tevo::Vaskor::Meta::Data
