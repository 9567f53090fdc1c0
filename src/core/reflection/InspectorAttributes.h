#pragma once

#include <string>
#include <vector>

#include "core/reflection/ReflectionWrapper.h"

// Hints on fields for tools that edit content. They change nothing in the running game.
namespace Tevo::Common {

struct InspectorHelpBoxAttribute : Attribute {
  enum class Kind { None, Info, Warning, Error };
  explicit InspectorHelpBoxAttribute(std::string text, Kind messageType = Kind::None)
      : Text(std::move(text)), MessageType(messageType) {}

  std::string Text;
  Kind MessageType;
};

/// Shows the field only while another one holds a certain value.
struct VisibleIfAttribute : Attribute {
  explicit VisibleIfAttribute(std::string path, bool reference = true)
      : ConditionPropertyPath(std::move(path)), ReferenceBool(reference) {}
  VisibleIfAttribute(std::string path, int reference) : VisibleIfAttribute(std::move(path), std::vector{reference}) {}
  VisibleIfAttribute(std::string path, std::vector<int> references)
      : ConditionPropertyPath(std::move(path)), ReferenceInt(std::move(references)) {}

  std::string ConditionPropertyPath;
  bool ReferenceBool = false;
  std::vector<int> ReferenceInt;
};

/// The asset that the field names is edited in place.
struct EmbedEditorAttribute : Attribute {};

}  // namespace Tevo::Common

namespace Tevo::Components::Utilities {

struct MinMaxSliderAttribute : Attribute {
  MinMaxSliderAttribute(float min, float max) : min(min), max(max) {}

  float min, max;
};

namespace Attributes {

struct SectionHeaderAttribute : Attribute {
  static constexpr int SizeH1 = 18, SizeH2 = 16, SizeH3 = 12, SizeDefault = SizeH3;
  explicit SectionHeaderAttribute(std::string text, int size = SizeDefault) : Text(std::move(text)), Size(size) {}

  std::string Text;
  int Size;
};

struct InspectorReadOnlyAttribute : Attribute {};

}  // namespace Attributes

namespace Scriptables {

/// Offers a choice among assets.
struct ScriptablesPopupAttribute : Attribute {
  const TypeInfo* Type = nullptr;
  std::string Namespace;
  std::string PathContains;
  bool HasNoneOption = true;
};

struct ScriptablesSafeDeleteAttribute : Attribute {
  bool IsEnabled = true;
};

struct ScriptablesUniqueNameAttribute : Attribute {
  bool IsEnabled = true;
};

}  // namespace Scriptables
}  // namespace Tevo::Components::Utilities

namespace Tevo::Components::EditorUI {

/// Offers the types that carry BaseType, when that is an attribute, or else those that derive from it.
template <class BaseType>
struct LimitTypeSelectionAttribute : Attribute {
  std::vector<const TypeInfo*> GetApplicableTypes() const {
    if constexpr (std::is_base_of_v<Attribute, BaseType>)
      return Utilities::ReflectionWrapper::GetTypesWithAttribute<BaseType>();
    else
      return Utilities::ReflectionWrapper::GetDerivedTypes(TypeOf<BaseType>());
  }
};

}  // namespace Tevo::Components::EditorUI
