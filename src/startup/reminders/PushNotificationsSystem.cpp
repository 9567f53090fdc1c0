/*
 * Turns leaving and returning to the game into work for the device's reminder service. On loss of
 * focus the scheduler fills a fresh set through `ScheduleNotification`, which is then filtered,
 * numbered and handed to the platform; on return the platform's pending reminders are cancelled.
 * Both directions do nothing until `RequestAuthorization` has granted this launch, and the stored
 * launch count decides that. `Initialize` must run first, as it makes the platform and the
 * scheduler that the focus handlers use.
 */
#include "startup/reminders/PushNotificationsSystem.h"

#include <algorithm>
#include <utility>

#include "controllers/Hub.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "device/ApplicationLifecycleManager.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/console/Console.h"
#include "platform/crypto/Digest.h"
#include "platform/services/Services.h"
#include "platform/storage/Preferences.h"
#include "platform/text/Clock.h"
#include "platform/types/TypeBuilder.h"
#include "startup/reminders/AndroidNotificationsPlatform.h"
#include "startup/reminders/DefaultNotificationsScheduler.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

bool IsPlayerOfSafeAge() { return Hub::DataProtection().IsOfSafeAge(); }

/// In universal time, as reminders come in both kinds. One without a time comes last.
DateTime DeliveryOf(const std::shared_ptr<IGameNotification>& notification) {
  return notification->DeliveryTime() ? notification->DeliveryTime()->ToUniversalTime() : DateTime::Max();
}

}  // namespace

void PushNotificationsSystem::Describe(TypeBuilder<PushNotificationsSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_disableForLaunches", &PushNotificationsSystem::_disableForLaunches);
  type.Field("_autoBadging", &PushNotificationsSystem::_autoBadging);
  type.Field("_minimumNotificationTime", &PushNotificationsSystem::_minimumNotificationTime);
}

void PushNotificationsSystem::Initialize() {
  // The platform doubles as the mark of being initialised. Without this check a second call would
  // register the focus handler again and plan each set twice.
  if (_platform) return;
  ApplicationLifecycleManager::Instance()->OnApplicationFocusEvent.Add(this, &PushNotificationsSystem::HandleFocus);
  _platform = std::make_shared<AndroidNotificationsPlatform>(DefaultChannelId);
  Services::Get<INotifications>().RegisterChannel(
      {.Id = DefaultChannelId,
       .Name = "Vaskor Dantrel Notifications",
       .Description = "Update, Events, and Sales notifications from your favorite Dantrel Crew!",
       .Importance = 4});
  _scheduler = std::make_shared<DefaultNotificationsScheduler>();
  _scheduler->Initialize(*this);
  _platform->NotificationReceived.Add(this, &PushNotificationsSystem::HandleNotificationReceived);
  OnForegrounding();
}

void PushNotificationsSystem::RequestAuthorization() {
  // The order of the two tests matters: a player who fails the age check does not use up the
  // launch, so a later call in the same run can still count it.
  if (!IsPlayerOfSafeAge() || std::exchange(_hasCountedLaunch, true)) return;
  // Capped one below the largest int before the addition, so the count stays at the maximum
  // instead of overflowing. With 9 stored and the default threshold of 10, this launch becomes 10
  // and is authorised; with 8 stored it is not.
  const int launches = std::min(Preferences::GetInt(LaunchesPlayerPrefKey), std::numeric_limits<int>::max() - 1) + 1;
  if (launches >= _disableForLaunches) _hasAuthorization = true;
  Preferences::SetInt(LaunchesPlayerPrefKey, launches);
}

std::shared_ptr<IGameNotification> PushNotificationsSystem::CreateNotification() const {
  if (!_platform) return nullptr;
  const std::shared_ptr<IGameNotification> notification = _platform->CreateNotification();
  notification->SetTitle(LocalizationHelper::GetNotificationTitle());
  notification->SetSmallIcon(DefaultIcon);
  return notification;
}

// Nothing reaches the device here: the reminder waits in the set until `OnBackgrounding` hands it
// over. That method empties the set before it plans, so what was added earlier is lost.
void PushNotificationsSystem::ScheduleNotification(std::shared_ptr<IGameNotification> notification) {
  if (!notification || !_platform) return;
  // With its place in the set, because the clock need not move between two of them and equal ids replace each other.
  if (!notification->Id())
    notification->SetId(Digest::StableHash(
        Format("{0}/{1}", Clock::Now().ToString("yyMMddHHmmssffffff"), _scheduledNotifications.size())));
  _scheduledNotifications.push_back(std::move(notification));
}

// Read anew at each change of focus, so a changed setting takes effect without a restart.
bool PushNotificationsSystem::IsActive() const { return _hasAuthorization && Hub::LocalStorage().RemindersEnabled; }

void PushNotificationsSystem::HandleFocus(bool hasFocus) {
  _inForeground = hasFocus;
  hasFocus ? OnForegrounding() : OnBackgrounding();
}

// Age is not asked here, unlike on leaving, so reminders already handed over are still cancelled
// if the answer has changed since.
void PushNotificationsSystem::OnForegrounding() {
  if (!IsActive()) return;
  _platform->OnForeground();
  _platform->CancelAllScheduledNotifications();
}

void PushNotificationsSystem::OnBackgrounding() {
  if (!IsActive() || !IsPlayerOfSafeAge()) return;
  _platform->OnBackground();
  _scheduledNotifications.clear();
  _scheduler->ScheduleNotifications();

  // Dropping comes before numbering, so the badges have no gaps. A reminder without a time counts
  // as the latest possible and is kept.
  const DateTime earliest = Clock::UtcNow() + MinimumNotificationTime();
  std::erase_if(_scheduledNotifications, [&](const auto& notification) { return DeliveryOf(notification) < earliest; });
  if (_autoBadging) {
    // Stable, so reminders due at the same moment keep the order in which they were planned.
    // Deliveries at 18:00, at 09:00 and without a time get the badges 2, 1 and 3.
    std::ranges::stable_sort(_scheduledNotifications, {}, DeliveryOf);
    int badge = 0;
    for (const auto& notification : _scheduledNotifications) notification->SetBadgeNumber(++badge);
  }
  for (const auto& notification : _scheduledNotifications) _platform->ScheduleNotification(notification.get());
}

void PushNotificationsSystem::HandleNotificationReceived(const std::shared_ptr<IGameNotification>& notification) {
  if (!_inForeground) return;
  Console::WriteWarning("Received push notification while in the foreground. This should not be happening.");
  std::erase_if(_scheduledNotifications, [&](const auto& planned) { return planned->Id() == notification->Id(); });
}

}  // namespace Tevo::Vaskor
