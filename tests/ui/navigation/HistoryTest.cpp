/*
 * Drives the navigation manager through opening, refusing, queueing and going back, and checks
 * which panels end up on screen, in what order and with which payload. A test makes its views with
 * View or PopupView, starts a navigation, steps the engine, and then compares the shown panels,
 * the recently visited views or the notes that the panels left. Reading notes or warnings also
 * empties them, so an expectation covers just what has happened since the last reading.
 */
#include "NavigationTest.h"
#include "harness/Fields.h"
#include "platform/loop/Time.h"
#include "platform/rendering/Camera.h"
#include "ui/navigation/Navigation.h"
#include "ui/navigation/SliceEventTrigger.h"

namespace Tevo::Components::UI {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using History = NavigationTest;

// A payload to hand over with a navigation; the tests compare the pointer or its presence, and not
// the number.
struct Page : StateInfo {
  int Number = 0;
};
// Derives from Page to show that a lookup by the base class does not find it.
struct LastPage : Page {};

TEST_F(History, PanelsLiveThroughTheirStepsInOrder) {
  // Replaces the fixture's plain Home with a cached one. This has to come before the first view
  // that refers to Home is loaded.
  AddPanel("Home", R"("cacheType": "Cached",)");
  Open(View("Back Home"));
  EXPECT_EQ(TakeNotes(),
            "Back.Initialize Back.PrepareShow Back.Show Home.Initialize Home.PrepareShow "
            "Back.ViewFullyShown Home.ViewFullyShown Home.Show");
  const Handle<Slice> home = Panel("Home");
  EXPECT_EQ(home->ToString(), "[Slice (ID:1, Name:Home, CacheType:Cached)]");

  // Back belongs to both views, so it is not built again and hears UpdateContext instead. Home
  // hides without a Cleanup, because it is cached.
  Open(View("Back Shop"));
  EXPECT_EQ(TakeNotes(),
            "Back.UpdateContext Shop.Initialize Shop.PrepareShow Home.PrepareHide Home.Hide "
            "Back.ViewFullyShown Shop.ViewFullyShown Shop.Show");
  EXPECT_FALSE(home->Owner()->IsActive());
  const Handle<Slice> shop = Panel("Shop");

  // The two cache types part here: Home returns without a second Initialize, while Shop, which is
  // not cached, is cleaned up and destroyed, so that its handle turns false.
  Manager->GoBack();
  EXPECT_EQ(TakeNotes(),
            "Back.UpdateContext Home.PrepareShow Home.Show Shop.PrepareHide Shop.Hide Shop.Cleanup "
            "Back.ViewFullyShown Home.ViewFullyShown");
  EXPECT_EQ(Shown(), "Back Home") << "A background that both views share stays behind.";
  EXPECT_EQ(Panel("Home"), home);
  EXPECT_FALSE(shop);

  Open(View("Shop"));
  TakeNotes();
  // Home is hidden by now and lives only in the cache. Emptying the cache destroys it without any
  // further step being noted.
  Manager->ClearSliceCache();
  EXPECT_FALSE(home);
  EXPECT_EQ(TakeNotes(), "");
}

TEST_F(History, WhatAPanelHearsWhileItIsShownEndsWithItsHiding) {
  Harness::AddResource("Kept", R"({"type": "Template", "extends": "Panel", "root": {"components": [
    {"type": "Slice", "cacheType": "Cached", "cameraList": ["#Camera"], "animationTargets": "#"}]}})");
  Open(View("Kept"));
  const Handle<Slice> panel = Panel("Kept");
  Event<> event;
  int heard = 0;
  // The subscription is tied to the time that the panel is shown, not to the life of the object.
  // The first raise counts, the second comes after Home has replaced the panel, and so the count
  // stays at 1.
  event.Add(panel->WhileShown(), [&] { ++heard; });
  event.Raise();
  Open(View("Home"));
  event.Raise();
  EXPECT_EQ(heard, 1);
  EXPECT_TRUE(panel) << "It is cached, and lives on.";
}

