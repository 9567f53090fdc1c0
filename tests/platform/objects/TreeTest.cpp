/*
 * Checks how object trees are copied, reparented, watched and searched, and how assets are cloned
 * and compared. Lamp carries the kinds of reference a copy has to sort out: an asset, a handle to
 * an interface, a shared struct with handles inside a dictionary, and an event bound to an
 * operation by name. The Describe functions expose those members to the type system, and the
 * fixture registers Lamp before each test body runs.
 */
#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "platform/events/DesignerEvent.h"
#include "platform/maths/Rotation.h"
#include "platform/objects/Asset.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

using testing::ElementsAre;

struct IGlowing {
  virtual ~IGlowing() = default;
};

struct Paint : Asset {
  static void Describe(TypeBuilder<Paint>& type) {
    type.Base<Asset>();
    type.Field("Gloss", &Paint::Gloss);
  }
  // Gloss plays no part: two paints of one name are equal whatever else differs, which is why
  // renaming a clone is enough to make it equal.
  bool Equals(const Object& other) const override { return Name() == other.Name(); }
  int Gloss = 0;
};

struct Wiring {
  static void Describe(TypeBuilder<Wiring>& type) { type.Field("Ends", &Wiring::Ends); }
  Dictionary<std::string, Handle<SceneObject>> Ends;
};

struct Lamp : IGlowing, Component {
  static void Describe(TypeBuilder<Lamp>& type) {
    type.Base<Component>();
    type.Field("Colour", &Lamp::Colour);
    type.Field("Twin", &Lamp::Twin);
    type.Field("Wires", &Lamp::Wires);
    type.Field("OnFlash", &Lamp::OnFlash);
    // Registered by name because event bindings and Broadcast refer to the operation as the string
    // "Brighten".
    type.Operation("Brighten", &Lamp::Brighten);
  }
  void Brighten(int amount) { Brightness += amount; }
  // Captures the place at the moment of waking, so a test can tell whether a copy was placed
  // before or after it woke. An empty value means it has not woken.
  void HandleWake() override { PositionAtWake = Owner()->Position(); }

  Handle<Paint> Colour;
  Handle<IGlowing> Twin;
  std::shared_ptr<Wiring> Wires;
  DesignerEvent<int> OnFlash;
  int Brightness = 0;
  std::optional<Vector3> PositionAtWake;
};

class Tree : public Harness::EngineTest {
 protected:
  Tree() { Register<Lamp>(); }
};

MATCHER_P(IsNear, expected, "") { return glm::distance(arg, expected) < 1e-4f; }

TEST_F(Tree, ACopyPointsIntoItselfSharesTheRestAndWakesInPlace) {
  SceneObject* original = SceneObject::CreateTemplate("Post");
  SceneObject* outside = SceneObject::Create("outside");
  outside->SetPosition({0, 0, 100});
  Lamp* top = original->AddComponent<Lamp>();
  Lamp* low = SceneObject::Create("Low", original)->AddComponent<Lamp>();
  // Switched off so the test can see that the copy takes over the enabled state too.
  low->SetEnabled(false);
  top->Colour = CreateAsset<Paint>("red");
  top->Twin = low;
  // One end lies inside the copied tree and one outside it: the first must be redirected to the
  // copy, the second must stay as it is.
  top->Wires = std::make_shared<Wiring>(Wiring{{{"in", low->Owner()}, {"out", outside}}});
  top->OnFlash.Bindings.push_back({.Target = low, .Operation = "Brighten"});

  // The position is in world space although a parent is given: the parent stands at z = 100, yet
  // the copy wakes at (1, 2, 3), not at (1, 2, 103).
  Lamp* copy = Instantiate(top, {{1, 2, 3}, {}, outside});
  Lamp* lowCopy = copy->Owner()->FindChild("Low")->GetComponent<Lamp>();
  EXPECT_EQ(copy->Owner()->Path(), "outside/Post(Clone)");
  EXPECT_EQ(copy->Twin.Get(), lowCopy);
  EXPECT_EQ(copy->Colour.Get(), top->Colour.Get());
  // Unlike the asset above, the shared struct is duplicated, since its handles have to differ
  // between original and copy.
  EXPECT_NE(copy->Wires, top->Wires);
  EXPECT_EQ(copy->Wires->Ends.At("in"), lowCopy->Owner());
  EXPECT_EQ(copy->Wires->Ends.At("out"), outside);
  EXPECT_FALSE(lowCopy->IsEnabled());
  EXPECT_THAT(*copy->PositionAtWake, IsNear(Vector3(1, 2, 3)));
  EXPECT_FALSE(top->PositionAtWake) << "Templates never wake.";

  // The copied binding must lead to the copy's own lamp, which receives the call even though it is
  // disabled.
  copy->OnFlash.Raise(5);
  EXPECT_EQ(lowCopy->Brightness, 5);
  EXPECT_EQ(low->Brightness, 0);
}

