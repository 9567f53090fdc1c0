/*
 * Gives the navigation tests an interface root, four stock panels and short ways to build views
 * and read the screen. The fixture registers the types, adds its resources as JSON, and only then
 * asks for the navigation manager. Tests open views through it, and the panels write their steps
 * into one shared list that TakeNotes empties.
 */
#pragma once

#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/content/Resources.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "ui/UITypes.h"
#include "ui/navigation/InteractionBlocker.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/SliceManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Components::UI {

/// Notes every step of its life as "Shop.Show", and throws in the one that it is told to.
class NotingSlice : public Slice {
 public:
  // Shared by all panels, so that the order of steps between different panels can be checked as
  // well. Being static, it outlives a test, and the fixture clears it.
  static inline std::vector<std::string> Notes;
  // Holds a bare step name such as "Show". It applies to every noting panel, whichever one reaches
  // that step.
  static inline std::string FailsIn;

  void Initialize() override { Note("Initialize"); }
  void PrepareShow() override { Note("PrepareShow"); }
  void Show() override { Note("Show"); }
  void UpdateContext() override { Note("UpdateContext"); }
  void ViewFullyShown() override { Note("ViewFullyShown"); }
  void PrepareHide() override { Note("PrepareHide"); }
  void Hide() override { Note("Hide"); }
  void Cleanup() override { Note("Cleanup"); }

 private:
  void Note(const std::string& step) {
    // Noted before the throw, so a step that fails still appears in the notes.
    Notes.push_back(SliceName() + "." + step);
    if (step == FailsIn) throw InvalidOperationError("Broken in " + step);
  }
};

/// A bare interface root, and panels and views made from a few words.
class NavigationTest : public Harness::EngineTest {
 protected:
  NavigationTest() {
    RegisterUITypes();
    // Lets the JSON below name NotingSlice as a component type and makes it count as a Slice.
    RegisterDerived<NotingSlice, Slice>();
    NotingSlice::Notes.clear();
    NotingSlice::FailsIn.clear();
    Screen::SetSize(540, 960);
    // The three managers sit on the root object and refer to it with "#"; "#Panels" and "#Blocker"
    // refer to the children of those names.
    Harness::AddResource("interface/UIRoot", R"({"type": "Template", "root": {
      "components": [{"type": "UIManager", "navigationManager": "#", "interactionBlocker": "#Blocker"},
                     {"type": "NavigationManager", "sliceManager": "#", "interactionBlocker": "#Blocker"},
                     {"type": "SliceManager", "sliceRoot": "#Panels"}],
      "children": [{"name": "Panels"}, {"name": "Blocker", "components": ["InteractionBlocker"]}]}})");
    Harness::AddResource("Instant", R"({"type": "InstantTransitionConfig"})");
    Harness::AddResource("Scale", R"({"type": "ScaleTransitionConfig", "time": 0.4})");
    // The base that the stock panels extend. It has no slice of its own; AddPanel adds one. Ground
    // is the background and is not among the targets, so transitions can treat it apart from
    // Content.
    Harness::AddResource("Panel", R"({"type": "Template", "root": {"children": [
      {"name": "Camera", "components": ["Camera"]},
      {"name": "Canvas", "components": ["Canvas"], "children": [
        {"name": "Ground", "components": ["Rectangle"]},
        {"name": "Content", "components": ["Rectangle", "NormalizedPositionController",
                                           {"type": "NormalizedPositionPropagator", "members": ["#Content"]}]}]}],
      "components": [{"type": "AnimationTargets", "backgroundPanel": "#Ground", "defaultPanel": "#Content", "allTargets": ["#Content"]}]}})");
    for (const char* name : {"Back", "Home", "Shop", "Popup"}) AddPanel(name);
    Manager = UIManager::Instance()->NavigationManager();
  }

  // Both extra strings are pasted in front of further members, so if they are given they must end
  // with a comma, as in "cacheType": "Cached", for example. Adding a name again replaces the
  // earlier panel for views loaded afterwards.
  static void AddPanel(const std::string& name, const std::string& fields = "", const std::string& rootMembers = "") {
    Harness::AddResource(name, R"({"type": "Template", "extends": "Panel", "root": {)" + rootMembers +
                                   R"("components": [
      {"type": "NotingSlice", )" + fields +
                                   R"("cameraList": ["#Camera"], "animationTargets": "#"}]}})");
  }

  /// `panels` as in "Back Home", or whole slice configs; `transition` is a reference or the config itself.
  static Handle<ViewConfig> View(const std::string& panels, const std::string& transition = R"("@Instant")",
                                 bool hidesPrevious = true) {
    // Every call gets a new name, View1, View2 and so on, and thereby a view of its own. Two calls
    // with the same panels do not give the same view, so a test that compares views must keep the
    // handle.
    static int count = 0;
    const std::string name = "View" + std::to_string(++count);
    // "Back Home" becomes {"slice": "@Back"},{"slice": "@Home"}. Text that starts with a brace is
    // used as it is, which lets a test set further fields for a slice.
    const std::string list = panels.starts_with('{')
                                 ? panels
                                 : Join(",", Split(panels, ' ', EmptyPieces::Drop),
                                        [](const std::string& panel) { return R"({"slice": "@)" + panel + R"("})"; });
    // The one transition serves for showing and for hiding.
    Harness::AddResource(name, Join("", {R"({"type": "ViewConfig", "hidePrevious": )", hidesPrevious ? "true" : "false",
                                         R"(, "showTransitionConfig": )", transition, R"(, "hideTransitionConfig": )",
                                         transition, R"(, "sliceConfigList": [)", list, "]}"}));
    return Resources::Load<ViewConfig>(name);
  }
  // Leaves the views below it on screen, and always uses the instant transition.
  static Handle<ViewConfig> PopupView(const std::string& panels) { return View(panels, R"("@Instant")", false); }

  /// Navigates, and steps until the next navigation may start.
  void Open(Handle<ViewConfig> view) {
    view->NavigateToHere();
    Settle();
  }
  void Settle() {
    // A failed assertion returns from here alone: the test is marked as failed, but its remaining
    // lines still run.
    ASSERT_TRUE(StepUntil([&] { return Manager->IsReadyForNavigation(); }));
  }

  /// From back to front.
  std::string Shown() const {
    return Join(" ", Manager->SliceManager()->ActiveSlices(),
                [](const Handle<Slice>& panel) { return panel->SliceName(); });
  }
  // Looks among the active panels, so it does not give access to one that is hidden in the cache.
  Handle<Slice> Panel(std::string_view name) const { return Manager->SliceManager()->GetActiveSlice(name); }
  static std::string TakeNotes() { return Join(" ", std::exchange(NotingSlice::Notes, {})); }

  Handle<NavigationManager> Manager;
};

}  // namespace Tevo::Components::UI
