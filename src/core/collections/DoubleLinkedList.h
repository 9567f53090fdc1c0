#pragma once

#include <iterator>
#include <string_view>
#include <utility>

#include "log/Log.h"
#include "platform/base/Errors.h"

namespace Tevo::Components::Utilities {

/// The links that an element carries for a DoubleLinkedList. Both are null while it is in none.
template <class T>
struct ILink {
  T* Next = nullptr;
  T* Previous = nullptr;
};

/// A list that never allocates, and does not own its elements. An element that is in another list is refused, unless it
/// is the only one there: then it has no links that would show it. A refused call is an InvalidOperationError.
template <class T>
class DoubleLinkedList {
 public:
  static constexpr int LogLevelCommon = 1;
  static constexpr int LogLevelRare = 2;

  struct Iterator {
    T* operator*() const { return Current; }
    void operator++() { Current = Current->Next; }
    bool operator==(std::default_sentinel_t) const { return !Current; }

    T* Current;
  };

  DoubleLinkedList() = default;
  DoubleLinkedList(const DoubleLinkedList&) = delete;

  int Count() const { return _count; }
  T* PeekFirst() const { return _firstLink; }
  T* PeekLast() const { return _lastLink; }
  Iterator begin() const { return {_firstLink}; }
  std::default_sentinel_t end() const { return {}; }

  void AddFirst(T* linkToAdd) {
    Insert(linkToAdd, nullptr, _firstLink);
    DumpAdded("DoubleLinkedList.AddFirst() linkToAdd={0}", linkToAdd);
  }
  void AddLast(T* linkToAdd) {
    Insert(linkToAdd, _lastLink, nullptr);
    DumpAdded("DoubleLinkedList.AddLast() linkToAdd={0}", linkToAdd);
  }
  /// Moves all elements of the other list, in their order, to the front of this one.
  void Append(DoubleLinkedList* listToAppend) {
    if (!listToAppend || listToAppend == this) throw InvalidOperationError("Cannot Append() with this list.");
    while (listToAppend->_lastLink) AddFirst(listToAppend->RemoveLast());
  }

  bool Contains(const T* linkToFind) const {
    for (const T* link : *this)
      if (link == linkToFind) return true;
    return false;
  }

  void Remove(T* linkToRemove) {
    if (!CouldBeMember(linkToRemove)) throw InvalidOperationError("Cannot Remove() with this link.");
    T* const previous = std::exchange(linkToRemove->Previous, nullptr);
    T* const next = std::exchange(linkToRemove->Next, nullptr);
    (previous ? previous->Next : _firstLink) = next;
    (next ? next->Previous : _lastLink) = previous;
    --_count;
    DumpRemoved(linkToRemove);
  }
  T* RemoveFirst() { return Take(_firstLink); }
  T* RemoveLast() { return Take(_lastLink); }

 private:
  /// Where an element has no neighbour, it must be this list's end.
  bool CouldBeMember(const T* link) const {
    return link && (link->Previous || link == _firstLink) && (link->Next || link == _lastLink);
  }

  void Insert(T* link, T* previous, T* next) {
    if (!link || link->Next || link->Previous || link == _firstLink)
      throw InvalidOperationError("Cannot Add() with this link.");
    link->Previous = previous;
    link->Next = next;
    (previous ? previous->Next : _firstLink) = link;
    (next ? next->Previous : _lastLink) = link;
    ++_count;
  }

  T* Take(T* link) {
    Remove(link);
    return link;
  }

  static std::string TextOf(const T* link) {
    if constexpr (requires { link->ToString(); }) return Platform::TextOf(link);
    return link ? Format("{0:x}", reinterpret_cast<std::uintptr_t>(link)) : "";
  }

  void DumpAdded(std::string_view headline, const T* link) const {
    if (Log::Utilities.Level() < LogLevelCommon) return;
    Log::Utilities.LogFormat(LogLevelRare, "++++++++++++");
    Log::Utilities.LogFormat(LogLevelCommon, headline, TextOf(link));
    Log::Utilities.LogFormat(LogLevelRare, "linkToAdd.Next={0}", TextOf(link->Next));
    Log::Utilities.LogFormat(LogLevelRare, "linkToAdd.Previous={0}", TextOf(link->Previous));
    DumpEnds("++++++++++++");
  }

  void DumpRemoved(const T* link) const {
    if (Log::Utilities.Level() < LogLevelCommon) return;
    Log::Utilities.LogFormat(LogLevelRare, "------------");
    Log::Utilities.LogFormat(LogLevelCommon, "DoubleLinkedList.Remove() linkToRemove={0}", TextOf(link));
    DumpEnds("------------");
  }

  void DumpEnds(std::string_view closingRule) const {
    Log::Utilities.LogFormat(LogLevelRare, "PeekFirst={0}", TextOf(_firstLink));
    Log::Utilities.LogFormat(LogLevelRare, "PeekLast={0}", TextOf(_lastLink));
    Log::Utilities.LogFormat(LogLevelRare, "Count={0}", _count);
    Log::Utilities.LogFormat(LogLevelRare, closingRule);
  }

  T* _firstLink = nullptr;
  T* _lastLink = nullptr;
  int _count = 0;
};

}  // namespace Tevo::Components::Utilities
