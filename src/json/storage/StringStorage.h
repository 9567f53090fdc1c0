#pragma once

#include <string>
#include <string_view>

#include "json/fwd.h"
#include "platform/base/FunctionRef.h"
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
  /// False when there was none.
  virtual bool Delete() { return false; }
};

/// One guarded file, readable by its owner only. LocalStorage keeps a record in it. What must not hold up the frame
/// hands it ready texts, through a SaveQueue.
class FileStringStorage final : public IStringStorage {
 public:
  explicit FileStringStorage(std::string path) : _file(std::move(path)) {}

  const std::string& Path() const { return _file.Path(); }

  // These throw an IoError when the disk refuses.
  /// Makes an empty file when there is none.
  bool CanRead() override;
  /// Empty when there is no file.
  std::string Read() override { return _file.Read().value_or(""); }
  /// Stores a byte-order mark, the text and a line feed, all or nothing. Missing folders are made.
  bool Overwrite(std::string_view text) override;
  void SetAside() override { _file.SetAside(); }

  // These write a line to the log instead. Store writes only one for several refusals in a row.
  /// Hands the text to `use`, which throws when it cannot; the file is then set aside. False when that happened, or
  /// there is no file.
  bool Load(FunctionRef<void(std::string_view text)> use);
  bool Store(std::string_view text);
  /// Also what was set aside.
  bool Delete() override;

  /// The next Overwrite sets the present text aside instead of replacing it.
  void KeepCopy();
  /// There is a file, and it could not be read. Nothing is written over it.
  bool IsUnread() const { return _file.IsUnread(); }

 private:
  GuardedFile _file;
  bool _isRefusing = false;
};

}  // namespace Tevo::Components::Json
