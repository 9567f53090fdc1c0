/*
 * Keeps an ability's users as a list of object ids and raises UserCountChanged, with the new
 * count, only when a call has really altered that list.
 */
#include "runner/abilities/ACharacterAbility.h"

#include "core/collections/ListExtensions.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::Character {

void ACharacterAbility::Describe(TypeBuilder<ACharacterAbility>& type) { type.Base<Asset>(); }

void ACharacterAbility::RegisterUser(const Object* user) {
  if (ListExtensions::ContainsElement(_users, user->Id())) return;
  _users.push_back(user->Id());
  UserCountChanged.Raise(UserCount());
}

void ACharacterAbility::UnregisterUser(const Object* user) {
  // Removing an unknown user erases nothing and so stays silent.
  if (std::erase(_users, user->Id()) > 0) UserCountChanged.Raise(UserCount());
}

}  // namespace Tevo::RunnerCore::Character
