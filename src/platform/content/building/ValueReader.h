#pragma once

#include <initializer_list>

#include "platform/content/Document.h"
#include "platform/text/Format.h"
#include "platform/types/Types.h"

namespace Platform {

class ContentBuilder;
class DesignerEventBase;
struct DesignerBinding;
struct SourceEntry;

/// Where a value is written, which gives "@" and "#" their meaning.
struct AuthoredPlace {
  SourceEntry* Entry = nullptr;
  /// The asset or template that is being built. In a used template this is the user.
  Handle<Object> Whole;
  Handle<SceneObject> Root;
  Handle<SceneObject> Here;
  /// Objects with higher ids were added by a user of this template, which must not change what its names mean.
  std::shared_ptr<std::int32_t> LastOwnId;
};

/// Fills C++ values from what is written at one place. After a mistake it leaves the value alone and goes on.
class ValueReader {
 public:
  ValueReader(ContentBuilder& builder, AuthoredPlace place) : _builder(builder), _place(std::move(place)) {}

  void Read(const ValueType& type, void* value, const Document& written);
  /// Include platform/types/TypeBuilder.h to call it.
  template <class T>
  void Read(T& value, const Document& written) {
    Read(ValueTypeOf<T>, &value, written);
  }

  void ReadField(const FieldInfo& field, void* value, const Document& written);
  /// An index or a mask, by name or as a number.
  void ReadLayers(const ValueType& type, void* value, const Document& written);

  /// Reads a record in any of its notations. Keys in `passedOver` are not fields.
  void ReadRecord(const TypeInfo& type, void* record, const Document& written,
                  std::initializer_list<std::string_view> passedOver = {});
  /// Reads the members of `written` into the fields that they name, whatever `AuthoredForm` the class has.
  void ReadFields(const TypeInfo& type, void* record, const Document& written,
                  std::initializer_list<std::string_view> passedOver = {});
  void AddBindings(DesignerEventBase& event, const Document& written);

  // These give null after reporting why.
  /// The class, derived from `base`, that a text names and that can be created.
  const TypeInfo* FindType(const Document& name, const TypeInfo& base);
  const FieldInfo* FindField(const TypeInfo& type, std::string_view name, const Document& at);
  /// The object that a reference names, or the asset that is written inline.
  Object* FindObject(const Document& written, const TypeInfo* wanted);
  /// The object or, after ":", the component at a path from `root`.
  Object* FindAtPath(SceneObject& root, std::string_view path, const Document& at);
  SourceEntry* FindEntry(std::string_view name, const TypeInfo* wanted, const Document& at);
  /// For a name that is loaded later and makes no dependency. Only the packer can tell, so only it reports.
  void CheckBundleHolds(std::string_view bundle, std::string_view name, const Document& at);

  template <class... A>
  void Report(const Document& at, std::string_view format, const A&... arguments) {
    ReportText(at, Format(format, arguments...));
  }
  /// Reports what was expected unless `isRight`, which it returns.
  bool Expect(bool isRight, const Document& written, std::string_view expected);

  const AuthoredPlace& Place() const { return _place; }

 private:
  void ReportText(const Document& at, std::string message);
  const TypeInfo* RequireType(const ValueType& type, const Document& at);

  void ReadInteger(const ValueType& type, void* value, const Document& written);
  void ReadFloat(const ValueType& type, void* value, const Document& written);
  void ReadEnum(const ValueType& type, void* value, const Document& written);
  void ReadList(const ValueType& type, void* value, const Document& written);
  void ReadMap(const ValueType& type, void* value, const Document& written);
  void ReadOptional(const ValueType& type, void* value, const Document& written);
  void ReadShared(const ValueType& type, void* value, const Document& written);
  void ReadPlainRecord(const TypeInfo& type, void* record, const Document& written,
                       std::initializer_list<std::string_view> passedOver);
  void ReadFieldsInOrder(const TypeInfo& type, void* record, const Document& written);

  // In ValueReaderReferences.cpp
  void ReadHandle(const ValueType& type, void* value, const Document& written);
  SceneObject* FindSceneObject(SceneObject& root, std::string_view path, const Document& at);
  Object* FindOperationOwner(Object& target, const Document& operation);
  bool ReadConstant(DesignerBinding& binding, const Document& written);

  ContentBuilder& _builder;
  AuthoredPlace _place;
};

}  // namespace Platform
