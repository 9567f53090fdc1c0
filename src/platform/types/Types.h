#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "platform/types/TypeInfo.h"

namespace Platform {

/// The one table of types. It is filled before any worker starts, so all threads read it without locks.
namespace Types {

/// In order of registration.
std::span<const TypeInfo* const> All();
/// By full dotted name; null when there is none.
const TypeInfo* Find(std::string_view name);
const TypeInfo* Find(const std::type_info& cppType);
/// Throws InvalidOperationError when the type is not registered.
const TypeInfo& Require(const std::type_info& cppType);
std::span<const TypeInfo* const> WithShortName(std::string_view shortName);

/// In order of registration.
template <class A>
std::vector<const TypeInfo*> WithAttribute() {
  std::vector<const TypeInfo*> found;
  for (const TypeInfo* type : All())
    if (type->Find<A>()) found.push_back(type);
  return found;
}

/// The full dotted name of any C++ type, registered or not.
std::string NameOf(const std::type_info& cppType);
std::string ShortNameOf(const std::type_info& cppType);

/// One line for each field whose record or enumeration is not registered.
std::vector<std::string> UsedButNotRegistered();

}  // namespace Types

/// Throws InvalidOperationError when T is not registered.
template <class T>
const TypeInfo& TypeOf() {
  return Detail::TypeSlot<T> ? *Detail::TypeSlot<T> : Types::Require(typeid(T));
}

/// The type behind a record, shared record, handle or enumeration. Throws InvalidOperationError when it is not
/// registered.
const TypeInfo& RegisteredTypeOf(const ValueType& type);

}  // namespace Platform
