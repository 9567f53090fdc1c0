#pragma once

#include <vector>

#include "platform/events/Event.h"
#include "platform/objects/Asset.h"

namespace Tevo::RunnerCore::Character {

/// A change to the runner's motion that holds for as long as somebody uses it.
class ACharacterAbility : public Asset {
 public:
  static void Describe(TypeBuilder<ACharacterAbility>& type);

  int UserCount() const { return static_cast<int>(_users.size()); }
  /// A user counts once, however often it registers.
  void RegisterUser(const Object* user);
  void UnregisterUser(const Object* user);

  Event<int> UserCountChanged;

 protected:
  ACharacterAbility() = default;

 private:
  std::vector<std::int32_t> _users;
};

}  // namespace Tevo::RunnerCore::Character
