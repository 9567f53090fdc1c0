/*
 * Checks what trigger and contact listeners hear, and in what order, when colliders move, are
 * switched off, change layer or are destroyed. A Witness on a watched collider turns each callback
 * into a line of text in the fixture's story. NextStep runs one step and hands over the lines,
 * leaving the story empty, so each expectation covers just what came since the last one.
 */
#include "PhysicsFixture.h"

namespace Platform {
namespace {

using namespace testing;

struct Witness : Component, ITriggerListener, IContactListener {
  void HandleTriggerEnter(Collider& other) override {
    Note("enter", other);
    // Runs after the line is written, so an entry is recorded even if the callback throws or
    // destroys this object.
    if (OnEnter) OnEnter();
  }
  void HandleTriggerStay(Collider& other) override { Note("stay", other); }
  void HandleTriggerExit(Collider& other) override { Note("exit", other); }
  void HandleContactEnter(const Contact& contact) override {
    Note("touch", *contact.Other);
    // Keeps a copy so that the test can examine the contact after the step.
    Touch = contact;
  }
  void HandleContactStay(const Contact& contact) override { Note("hold", *contact.Other); }
  void HandleContactExit(const Contact& contact) override { Note("part", *contact.Other); }
  void Note(const std::string& what, Collider& other) { Story->push_back(Name() + " " + what + " " + other.Name()); }

  std::vector<std::string>* Story = nullptr;
  std::function<void()> OnEnter;
  Contact Touch;
};

class Triggers : public PhysicsTest {
 protected:
  Witness* Watch(Collider* collider) {
    // Witnesses must be added through here, because Note uses Story without checking it. Setting
    // it in the callback covers the time before AddComponent returns.
    return collider->Owner()->AddComponent<Witness>([this](Witness& witness) { witness.Story = &_story; });
  }
  /// A watched trigger volume, 1 deep.
  BoxCollider* Volume(const char* name, float z, const char* layer = "CharacterTrigger") {
    BoxCollider* volume = Box({0, 5, z}, {20, 10, 1}, {}, layer);
    volume->Owner()->SetName(name);
    volume->SetTrigger(true);
    Watch(volume);
    return volume;
  }
  std::vector<std::string> NextStep() {
    Step();
    return std::exchange(_story, {});
  }

  // Not watched by itself: a test that wants the walker's side of the story calls Watch on it.
  CapsuleMover* Runner = Walker({});

