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

/// Why a value cannot stay. Empty when its cause has been reported already.
using Fault = std::optional<std::string>;
using RecordKey = std::pair<const TypeInfo*, std::string>;

bool IsRequired(const JsonFieldInfo& field) { return field.IsKeyField || field.Field->Find<Required>(); }

bool IsByPosition(const JsonFieldInfo& field) { return field.Field->Find<ByPosition>(); }

bool MayBeMissing(const ValueType& type) { return type.Kind == Shape::Optional || type.Kind == Shape::Shared; }

/// A list may be written as one text with commas.
JsonList SplitIntoList(const JsonValue& json) {
  JsonList elements;
  for (const std::string& piece : Split(json.ToText(), ',')) elements.emplace_back(Trim(piece));
  return elements;
}

class Mender {
 public:
  explicit Mender(Strictness strictness) : _isExact(strictness == Strictness::Exact) {}

  /// Taking out a keyed record leaves references to it behind, which the next round finds.
  std::vector<std::string> Mend(JsonDict& root) {
    do {
      _hasRemoved = false;
      _referred.clear();
      MendRecord(TypeOf<VaskorGameData>(), root, false);
      _existing = std::exchange(_seen, {});
    } while (_hasRemoved || !std::includes(_existing->begin(), _existing->end(), _referred.begin(), _referred.end()));
    return std::move(_sentences);
  }

 private:
  /// A fault of a dispensable record goes to its holder; any other record only loses the field.
  Fault MendRecord(const TypeInfo& type, JsonDict& record, bool isDispensable) {
    const JsonClassInfo& info = JsonClassInfo::GetJsonTypeReflection(type);
    if (_isExact) RemoveUnknownKeys(info, record);
    for (const JsonFieldInfo& field : info.CachedSerializedFields) {
      const auto place = Enter(field.SerializedName);
      const Fault fault = MendField(field, record.Find(field.SerializedName), isDispensable);
      if (!fault) continue;
      const bool costsRecord =
          isDispensable && (IsRequired(field) || IsByPosition(field) || !MayBeMissing(field.DeclaredType()));
      if (costsRecord) return fault;
      Remove(*fault, record.Remove(field.SerializedName));
    }
    return At(CheckCurrencyName(type, record));
  }

  Fault MendField(const JsonFieldInfo& field, JsonValue* json, bool isDispensable) {
    if (json && !json->IsNull()) {
      if (Fault fault = MendValue(field.DeclaredType(), *json, field, isDispensable)) return fault;
      if (_isExact || (isDispensable && IsRequired(field))) return At(CheckCount(*json, *field.Field));
      return std::nullopt;
    }
    const bool isFirstRound = !_existing;  // Later, what is missing was taken out here.
    const bool isSection = _path.size() == 1;
    const bool matters =
        isDispensable ? IsRequired(field) : _isExact && isFirstRound && (IsRequired(field) || isSection);
    return matters ? At("is missing") : std::nullopt;
  }

  Fault MendValue(const ValueType& type, JsonValue& json, const JsonFieldInfo& field, bool isDispensable) {
    if (json.IsNull()) return At("is null");
    if (IsPlain(type)) return At(CheckPlainValue(type, json, _isExact ? field.Field : nullptr));
    switch (type.Kind) {
      case Shape::List: return MendList(*type.Element, json, field);
      case Shape::Map: return MendDictionary(*type.Element, json, field);
      case Shape::Optional: return MendValue(*type.Element, json, field, true);
      case Shape::Shared:
        if (field.SerializeByKey) return CheckReference({type.Type(), json.ToText()});
        return MendValue(*type.Element, json, field, _path.size() > 1);  // A section is not given up for one value.
      default:
        if (!json.AsDict()) return At("is no object");
        return MendAndEnlist(*type.Type(), *json.AsDict(), isDispensable);
    }
  }

  Fault MendAndEnlist(const TypeInfo& type, JsonDict& record, bool isDispensable) {
    const Fault fault = MendRecord(type, record, isDispensable);
    const std::optional<std::string> keyName = JsonClassInfo::GetJsonTypeReflection(type).KeySerializedName();
    if (!keyName) return fault;
    const RecordKey key{&type, record.ValueOr(*keyName).ToText()};
    if (fault) {
      _reported.insert(key);
      return fault;
    }
    return _seen.insert(key).second ? std::nullopt : At(Format("repeats the key '{0}'", key.second));
  }

  Fault MendList(const ValueType& element, JsonValue& json, const JsonFieldInfo& field) {
    if (json.AsDict() || (!json.AsList() && !IsPlain(element) && !field.SerializeByKey)) return At("is no list");
    if (!json.AsList()) json = SplitIntoList(json);
    if (IsByPosition(field)) return MendEveryElement(element, *json.AsList(), field);
    std::size_t index = 0;
    std::erase_if(*json.AsList(),
                  [&](JsonValue& value) { return !Keep(element, value, field, std::to_string(index++)); });
    return std::nullopt;
  }

  Fault MendEveryElement(const ValueType& element, JsonList& list, const JsonFieldInfo& field) {
    for (std::size_t index = 0; index < list.size(); ++index) {
      const std::string name = std::to_string(index);
      const auto place = Enter(name);
      if (Fault fault = MendValue(element, list[index], field, true)) return fault;
    }
    return std::nullopt;
  }

  Fault MendDictionary(const ValueType& element, JsonValue& json, const JsonFieldInfo& field) {
    if (!json.AsDict()) return At("is no object");
    json.AsDict()->RemoveIf([&](JsonDict::Entry& entry) { return !Keep(element, entry.second, field, entry.first); });
    return std::nullopt;
  }

  bool Keep(const ValueType& type, JsonValue& element, const JsonFieldInfo& field, std::string_view name) {
    const auto place = Enter(name);
    const Fault fault = MendValue(type, element, field, true);
    if (fault) Remove(*fault);
    return !fault;
  }

  Fault CheckReference(RecordKey key) {
    if (!_existing || _existing->contains(key)) {
      _referred.insert(std::move(key));
      return std::nullopt;
    }
    if (!_reported.insert(key).second) return "";
    return At(Format("names the {0} '{1}', which does not exist", key.first->ShortName, key.second));
  }

  void RemoveUnknownKeys(const JsonClassInfo& info, JsonDict& record) {
    record.RemoveIf([&](const JsonDict::Entry& entry) {
      if (FindBy(info.CachedSerializedFields, &JsonFieldInfo::SerializedName, entry.first)) return false;
      const auto place = Enter(entry.first);
      Remove(*At("is no field of " + info.Type.ShortName));
      return true;
    });
  }

  void Remove(std::string sentence, bool wasThere = true) {
    _hasRemoved |= wasThere;
    if (!sentence.empty()) _sentences.push_back(std::move(sentence));
  }

  Fault At(const Fault& complaint) const {
    return complaint ? Fault(Join("/", _path) + " " + *complaint) : std::nullopt;
  }

  struct Step {
    std::vector<std::string_view>& Path;
    ~Step() { Path.pop_back(); }
  };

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
  std::set<RecordKey> _reported;
  bool _hasRemoved = false;
};

}  // namespace

std::vector<std::string> MendCatalogue(JsonDict& root, Strictness strictness) { return Mender(strictness).Mend(root); }

}  // namespace Tevo::Vaskor::Meta::Data
