/*
 * Tests the badges that tell of notifications filed under dotted paths. The fixture replaces the
 * profile's notifications with three known ones; a test places nodes on paths, lets them check and
 * reads which look is active. Marks and clearings go through the hub's state, which the nodes
 * share. The last test follows a badge to the page its button opens.
 */
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "harness/Content.h"
#include "harness/Fields.h"
#include "harness/HubTest.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/ui/graphics/Label.h"
#include "screens/ScreensTypes.h"
#include "screens/common/badges/BreadcrumbNavigation.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Vaskor {
namespace {

using Type = UINotificationType;

class Badges : public Harness::HubTest {
 protected:
  Badges() {
    RegisterScreensTypes();
    Harness::OpenGameContent();
    // The counts in the tests rely on there being exactly the three marks that follow.
    Profile().NotificationsState.CurrentNotifications.clear();
    Mark("me.characters.bram", Type::Generic);
    Mark("me.characters.odalie.cocoa", Type::Gift);
    Mark("me.boards.kipper", Type::Event);
  }

  static void Mark(const std::string& path, Type type) {
    Hub().BreadcrumbsController().AddOrUpdateNotification(path, type, DateTime(2030, 1, 1), true);
  }
  static BreadcrumbNotificationNode& Place(std::string path, const std::string& kind = "BreadcrumbBadge") {
    auto& node =
        *Instantiate(Resources::LoadTemplate("screens/common/" + kind))->GetComponent<BreadcrumbNotificationNode>();
    node.SetPath(std::move(path));
    return node;
  }
  /// The name of the look that shows, with its text.
  static std::string LookOf(const BreadcrumbNotificationNode& node) {
    // Inactive looks are skipped, so an empty result means that no badge shows. Two looks at once
    // would run together and match no expected name.
    std::string look;
    for (const SceneObject* child : node.Owner()->Children()) {
      if (!child->IsActive()) continue;
      look += child->Name();
      for (const Handle<Label>& label : child->GetComponentsInChildren<Label>()) look += label->Text();
    }
    return look;
  }
};

TEST_F(Badges, ANodeCountsWhatLiesUnderItsPathAndShowsTheMostImportant) {
  // The empty path covers the three marks, "me.characters" two of them. With priority the look
  // goes by type instead of number: the gift beats the generic mark, and a forced type beats both.
  // Nothing lies under "shop", so even a forced type shows nothing there.
  const struct {
    std::string Path;
    bool AppliesPriority;
    Type Forced;
    std::string Look;
  } cases[] = {{"", false, Type::None, "News3"},
               {"me.characters", false, Type::None, "News2"},
               {"me.characters", true, Type::None, "Gift"},
               {"me.characters", true, Type::LimitedTimeOffer, "Offer"},
               {"me.boards", true, Type::None, "News!"},
               {"shop", true, Type::Event, ""}};
  for (const auto& row : cases) {
    BreadcrumbNotificationNode& node = Place(row.Path);
    // Set before the check, since it is the check that picks the look.
    Harness::SetField(&node, "_applyPriority", row.AppliesPriority);
    Harness::SetField(&node, "_forcedType", row.Forced);
    node.CheckForNotifications();
    EXPECT_EQ(LookOf(node), row.Look) << row.Path;
  }
}

TEST_F(Badges, ClearingHoldsOverARestartAndReachesTheLiveBadgesAtOnce) {
  BreadcrumbNotificationNode &tab = Place("me", "LiveBreadcrumbBadge"), &card = Place("me.characters.odalie");
  tab.CheckForNotifications();
  card.ClearNotification();
  EXPECT_EQ(LookOf(tab), "Gift") << "A node that has not looked clears nothing.";

  card.CheckForNotifications();
  card.ClearNotification();
  // The gift is gone, and the marks for Bram and the board are left. The live tab follows at once,
  // while the card keeps its old look until it checks again.
  EXPECT_EQ(LookOf(tab), "News2");
  EXPECT_EQ(LookOf(card), "Gift");

  BreadcrumbNotificationNode& button = Place("");
  // The button takes over what the tab stands for but shows it in its own manner, "News!" where
  // the tab has "News2".
  button.SyncToNode(tab);
  EXPECT_EQ(LookOf(button), "News!");

  RestartHub();
  card.CheckForNotifications();
  EXPECT_EQ(LookOf(card), "");
  // A cleared notification is kept as seen, not deleted, so a node that includes the seen ones
  // finds it again.
  Harness::SetField(&card, "_includeSeen", true);
  card.CheckForNotifications();
  EXPECT_EQ(LookOf(card), "Gift");
}

TEST_F(Badges, AButtonLeadsWhereItsBadgePoints) {
  const auto addView = [](const std::string& name) {
    // A bare page with an instant transition, so that the three steps after a press are enough to
    // arrive.
    Harness::AddResource(name, R"({"type": "ViewConfig", "showTransitionConfig": "@InstantTransition",
      "sliceConfigList": [{"slice": {"type": "Template", "root": {"components": ["Slice"]}}}]})");
    return Resources::Load<UI::ViewConfig>(name);
  };
  BreadcrumbNotificationNode& node = Place("me.boards");
  auto* button = node.Owner()->AddComponent<BreadcrumbNavigation>();
  Harness::SetField<Handle<BreadcrumbNotificationNode>>(button, "_notificationNode", &node);
  Harness::SetField<std::vector<BreadcrumbNavigationTarget>>(
      button, "_targets", {{"characters", addView("Characters")}, {"boards", addView("Boards")}});
  const auto press = [&] {
    button->ExecuteNavigation();
    Step(3);
    return UI::UIManager::Instance()->NavigationManager()->CurrentView()->Name();
  };
  // A node that has not checked points nowhere, and the button falls back to its first target.
  // After the check, "me.boards" leads to the second.
  EXPECT_EQ(press(), "Characters");
  node.CheckForNotifications();
  EXPECT_EQ(press(), "Boards");
}

}  // namespace
}  // namespace Tevo::Vaskor
