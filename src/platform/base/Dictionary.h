#pragma once

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/base/Errors.h"

namespace Platform {

/// A map that keeps insertion order. Adding or removing invalidates pointers into it, as with a vector;
/// removing takes linear time.
template <class K, class V>
class Dictionary {
 public:
  using Entry = std::pair<K, V>;
  /// Text keys are looked up without making a string.
  using KeyView = std::conditional_t<std::is_same_v<K, std::string>, std::string_view, K>;

  Dictionary() = default;
  Dictionary(std::initializer_list<Entry> entries) {
    for (const Entry& entry : entries) (*this)[entry.first] = entry.second;
  }

  std::size_t size() const { return _entries.size(); }
  bool empty() const { return _entries.empty(); }
  auto begin() { return _entries.begin(); }
  auto end() { return _entries.end(); }
  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }
  Entry& EntryAt(std::size_t index) { return _entries[index]; }
  const Entry& EntryAt(std::size_t index) const { return _entries[index]; }

  bool ContainsKey(const KeyView& key) const { return IndexOf(key) != Absent; }
  /// The value, or null.
  V* Find(const KeyView& key) { return const_cast<V*>(std::as_const(*this).Find(key)); }
  const V* Find(const KeyView& key) const {
    const std::uint32_t index = IndexOf(key);
    return index == Absent ? nullptr : &_entries[index].second;
  }
  V ValueOr(const KeyView& key, V fallback = {}) const {
    const V* found = Find(key);
    return found ? *found : fallback;
  }
  /// The value; throws KeyNotFoundError when there is none.
  V& At(const KeyView& key) { return const_cast<V&>(std::as_const(*this).At(key)); }
  const V& At(const KeyView& key) const {
    if (const V* found = Find(key)) return *found;
    throw KeyNotFoundError("The given key was not present in the dictionary.");
  }
  /// The value, added as a default one when there is none.
  V& operator[](const KeyView& key) {
    V* found = Find(key);
    return found ? *found : Append(K(key), V());
  }

  /// Throws ArgumentError when the key is there already.
  V& Add(K key, V value) {
    if (ContainsKey(key)) throw ArgumentError("An item with the same key has already been added.");
    return Append(std::move(key), std::move(value));
  }
  /// Adds the entry, or replaces the value of an equal key where it stands.
  void Set(const KeyView& key, V&& value) {
    if (V* found = Find(key))
      *found = std::move(value);
    else
      Append(key, std::move(value));
  }
  bool TryAdd(K key, V value) {
    if (ContainsKey(key)) return false;
    Append(std::move(key), std::move(value));
    return true;
  }
  bool Remove(const KeyView& key) {
    const std::uint32_t index = IndexOf(key);
    if (index == Absent) return false;
    _entries.erase(_entries.begin() + index);
    Reindex();
    return true;
  }
  template <class Predicate>
  void RemoveIf(Predicate matchesEntry) {
    if (std::erase_if(_entries, matchesEntry) > 0) Reindex();
  }
  void Clear() {
    _entries.clear();
    _buckets.clear();
  }
  void Reserve(std::size_t count) { _entries.reserve(count); }

  friend bool operator==(const Dictionary& a, const Dictionary& b) { return a._entries == b._entries; }

 private:
  static constexpr std::uint32_t Absent = ~0u;
  /// Up to this size a walk through the entries beats hashing.
  static constexpr std::size_t SmallSize = 12;

  std::size_t FirstBucket(const KeyView& key) const {
    return (std::hash<KeyView>()(key) * 0x9E3779B97F4A7C15u >> 32) & (_buckets.size() - 1);
  }
  std::size_t NextBucket(std::size_t bucket) const { return (bucket + 1) & (_buckets.size() - 1); }

  std::uint32_t IndexOf(const KeyView& key) const {
    if (_buckets.empty()) {
      for (std::uint32_t index = 0; index < _entries.size(); ++index)
        if (_entries[index].first == key) return index;
      return Absent;
    }
    std::size_t bucket = FirstBucket(key);
    while (_buckets[bucket] != Absent && !(_entries[_buckets[bucket]].first == key)) bucket = NextBucket(bucket);
    return _buckets[bucket];
  }

  V& Append(auto&& key, V&& value) {
    _entries.emplace_back(std::forward<decltype(key)>(key), std::move(value));
    if (_entries.size() <= SmallSize) return _entries.back().second;
    if (_entries.size() * 2 > _buckets.size())
      Reindex();
    else
      Index(_entries.size() - 1);
    return _entries.back().second;
  }

  void Index(std::size_t index) {
    std::size_t bucket = FirstBucket(_entries[index].first);
    while (_buckets[bucket] != Absent) bucket = NextBucket(bucket);
    _buckets[bucket] = static_cast<std::uint32_t>(index);
  }

  void Reindex() {
    _buckets.clear();
    if (_entries.size() <= SmallSize) return;
    std::size_t count = 64;
    while (count < _entries.capacity() * 2) count *= 2;
    _buckets.resize(count, Absent);
    for (std::size_t index = 0; index < _entries.size(); ++index) Index(index);
  }

  std::vector<Entry> _entries;
  std::vector<std::uint32_t> _buckets;  // Open addressing over _entries; empty while the dictionary is small.
};

}  // namespace Platform
