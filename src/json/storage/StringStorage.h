#pragma once

#include <string>
#include <string_view>

#include "json/fwd.h"
#include "platform/storage/GuardedFile.h"

namespace Tevo::Components::Json {

/// A place for one text.
class IStringStorage {
 public:
  virtual ~IStringStorage() = default;

  virtual bool CanRead() = 0;
  virtual bool Overwrite(std::string_view text) = 0;
  virtual std::string Read() = 0;
  /// Moves the present text out of the way of the next Overwrite, for it could not be used but may yet be saved.
  virtual void SetAside() {}
  virtual void Delete() {}
};

/// One guarded file. Asking for it or reading it creates it empty when it is missing; failures are IoErrors.
class FileStringStorage final : public IStringStorage {
 public:
  explicit FileStringStorage(std::string path, FilePrivacy privacy = FilePrivacy::Everyone);

  bool CanRead() override;
  /// Stores a byte-order mark, the text and a line feed, all or nothing.
  bool Overwrite(std::string_view text) override;
  std::string Read() override;
  void SetAside() override { _file.SetAside(); }
  void Delete() override { _file.Delete(); }

 private:
  void OpenOrCreate() const;

  GuardedFile _file;
  FilePrivacy _privacy;
};

}  // namespace Tevo::Components::Json
