/*
 * Keeps the preferences in memory, in one Store module that the free functions reach through
 * ModuleOf. The first lookup or change loads the file; changes then stay in memory until Save,
 * quitting or the destructor writes them. One mutex covers the values, the file and the unsaved
 * mark.
 */
#include "platform/storage/Preferences.h"

#include <mutex>

#include "platform/console/Console.h"
#include "platform/loop/Module.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/GuardedFile.h"
#include "platform/storage/Path.h"
#include "platform/storage/PreferencesText.h"

namespace Platform::Preferences {
namespace {

class Store : public Module {
 public:
  Store() : _file(AppFolders::Persistent("preferences.txt")) {}
  ~Store() override { Save(); }  // For what was set after the quit notification.
  void HandleQuit() override { Save(); }

  std::optional<Value> Find(std::string_view key) {
    const std::lock_guard lock(_mutex);
    const Value* value = Loaded().Find(key);
    // The value is copied under the lock, because another thread may change or remove the original
    // as soon as it is released.
    return value ? std::optional(*value) : std::nullopt;
  }

  template <class Edit>
  void Change(Edit edit) {
    const std::lock_guard lock(_mutex);
    // Loading comes before the mark, so whenever `_isUnsaved` is true there are values for Save to
    // write.
    edit(Loaded());
    _isUnsaved = true;
  }

  bool Save() {
    const std::lock_guard lock(_mutex);
    if (!_isUnsaved) return true;
    try {
      _file.Write(ToText(*_values), {.Privacy = FilePrivacy::OwnerOnly});
      // Cleared only after the write went through, so a failed save is tried again by the next
      // one.
      _isUnsaved = false;
    } catch (const IoError& error) {
      Console::WriteError("The preferences were not saved. {0}", error);
    }
    return !_isUnsaved;
  }

 private:
  Values& Loaded() {
    if (_values) return *_values;
    // Filled before reading, so that a preference asked for while an error line is written finds
    // values instead of starting a second load. It also means that a failed read is not repeated.
    _values.emplace();
    try {
      const int badLine = ReadText(_file.Read().value_or(""), *_values);
      if (badLine == 0) return *_values;
      Console::WriteError("{0}:{1}: This is no preference. The file is set aside.", _file.Path(), badLine);
      // This must come before Save, which would otherwise replace the faulty file without keeping
      // a copy.
      _file.SetAside();
      _isUnsaved = true;
      Save();  // What could be read.
    } catch (const IoError& error) {
      // The session goes on with the values in memory. GuardedFile still counts the file as
      // unread, so later saves fail and leave it untouched.
      Console::Write(MessageType::Error, error.what());
    }
    return *_values;
  }

  GuardedFile _file;
  std::recursive_mutex _mutex;  // Whoever hears an error line may ask for a preference.
  std::optional<Values> _values;
  bool _isUnsaved = false;
};

template <class T>
T Get(std::string_view key, T fallback) {
  const std::optional<Value> value = ModuleOf<Store>().Find(key);
  // Kinds are not converted: a stored int 3 read by GetFloat with the fallback 1.5 gives 1.5.
  return value && std::holds_alternative<T>(*value) ? std::get<T>(*value) : fallback;
}

void Set(std::string_view key, Value value) {
  ModuleOf<Store>().Change([&](Values& values) { values[key] = std::move(value); });
}

}  // namespace

int GetInt(std::string_view key, int fallback) { return Get(key, fallback); }
float GetFloat(std::string_view key, float fallback) { return Get(key, fallback); }
std::string GetString(std::string_view key, std::string fallback) { return Get(key, std::move(fallback)); }

void SetInt(std::string_view key, int value) { Set(key, value); }
void SetFloat(std::string_view key, float value) { Set(key, value); }
void SetString(std::string_view key, std::string value) { Set(key, std::move(value)); }

bool HasKey(std::string_view key) { return ModuleOf<Store>().Find(key).has_value(); }

void DeleteKey(std::string_view key) {
  ModuleOf<Store>().Change([&](Values& values) { values.Remove(key); });
}

void DeleteAll() {
  // Only the memory is emptied here; the file keeps its old values until the next save.
  ModuleOf<Store>().Change([](Values& values) { values.Clear(); });
}

bool Save() { return ModuleOf<Store>().Save(); }

}  // namespace Platform::Preferences
