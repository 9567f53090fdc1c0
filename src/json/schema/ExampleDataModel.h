#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/base/Dictionary.h"
#include "platform/fwd.h"

namespace Tevo::Components::JsonValidator {

// Records that show every attribute in use; ExampleDataModel.cpp is the place to look. Only tests register them.

enum class MyFancyEnum { None, Many, Something, Foo };

struct ReferencedClass {
  static void Describe(TypeBuilder<ReferencedClass>& type);

  std::string DudeName;
  float MyDudeness = 0;
};

struct SubModel {
  static void Describe(TypeBuilder<SubModel>& type);

  std::vector<std::shared_ptr<ReferencedClass>> ManyDudes;
};

class DictionaryContents {
 public:
  static void Describe(TypeBuilder<DictionaryContents>& type);

  MyFancyEnum PublicEnumAliasedAndInt{}, AsString{};

 private:
  float _myFloat = 0;
};

struct ExampleDataModel {
  static void Describe(TypeBuilder<ExampleDataModel>& type);

  std::string Title;
  int Number = 0;
  SubModel CompositeDudeHolder;
  std::shared_ptr<ReferencedClass> DudeReference;
  Dictionary<MyFancyEnum, DictionaryContents> NamedThings;
};

/// Refers to a record that another text defines.
struct ExternalReferenceExampleDataModel {
  static void Describe(TypeBuilder<ExternalReferenceExampleDataModel>& type);

  std::shared_ptr<ReferencedClass> DudeReference;
  std::vector<std::string> ManyStrings;
};

void RegisterExampleDataModels();

}  // namespace Tevo::Components::JsonValidator
