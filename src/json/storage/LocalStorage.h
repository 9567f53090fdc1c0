#pragma once

#include "json/storage/StoredText.h"

namespace Tevo::Components::Json {

/// One record that outlasts the process.
template <class T>
class ILocalStorage {
 public:
  virtual ~ILocalStorage() = default;

  virtual const std::shared_ptr<T>& Object() const = 0;
  virtual bool CanLoad() const = 0;
  /// Replaces the held record by the stored one; false when nothing is stored.
  virtual bool Read() = 0;
  /// Sets the fields that are stored and leaves the others; resolves no keys and runs no OnAfterDeserialize.
  virtual void ReadAndSerializeOnto(T& target) = 0;
  virtual bool Write() = 0;
  /// Without a source the file is deleted, and the held record stays.
  virtual void ReplaceWithInstance(std::shared_ptr<T> source) = 0;
  /// Deletes the file.
  virtual bool Clear() = 0;
};

/// Keeps the record as JSON in one file. A file that cannot be used is reported and set aside, never overwritten. When
/// the disk refuses, it throws an IoError. Construct it in a .cpp that includes platform/types/TypeBuilder.h.
template <class T>
class LocalStorage : public ILocalStorage<T> {
 public:
  /// Every operation works on a duplicate of the context.
  LocalStorage(std::shared_ptr<T> object, std::string localUrl, const JsonContext* jsonContext = nullptr,
               std::shared_ptr<IStringStorage> stringStorage = nullptr)
      : _object(std::move(object)), _text(std::move(localUrl), jsonContext, std::move(stringStorage)) {}
  /// For a record that outlives its storage, as when it holds it.
  LocalStorage(T& object, std::string localUrl, const JsonContext* jsonContext = nullptr,
               std::shared_ptr<IStringStorage> stringStorage = nullptr)
      : LocalStorage(std::static_pointer_cast<T>(Borrow(&object)), std::move(localUrl), jsonContext,
                     std::move(stringStorage)) {}

  const std::string& LocalUrl() const { return _text.LocalUrl(); }
  const std::shared_ptr<T>& Object() const override { return _object; }
  bool CanLoad() const override { return _text.CanLoad(); }

  bool Read() override {
    const Address record = _text.Read(TypeOf<T>());
    if (record) _object = std::static_pointer_cast<T>(record);
    return record != nullptr;
  }
  void ReadAndSerializeOnto(T& target) override { _text.ReadOnto(TypeOf<T>(), &target); }
  bool Write() override { return _text.Write(ValueTypeOf<std::shared_ptr<T>>, &_object); }

  void ReplaceWithInstance(std::shared_ptr<T> source) override {
    if (source)
      _object = std::move(source);
    else
      Clear();
  }
  bool Clear() override { return _text.Clear(); }

  // For an owner that can go on without its file: when the disk refuses, that is a warning.
  /// As ReadAndSerializeOnto. False, and the target is as it was, when there is nothing to read or it cannot be used.
  bool TryReadOnto(T& target) {
    T filled = target;
    if (!_text.TryReadOnto(TypeOf<T>(), &filled)) return false;
    target = std::move(filled);
    return true;
  }
  bool TryWrite() { return _text.TryWrite(ValueTypeOf<std::shared_ptr<T>>, &_object); }

 private:
  std::shared_ptr<T> _object;
  Internal::StoredText _text;
};

}  // namespace Tevo::Components::Json
