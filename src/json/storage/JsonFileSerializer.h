#pragma once

#include <functional>
#include <optional>

#include "json/context/JsonContext.h"

namespace Tevo::Components::Json {

/// Spreads one tree of records over several texts: each field marked SerializeFile lives in a text of that name, and
/// not in its owner's. The callbacks decide where a name is kept. No pass is opened; a null context means a new one.
class JsonFileSerializer {
 public:
  using GetFileTextDelegate = std::function<std::optional<std::string>(const std::string& filename)>;
  using WriteFileTextDelegate = std::function<void(const std::string& filename, const std::string& text)>;

  JsonFileSerializer(GetFileTextDelegate getFileText, WriteFileTextDelegate writeFileText);

  /// Breadth first, in the order the fields are met. A missing subtree is written as an empty object.
  void SerializeToMultipleFiles(const TypeInfo& type, const void* record, const std::string& filename,
                                JsonContext* context = nullptr) const;
  void SerializeToFile(const TypeInfo& type, const Address& record, const std::string& filename,
                       JsonContext& context) const;

  /// A text that is missing, or no object, gives a record with its defaults.
  Address DeserializeFromMultipleFiles(const TypeInfo& type, const std::string& filename,
                                       JsonContext* context = nullptr) const;
  Address DeserializeFromFile(const TypeInfo& type, const std::string& filename, JsonContext& context) const;

 private:
  std::shared_ptr<JsonDict> ReadFile(const std::string& filename) const;

  GetFileTextDelegate _getFileText;
  WriteFileTextDelegate _writeFileText;
};

}  // namespace Tevo::Components::Json