TEST_F(Tree, ASceneIsCopiedWithTheReferencesBetweenItsRoots) {
  SceneObject* scene = SceneObject::CreateTemplate("Scene");
  Lamp* first = SceneObject::Create("First", scene)->AddComponent<Lamp>();
  first->Twin = SceneObject::Create("Second", scene)->AddComponent<Lamp>();
  // The children of the template become the roots, in order, so index 1 is "Second".
  const auto roots = InstantiateScene(*scene, 7);
  EXPECT_EQ(FindObject("First")->GetComponent<Lamp>()->Twin.AsObject(), FindObject("Second")->GetComponent<Lamp>());
  EXPECT_EQ(roots.at(1)->Scene(), 7);
  EXPECT_TRUE(roots.at(1)->GetComponent<Lamp>()->IsRunning());
}

TEST_F(Tree, ANewParentKeepsTheWorldOrTheLocalPlacement) {
  SceneObject* parent = SceneObject::Create();
  parent->SetPosition({10, 0, 0});
  parent->SetRotation(FromEuler({0, 90, 0}));
  parent->SetLocalScale({2, 2, 2});
  SceneObject* staying = SceneObject::Create();
  SceneObject* following = SceneObject::Create();
  staying->SetPosition({0, 0, 1});
  following->SetPosition({0, 0, 1});

  // Keeping the world placement has to cancel the parent's offset, quarter turn and doubled scale.
  staying->SetParent(parent, Keep::World);
  following->SetParent(parent, Keep::Local);
  EXPECT_THAT(staying->Position(), IsNear(Vector3(0, 0, 1)));
  EXPECT_THAT(staying->Forward(), IsNear(Axis::Forward));
  EXPECT_THAT(staying->WorldScale(), IsNear(Vector3(1)));
  // The local (0, 0, 1) is doubled to (0, 0, 2), turned by 90 degrees to (2, 0, 0) and moved by 10
  // to (12, 0, 0).
  EXPECT_THAT(following->Position(), IsNear(Vector3(12, 0, 0)));

  parent->SetPosition({10, 5, 0});
  EXPECT_THAT(following->Position(), IsNear(Vector3(12, 5, 0)));
}

TEST_F(Tree, WatchersHearOfAnAncestorsMove) {
  struct Watcher : IObjectWatcher {
    void HandleMoved() override { ++Moves; }
    int Moves = 0;
  } watcher;
  SceneObject* top = SceneObject::Create();
  SceneObject* leaf = SceneObject::Create("leaf", SceneObject::Create("middle", top));
  leaf->AddWatcher(&watcher);
  // The last value repeats the one before, and setting a place already held is no move, so three
  // calls give two notices.
  for (const float x : {1.f, 2.f, 2.f}) {
    leaf->Position();
    top->SetPosition({x, 0, 0});
  }
  EXPECT_EQ(watcher.Moves, 2);
  // The watcher lives on this function's stack while the leaf lives on, so it has to be removed
  // before returning.
  leaf->RemoveWatcher(&watcher);
}

TEST_F(Tree, SearchesGoParentsFirstAndEnterInactiveChildrenOnlyOnRequest) {
  SceneObject* root = SceneObject::Create("root");
  Lamp* hidden = SceneObject::Create("hidden", root)->AddComponent<Lamp>();
  Lamp* shown = SceneObject::Create("shown", root)->AddComponent<Lamp>();
  Lamp* deep = SceneObject::Create("deep", hidden->Owner())->AddComponent<Lamp>();
  // This takes "deep" out of the default searches as well, since it hangs below the inactive
  // object.
  hidden->Owner()->SetActive(false);

  EXPECT_THAT(root->GetComponentsInChildren<Lamp>(), ElementsAre(shown));
  EXPECT_THAT(root->GetComponentsInChildren<Lamp>(Inactive::Include), ElementsAre(hidden, deep, shown));
  EXPECT_EQ(FindFirstComponent<IGlowing>(), shown);
  // The search upwards starts from a leaf below an inactive object and still finds the lamp there.
  EXPECT_EQ(SceneObject::Create("leaf", deep->Owner())->GetComponentInParent<IGlowing>(), deep);
  EXPECT_EQ(FindObject("root/hidden/deep"), deep->Owner());

  // The result counts the receivers: of three lamps, just the active one is reached.
  EXPECT_EQ(root->Broadcast("Brighten", 3), 1);
  EXPECT_EQ(shown->Brightness, 3);
}

TEST_F(Tree, AssetsAreFoundByTypeClonedAndComparedByTheirOwnRule) {
  const Handle<Paint> red = CreateAsset<Paint>("red", [](Paint& paint) { paint.Gloss = 4; });
  const Handle<Paint> twin = static_cast<Paint*>(CloneAsset(*red));
  EXPECT_EQ(twin->Gloss, 4);
  // The clone has a name of its own, so the name rule keeps the two apart until it is renamed.
  EXPECT_NE(twin, red);
  twin->SetName("red");
  EXPECT_EQ(twin, red);
  Destroy(red);
  EXPECT_THAT(FindAssets<Paint>(), ElementsAre(twin));
}

}  // namespace
}  // namespace Platform
