#pragma once

#include "json/context/JsonContext.h"
#include "json/storage/StringStorage.h"

namespace Tevo::Components::Json::Internal {

/// The part of LocalStorage that does not depend on the record's type.
class StoredText {
 public:
  StoredText(std::string localUrl, const JsonContext* context, std::shared_ptr<IStringStorage> storage);

  const std::string& LocalUrl() const { return _localUrl; }
  bool CanLoad() const { return _stringStorage->CanRead(); }
  /// Null for an empty text.
  Address Read(const TypeInfo& type);
  /// False for an empty text, and for one that holds no object.
  bool ReadOnto(const TypeInfo& type, void* target);
  bool Write(const ValueType& sharedType, const void* shared);
  bool Clear();

  bool TryReadOnto(const TypeInfo& type, void* target);
  bool TryWrite(const ValueType& sharedType, const void* shared);

 private:
  void GiveUpOnText(std::string_view problem);

  std::string _localUrl;
  JsonContext _jsonContext;
  std::shared_ptr<IStringStorage> _stringStorage;
};

}  // namespace Tevo::Components::Json::Internal
