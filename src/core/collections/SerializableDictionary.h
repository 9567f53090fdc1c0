/*
 * Keeps a dictionary and two lists in step around storage: entries are copied into the lists
 * before saving and rebuilt from them after loading. Between those calls the lists are not
 * updated.
 */
#pragma once

#include <vector>

#include "platform/base/Dictionary.h"
#include "platform/fwd.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Utilities {

/// A dictionary that is stored as two parallel lists, so that its keys need not be texts.
template <class K, class V>
class SerializableDictionary : public Dictionary<K, V> {
 public:
  static constexpr std::string_view ErrorMsgFormat =
      "There are {0} keys and {1} values after deserialization. Make surethat both key and value types are "
      "serializable.";

  static void Describe(TypeBuilder<SerializableDictionary>& type) {
    type.Field("_keys", &SerializableDictionary::_keys);
    type.Field("_values", &SerializableDictionary::_values);
  }

  using Dictionary<K, V>::Dictionary;

  void OnBeforeSerialize() {
    // Without clearing, a second save would append the entries again.
    _keys.clear();
    _values.clear();
    for (const auto& [key, value] : *this) {
      _keys.push_back(key);
      _values.push_back(value);
    }
  }

  void OnAfterDeserialize() {
    // Clearing comes before the size check, so a mismatch such as 3 keys and 2 values throws and
    // leaves the dictionary empty.
    this->Clear();
    if (_keys.size() != _values.size()) throw Error(Format(ErrorMsgFormat, _keys.size(), _values.size()));
    for (std::size_t i = 0; i < _keys.size(); ++i) this->Add(_keys[i], _values[i]);
  }

 private:
  std::vector<K> _keys;
  std::vector<V> _values;
};

}  // namespace Tevo::Components::Utilities