 private:
  std::vector<std::string> _story;
};

TEST_F(Triggers, BothSidesHearOfEnterStayAndExitAfterTheStep) {
  Watch(Runner);
  Volume("gate", 5);
  // In the same place as the gate but on a layer the walker does not meet, so it must stay silent.
  Volume("elsewhere", 5, "EntityTrigger");
  EXPECT_THAT(NextStep(), IsEmpty());
  // The walker now reaches from 1.8 to 6.2 and overlaps the gate at 4.5 to 5.5; after the next
  // move it begins at 5.8 and is out.
  Runner->Move({0, 0, 4});
  EXPECT_THAT(NextStep(), ElementsAre("walker enter gate", "gate enter walker"));
  EXPECT_THAT(NextStep(), ElementsAre("walker stay gate", "gate stay walker"));
  Runner->Move({0, 0, 4});
  EXPECT_THAT(NextStep(), ElementsAre("walker exit gate", "gate exit walker"));
  EXPECT_THAT(NextStep(), IsEmpty());
}

TEST_F(Triggers, AVolumePassedWithinOneStepIsEnteredAndLeftInTheNext) {
  Volume("gate", 4);
  Step();
  // Before the move the walker ends at 2.2, after it begins at 5.8, so it overlaps the gate at
  // neither end. The crossing must still be noticed, with the exit one step later.
  Runner->Move({0, 0, 8});
  EXPECT_THAT(NextStep(), ElementsAre("gate enter walker"));
  EXPECT_THAT(NextStep(), ElementsAre("gate exit walker"));
}

TEST_F(Triggers, TwoVolumesThatCrossWithinOneStepMeet) {
  SceneObject* magnet = Volume("magnet", 100, "EntityTrigger")->Owner();
  SceneObject* coin = Volume("coin", 105, "Entity")->Owner();
  Step();
  // They swap sides, from 5 apart to 11 apart the other way, so only the motion between the two
  // steps shows that they met.
  magnet->SetPosition({0, 5, 108});
  coin->SetPosition({0, 5, 97});
  EXPECT_THAT(NextStep(), ElementsAre("magnet enter coin", "coin enter magnet"));
}

TEST_F(Triggers, BeingPutSomewhereElsePassesThroughNothing) {
  Volume("gate", 4);
  SceneObject* pooled = Volume("pooled", 18)->Owner();
  SceneObject* shifted = Volume("shifted", 1000)->Owner();
  Step();
  // Set directly rather than by Move, so the gate in between is not entered.
  Runner->Owner()->SetPosition({0, 0, 8});
  // The way from 18 to -2 leads across the walker, but a volume moved while inactive counts as put
  // there. The active one below jumps 50'000 units and must not sweep up the walker either.
  pooled->SetActive(false);
  pooled->SetPosition({0, 5, -2});
  pooled->SetActive(true);
  shifted->SetPosition({0, 5, -49'000});
  EXPECT_THAT(NextStep(), IsEmpty());
}

TEST_F(Triggers, AnOverlapSurvivesAShiftOfTheWholeWorld) {
  Collider* gate = Volume("gate", 0);
  NextStep();
  Runner->Owner()->SetPosition({0, 0, -50'000});
  gate->Owner()->SetPosition({0, 5, -50'000});
  // The gate is off while the moves are applied and on again before the step. The overlap must go
  // on as "stay", without a new entry.
  gate->SetEnabled(false);
  Physics::ApplyMoves();
  gate->SetEnabled(true);
  EXPECT_THAT(NextStep(), ElementsAre("gate stay walker"));
}

TEST_F(Triggers, GoingAwayReportsNoExitAndComingBackEntersAgain) {
  Watch(Runner);
  Collider* gate = Volume("gate", 0);
  const auto isEntry = ElementsAre("walker enter gate", "gate enter walker");
  EXPECT_THAT(NextStep(), isEntry);

  // Both sides take their turn, since the outcome must not depend on which of the two goes away.
  for (Collider* side : {gate, static_cast<Collider*>(Runner)}) {
    side->SetEnabled(false);
    EXPECT_THAT(NextStep(), IsEmpty());
    side->SetEnabled(true);
    EXPECT_THAT(NextStep(), isEntry);

    // Off and on between two steps is enough to enter anew here, unlike the SetEnabled pair in the
    // test above.
    side->Owner()->SetActive(false);
    side->Owner()->SetActive(true);
    EXPECT_THAT(NextStep(), isEntry);
  }
  Destroy(gate->Owner());
  EXPECT_THAT(NextStep(), IsEmpty());
}

TEST_F(Triggers, AChangeOfLayerEndsAndBeginsOverlaps) {
  Volume("gate", 0);
  NextStep();
  // In contrast to switching off, a change of layer does report an exit.
  Runner->Owner()->SetLayer(LayerTable::IndexOf("CharacterNoCollision"));
  EXPECT_THAT(NextStep(), ElementsAre("gate exit walker"));
  Runner->Owner()->SetLayer(LayerTable::IndexOf("Character"));
  EXPECT_THAT(NextStep(), ElementsAre("gate enter walker"));
}

TEST_F(Triggers, AListenerMayDestroyItselfAndOthersOrThrow) {
  Collider* first = Volume("first", 0);
  Collider* second = Volume("second", 0);
  Volume("third", 0)->GetComponent<Witness>()->OnEnter = [] { throw Error("tripped"); };
  Volume("fourth", 0);
  // Called while the entries are being reported: the second volume is destroyed before its turn
  // and must hear nothing, and the first vanishes during its own callback.
  first->GetComponent<Witness>()->OnEnter = [&] {
    Destroy(second->Owner());
    Destroy(first->Owner());
  };
  EXPECT_THAT(NextStep(), ElementsAre("first enter walker", "third enter walker", "fourth enter walker"));
  // The exception ends up as a logged error and keeps neither the fourth volume from its entry nor
  // the third from its later "stay".
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("tripped")));
  EXPECT_THAT(NextStep(), ElementsAre("third stay walker", "fourth stay walker"));
}

TEST_F(Triggers, SolidsReportContactsOnlyWhenOneHasABody) {
  Box({0, -7, 100}, {60, 14, 60}, {}, "Ground")->Owner()->SetName("floor");
  // With a radius of 0.5 at a height of 0.4, the ball sinks 0.1 into the floor. Without a body
  // even this overlap reports nothing.
  Collider* ball = Place<SphereCollider>("Character", {3, 0.4f, 100}, "ball");
  const Witness* witness = Watch(ball);
  EXPECT_THAT(NextStep(), IsEmpty());

  ball->Owner()->AddComponent<PhysicsBody>();
  ball->Owner()->SetPosition({3, 0.45f, 100});
  EXPECT_THAT(NextStep(), ElementsAre("ball touch floor"));
  EXPECT_THAT(witness->Touch.Point, IsAt(3, 0, 100));
  EXPECT_THAT(witness->Touch.Normal, IsAt(0, 1, 0));
  EXPECT_THAT(NextStep(), ElementsAre("ball hold floor"));
  // The ball's underside is now at 1.5, clear of the floor, which ends the contact.
  ball->Owner()->SetPosition({3, 2, 100});
  EXPECT_THAT(NextStep(), ElementsAre("ball part floor"));
}

}  // namespace
}  // namespace Platform