TEST_F(History, GoingBackRestoresEverythingDownToTheLastFullViewWithItsPayload) {
  const auto page = std::make_shared<Page>();
  const Handle<ViewConfig> home = View("Back Home"), popup = PopupView("Popup"), shop = View("Shop");
  home->NavigateToHere(page);
  Settle();
  // A popup does not hide what came before it, so both panels of the home view stay on screen
  // beneath it.
  Open(popup);
  EXPECT_EQ(Shown(), "Back Home Popup");
  Open(shop);
  EXPECT_EQ(Shown(), "Shop");
  // Newest first, with the current view included; a count of 0 asks for the whole history.
  EXPECT_THAT(Manager->GetLastVisitedScreens(2), ElementsAre(shop, popup));
  EXPECT_THAT(Manager->GetLastVisitedScreens(0), ElementsAre(shop, popup, home));

  // One step back leads to the popup, which is not a full view. The home view under it must
  // therefore be reopened too, with the payload it was first opened with.
  Manager->GoBack();
  EXPECT_EQ(Shown(), "Back Home Popup");
  EXPECT_EQ(Panel("Home")->NavigationContext()->TryGet<Page>(), page);
  EXPECT_FALSE(Panel("Popup")->NavigationContext()->TryGet<Page>());

  // Clearing forgets the earlier views but not the current one, so going back has no target: it
  // warns and the popup stays current.
  Manager->ClearNavigationHistory();
  Manager->GoBack();
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("the last recorded one in history")));
  EXPECT_EQ(Manager->CurrentView(), popup);
}

TEST_F(History, APayloadIsFoundOnlyUnderTheClassItWasStoredBy) {
  NavigationContext context(View("Home"));
  // Stores the payload under its runtime class, LastPage. Lookups match that class exactly: TryGet
  // for the base comes back empty and Get throws, and the slot for Page is still free, so SetOnce
  // succeeds there once.
  context.SetByOwnClass(std::make_shared<LastPage>());
  EXPECT_TRUE(context.TryGet<LastPage>());
  EXPECT_FALSE(context.TryGet<Page>());
  EXPECT_THROW(context.Get<Page>(), KeyNotFoundError);
  EXPECT_TRUE(context.SetOnce<Page>());
  EXPECT_FALSE(context.SetOnce<Page>());

  View("Home")->NavigateToHere(std::make_shared<Page>(), true);
  EXPECT_FALSE(Panel("Home")->NavigationContext()->TryGet<Page>()) << "With the defaults, a payload is left out.";
}

TEST_F(History, ARefusedNavigationWarnsAndChangesNothing) {
  // Shop takes 0.4 seconds to scale in, which leaves time to ask for another view while it is
  // still on its way.
  const Handle<ViewConfig> home = View("Home"), shop = View("Shop", R"("@Scale")");
  // Tries a navigation that must fail, checks that the history is the same as before, and returns
  // the warnings for the caller to match.
  const auto refusal = [&](Handle<ViewConfig> view) {
    const auto before = Manager->GetLastVisitedScreens(0);
    Manager->NavigateTo(view);
    EXPECT_EQ(Manager->GetLastVisitedScreens(0), before);
    return Join("|", Lines.TakeWarnings());
  };
  home->NavigateToHere();
  EXPECT_THAT(refusal(shop), HasSubstr("already happened in this frame"));
  // Moves on to the next frame; otherwise the refusal would again be the one about the same frame.
  Step();
  EXPECT_THAT(refusal(home), HasSubstr("already open and current"));
  EXPECT_THAT(refusal(View("")), HasSubstr("has no associated slices"));
  shop->NavigateToHere();
  Step();
  EXPECT_EQ(Manager->CurrentView(), shop);
  EXPECT_THAT(refusal(home), HasSubstr("currently in progress"));
}

TEST_F(History, QueuedNavigationsStartInOrderAsEachEnds) {
  const Handle<ViewConfig> home = View("Home"), shop = View("Shop", R"("@Scale")"), popup = PopupView("Popup");
  for (const Handle<ViewConfig>& view : {home, shop, popup}) Manager->QueueNavigation(view);
  EXPECT_EQ(Shown(), "Home");
  // Home is instant and has given way to Shop, which is halfway through its 0.4 seconds. The old
  // view stays visible and input stays blocked until the new one has arrived. After 0.5 seconds
  // Shop is done and the popup has opened over it.
  StepSeconds(0.2);
  EXPECT_EQ(Shown(), "Home Shop");
  EXPECT_TRUE(InteractionBlocker::IsBlocking());
  StepSeconds(0.3);
  EXPECT_EQ(Shown(), "Shop Popup");
  EXPECT_FALSE(InteractionBlocker::IsBlocking());

  const Handle<ViewConfig> other = PopupView("Back");
  // Leaves the popup first and then opens the other view, so the popup is missing from the history
  // while Shop and Home remain.
  Manager->QueueAndGoBack(other);
  Step();
  EXPECT_THAT(Manager->GetLastVisitedScreens(0), ElementsAre(other, shop, home));
}

