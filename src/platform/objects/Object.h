#pragma once

#include <atomic>
#include <cstdint>
#include <string>
#include <utility>

#include "platform/fwd.h"

namespace Platform {

enum class HideFlags : std::uint8_t {
  None = 0,
  Hidden = 0x01,
  NotSavedInEditor = 0x04,
  NotEditable = 0x08,
  NotSavedInBuild = 0x10,
  KeptWhenUnused = 0x20,  ///< The sweep of unused assets leaves it alone.
};
constexpr HideFlags operator|(HideFlags a, HideFlags b) { return HideFlags(std::uint8_t(a) | std::uint8_t(b)); }

/// What a Handle can name: a scene object, a component or an asset. Belongs to the main thread.
class Object {
 public:
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;
  virtual ~Object();
  static void Describe(TypeBuilder<Object>& type);

  /// Unique for the process.
  std::int32_t Id() const { return _id; }
  virtual const std::string& Name() const = 0;
  /// The exact run-time type; null when it was never registered.
  const TypeInfo* RunTimeType() const;

  /// True once Destroy has returned. The memory stays readable until the frame ends.
  bool IsMissing() const;
  /// True from the moment Destroy is called, so also inside the disable and destroy hooks.
  bool IsBeingDestroyed() const { return _isBeingDestroyed; }

  HideFlags Flags() const { return _flags; }
  void SetFlags(HideFlags flags) { _flags = flags; }
  bool HasFlag(HideFlags flag) const { return (std::uint8_t(_flags) & std::uint8_t(flag)) != 0; }

  /// Decides whether handles to two different objects are equal.
  virtual bool Equals(const Object& other) const { return this == &other; }
  /// "name (Full.Type.Name)"
  virtual std::string ToString() const;
  /// Generic code (a clip, a test) has written registered fields of a living object, past their setters.
  virtual void HandleFieldsChanged() {}

 protected:
  Object();

 private:
  friend class HandleBase;
  friend class Scheduler;
  friend class World;

  void MarkMissing();

  std::uint32_t _slot;
  std::int32_t _id;
  mutable const TypeInfo* _type = nullptr;
  std::uint32_t _ownedTaskCount = 0;
  HideFlags _flags = HideFlags::None;
  bool _isBeingDestroyed = false;
};

/// Destroys a scene object with all below it, a component or an asset: runs the disable hooks, then the destroy hooks.
/// On return the victim is missing; its memory is freed when the frame ends. Null and a second call do nothing.
void Destroy(Object* victim);

/// The table behind handles. It never moves, so any thread may test a handle.
namespace Slots {
inline constexpr std::uint32_t Capacity = 1 << 20;
extern std::atomic<std::uint32_t> Generations[Capacity];  ///< Odd while the slot's object lives.
extern Object* Objects[Capacity];
}  // namespace Slots

}  // namespace Platform
