/*
 * Checks that planned notifications outlive a restart. The test saves a filled notification and a
 * blank one, restarts the hub, loads both through a factory and compares the fields, including
 * what an unset field turns into.
 */
#include "controllers/ControllersTest.h"
#include "controllers/notifications/BasePushNotificationsMetaController.h"

namespace Tevo::Vaskor {
namespace {

// Keeps what is set in plain fields, so that a test can read back exactly what the controller
// restored. Icons are dropped on setting and read as empty, and Scheduled is always false.
struct PlainNotification final : IGameNotification {
  std::optional<int> Id() const override { return KeptId; }
  void SetId(std::optional<int> value) override { KeptId = value; }
  OptionalText Title() const override { return KeptTitle; }
  void SetTitle(OptionalText value) override { KeptTitle = value; }
  OptionalText Body() const override { return KeptBody; }
  void SetBody(OptionalText value) override { KeptBody = value; }
  OptionalText Subtitle() const override { return KeptSubtitle; }
  void SetSubtitle(OptionalText value) override { KeptSubtitle = value; }
  OptionalText Group() const override { return KeptGroup; }
  void SetGroup(OptionalText value) override { KeptGroup = value; }
  std::optional<int> BadgeNumber() const override { return KeptBadgeNumber; }
  void SetBadgeNumber(std::optional<int> value) override { KeptBadgeNumber = value; }
  std::optional<DateTime> DeliveryTime() const override { return KeptDeliveryTime; }
  void SetDeliveryTime(std::optional<DateTime> value) override { KeptDeliveryTime = value; }
  bool Scheduled() const override { return false; }
  OptionalText SmallIcon() const override { return {}; }
  void SetSmallIcon(OptionalText) override {}
  OptionalText LargeIcon() const override { return {}; }
  void SetLargeIcon(OptionalText) override {}

  std::optional<int> KeptId, KeptBadgeNumber;
  OptionalText KeptTitle, KeptBody, KeptSubtitle, KeptGroup;
  std::optional<DateTime> KeptDeliveryTime;
};

using PushNotificationsTest = ControllersTest;

TEST_F(PushNotificationsTest, PlannedOnesComeBackAfterARestartWithAnIdAndATime) {
  // The controller gets this factory for loading, so it can fill notifications without knowing
  // their concrete type.
  const auto create = [] { return std::shared_ptr<IGameNotification>(new PlainNotification); };
  const auto planned = create();
  planned->SetId(7);
  planned->SetBody("The word of the day waits");
  planned->SetDeliveryTime(Clock::Now().AddHours(3));
  // This list must be gone after the next save: each save replaces the one before, so two
  // notifications come back and not three.
  Hub().PushNotificationsController().SaveNotifications({create()});
  Hub().PushNotificationsController().SaveNotifications({planned, create()});
  RestartHub();

  const auto loaded = Hub().PushNotificationsController().LoadNotifications(create);
  ASSERT_THAT(loaded, SizeIs(2));
  EXPECT_EQ(loaded[0]->Id(), 7);
  EXPECT_EQ(loaded[0]->Body(), planned->Body());
  EXPECT_EQ(loaded[0]->DeliveryTime(), planned->DeliveryTime());
  // An unset id comes back as -1, whereas an unset badge number stays unset. A missing delivery
  // time is filled in, so whoever loads can rely on having one.
  EXPECT_EQ(loaded[1]->Id(), -1);
  EXPECT_EQ(loaded[1]->BadgeNumber(), std::nullopt);
  EXPECT_TRUE(loaded[1]->DeliveryTime());
}

}  // namespace
}  // namespace Tevo::Vaskor
