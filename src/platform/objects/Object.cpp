/*
 * Gives each object a slot in a fixed table and keeps the generation by which handles tell whether
 * it still lives. Construction makes the generation odd, and destruction makes it even before the
 * slot returns to the free list. A reused slot therefore never revives handles to its former
 * object, as long as the counter has not wrapped.
 */
#include "platform/objects/Object.h"

#include <utility>
#include <vector>

#include "platform/base/Errors.h"
#include "platform/objects/Handle.h"
#include "platform/objects/World.h"
#include "platform/tasks/MainThread.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

std::atomic<std::uint32_t> Slots::Generations[Capacity];
Object* Slots::Objects[Capacity];

namespace {

constinit std::uint32_t nextFreeSlot[Slots::Capacity];  // A list through the free slots, ended by slot 0.
constinit std::uint32_t firstFreeSlot = 0;
constinit std::uint32_t highestSlot = 0;  // Slot 0 is never given out: unset handles name it.
constinit std::int32_t lastId = 0;

std::uint32_t TakeSlot() {
  // The slot freed last is reused first: after 5 and then 7 are freed, 7 is taken, then 5.
  if (firstFreeSlot != 0) return std::exchange(firstFreeSlot, nextFreeSlot[firstFreeSlot]);
  // Slot 0 is reserved, so at most 1,048,575 objects can hold slots at once.
  if (highestSlot + 1 == Slots::Capacity) throw OverflowError("There are too many objects.");
  return ++highestSlot;
}

}  // namespace

Object::Object() : _slot(TakeSlot()), _id(++lastId) {
  MainThread::Assert();
  Slots::Objects[_slot] = this;
  // A fresh slot goes from 0 to 1, to 2 when its object goes missing and to 3 for the next object,
  // so a handle that holds 1 stays missing.
  Slots::Generations[_slot].fetch_add(1, std::memory_order_relaxed);
}

Object::~Object() {
  MarkMissing();
  Slots::Objects[_slot] = nullptr;
  nextFreeSlot[_slot] = std::exchange(firstFreeSlot, _slot);
}

void Object::Describe(TypeBuilder<Object>&) {}

const TypeInfo* Object::RunTimeType() const {
  // Null also means not looked up yet, so an unregistered type is searched for at every call.
  if (!_type) _type = Types::Find(typeid(*this));
  return _type;
}

bool Object::IsMissing() const { return Slots::Generations[_slot].load(std::memory_order_relaxed) % 2 == 0; }

void Object::MarkMissing() {
  // The destructor calls this again after Destroy; a second step would make the generation odd and
  // the object seem alive.
  if (!IsMissing()) Slots::Generations[_slot].fetch_add(1, std::memory_order_relaxed);
}

std::string Object::ToString() const { return Name() + " (" + Types::NameOf(typeid(*this)) + ")"; }

void Destroy(Object* victim) {
  if (victim) ModuleOf<World>().Destroy(*victim);
}

// Two missing objects are equal, one missing and one living are not; Equals is asked only when
// both live.
bool HandleBase::NameTheSame(const Object* a, const Object* b) { return a == b || (a && b && a->Equals(*b)); }

void HandleBase::ThrowMissing(const std::type_info& type) const {
  throw MissingObjectError("The " + Types::NameOf(type) + (WasDestroyed() ? " has been destroyed." : " is not set."));
}

void HandleBase::ThrowNotAnObject(const std::type_info& type) {
  throw InvalidCastError("A handle cannot name a " + Types::NameOf(type) + ": it is no object, component or asset.");
}

}  // namespace Platform
