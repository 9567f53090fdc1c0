#pragma once

#include <string>
#include <typeinfo>

#include "platform/base/Dictionary.h"
#include "platform/fwd.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Utilities {

/// Builds a text for diagnosis: "[PlayAudioSettings (Loop=1, Volume=0.5)]". Members without a text show in red.
class ToStringObject {
 public:
  explicit ToStringObject(const auto& object, bool isOneLine = true) : ToStringObject(typeid(object), isOneLine) {}
  explicit ToStringObject(const std::type_info& type, bool isOneLine = true);
  explicit ToStringObject(const TypeInfo& type, bool isOneLine = true);

  /// A name can be added once.
  template <class T>
  ToStringObject& AddMember(std::string name, const T& value) {
    if constexpr (requires { value.begin(); } && !std::is_convertible_v<T, std::string_view>)
      _members.Add(std::move(name), Join(",", value, [](const auto& element) { return TextOf(element); }));
    else
      _members.Add(std::move(name), TextOf(value));
    return *this;
  }

  std::string ToString() const;

 private:
  std::string _objectTypeName;
  Dictionary<std::string, std::string> _members;
  bool _isOneLine;
};

}  // namespace Tevo::Components::Utilities
