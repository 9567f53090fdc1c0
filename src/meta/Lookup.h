#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

namespace Tevo::Vaskor {

/// The first of the shared records whose field has this value, or null.
template <class Record, class Field, class Value>
std::shared_ptr<Record> FindBy(const std::vector<std::shared_ptr<Record>>& records, Field field, const Value& value) {
  for (const std::shared_ptr<Record>& record : records)
    if (record && std::invoke(field, *record) == value) return record;
  return nullptr;
}

/// The first of the records whose field has this value, or null. The pointer leads into the list.
template <class Record, class Field, class Value>
const Record* FindBy(const std::vector<Record>& records, Field field, const Value& value) {
  for (const Record& record : records)
    if (std::invoke(field, record) == value) return &record;
  return nullptr;
}

/// The shared record at this position, or null.
template <class Record>
std::shared_ptr<Record> FindAt(const std::vector<std::shared_ptr<Record>>& records, int index) {
  return index >= 0 && index < std::ssize(records) ? records[index] : nullptr;
}

template <class Element, class Value>
bool Holds(const std::vector<Element>& list, const Value& value) {
  return std::find(list.begin(), list.end(), value) != list.end();
}

}  // namespace Tevo::Vaskor