TEST_F(History, APanelWaitsForItsOffsetInGameTimeAndThenTakesItsPlace) {
  View(R"({"slice": "@Back", "overrideViewShowTransition": true,
           "showTransitionConfig": {"type": "InstantTransitionConfig", "offset": 0.5}}, {"slice": "@Home"})")
      ->NavigateToHere();
  // With the time scale at 0, a whole second adds nothing to the offset of 0.5. After that 0.48
  // seconds fall just short of it, and 0.48 + 0.08 = 0.56 are past it.
  Time::SetTimeScale(0);
  StepSeconds(1);
  Time::SetTimeScale(1);
  StepSeconds(0.48);
  EXPECT_EQ(Shown(), "Home");
  StepSeconds(0.08);
  // Back arrives last but stands behind Home, since the view lists it first.
  EXPECT_EQ(Shown(), "Back Home");
  EXPECT_TRUE(Manager->IsReadyForNavigation());
}

TEST_F(History, APanelThatThrowsDoesNotLeaveNavigationBlocked) {
  Open(View("Home"));
  // Home is opened before any failure is set, so its own way in is undisturbed. Each round then
  // breaks one step and must still show the popup, go back and unblock the input.
  for (const char* step : {"Initialize", "PrepareShow", "Show", "ViewFullyShown", "PrepareHide", "Hide", "Cleanup"}) {
    NotingSlice::FailsIn = step;
    Open(PopupView("Popup"));
    EXPECT_EQ(Shown(), "Home Popup") << step;
    Manager->GoBack();
    Settle();
    EXPECT_EQ(Shown(), "Home") << step;
    EXPECT_FALSE(InteractionBlocker::IsBlocking()) << step;
    EXPECT_THAT(Lines.TakeErrors(), testing::Contains(HasSubstr(std::string("Broken in ") + step)));
  }
}

TEST_F(History, PanelsStandApartAndDrawInTheirOrder) {
  Open(View("Back Home Shop"));
  SliceManager& panels = *Manager->SliceManager();
  panels.PutBehindOf(*Panel("Shop"), *Panel("Home"));
  EXPECT_EQ(Shown(), "Back Shop Home");
  panels.PutInFrontOf(*Panel("Back"), *Panel("Shop"));
  EXPECT_EQ(Shown(), "Shop Back Home");
  panels.SendToBack(*Panel("Home"));
  // The spot lies beyond the three panels, so Shop goes to the front: Home Shop Back becomes Home
  // Back Shop.
  panels.PutInSpot(*Panel("Shop"), 9);
  EXPECT_EQ(Shown(), "Home Back Shop");
  EXPECT_EQ(Panel("Shop")->Owner()->LocalPosition().x, 10000);
  EXPECT_EQ(Panel("Shop")->Owner()->GetComponentInChildren<Camera>()->Depth, 12);
}

TEST_F(History, ContentHearsOfItsPanelsStepsAndCanNavigate) {
  const Handle<ViewConfig> home = View("Home");
  Open(home);
  // As soon as the panel is shown, its trigger calls the navigation on the same object, which goes
  // back. Opening it therefore ends on Home again.
  Harness::AddResource("Bouncer", R"({"type": "Template", "root": {"components": [
    "Slice", {"type": "Navigation", "goBack": true},
    {"type": "SliceEventTrigger", "delegates": [{"EventID": "OnShown", "Callback": [["#", "ExecuteNavigation"]]}]}]}})");
  Open(View("Bouncer"));
  EXPECT_EQ(Manager->CurrentView(), home);
  EXPECT_EQ(Shown(), "Home");
}

TEST_F(History, StatesOfASchematicOpenAViewAndGoBack) {
  Open(View("Home"));
  Common::UINavigationBehaviour opening;
  // Sets the field by its name, in place of the content that would otherwise fill it.
  Harness::Field<Handle<ViewConfig>>(opening, "_viewConfig") = PopupView("Popup");
  opening.StateEntry();
  Settle();
  EXPECT_EQ(Shown(), "Home Popup");
  Common::UINavigationGoBackBehaviour().StateEntry();
  Settle();
  EXPECT_EQ(Shown(), "Home");
}

}  // namespace
}  // namespace Tevo::Components::UI
