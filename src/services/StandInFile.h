#pragma once

#include "json/storage/StoredText.h"
#include "platform/types/Types.h"

namespace Tevo::Vaskor::StandIns {

/// The path of a file in the stand-ins' own folder among the player's files. The folder is made now.
std::string StandInPath(std::string_view name);

/// A stand-in's record as JSON that only the player can read. Trouble with the file is an error line, and the stand-in
/// goes on without it; a file that cannot be used is set aside.
class StandInFile {
 public:
  explicit StandInFile(std::string name) : _name(std::move(name)) {}

  /// A default record when none can be read.
  template <class T>
  T Read() {
    const std::shared_ptr<void> record = ReadRecord(TypeOf<T>());
    return record ? std::move(*static_cast<T*>(record.get())) : T();
  }

  /// Call it in a .cpp that includes platform/types/TypeBuilder.h.
  template <class T>
  void Write(const T& record) {
    const auto copy = std::make_shared<T>(record);
    WriteRecord(ValueTypeOf<std::shared_ptr<T>>, &copy);
  }

 private:
  Components::Json::Internal::StoredText& Text();
  std::shared_ptr<void> ReadRecord(const TypeInfo& type);
  void WriteRecord(const ValueType& sharedType, const void* shared);

  std::string _name;
  std::optional<Components::Json::Internal::StoredText> _text;
};

}  // namespace Tevo::Vaskor::StandIns
