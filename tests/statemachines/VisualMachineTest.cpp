/*
 * Checks state machines that are described as data. Author() stores a JSON text as the resource
 * "Door" and loads its container, whose Construct() builds a running machine from it; parameters
 * can be triggers of the machine's own or be tied to event channels and variables.
 * ExpectWorkingDoor() takes such a machine through a full round and serves both the written and
 * the stored form. The later tests feed the loader with faulty or odd data, and the last two check
 * how types and editor graphs survive a trip through JSON.
 */
#include <gmock/gmock.h>

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "harness/AllocationCounter.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/content/Resources.h"
#include "platform/maths/Vector.h"
#include "platform/text/Text.h"
#include "statemachines/StateMachinesTypes.h"
#include "statemachines/graph/GenericGraph.h"
#include "statemachines/graph/MetaGraph.h"
#include "statemachines/schematic/StateMachineSchematic.h"
#include "statemachines/visual/StateMachine.h"
#include "statemachines/visual/StateMachineSchematicContainer.h"

namespace Tevo::Components::VisualStateMachine::Instance {
namespace {

using namespace GenericGraphEditor;
using Schematic::StateMachineSchematic;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

/// Sets its parameter after so many updates.
struct Timer : StateBehaviour {
  static void Describe(TypeBuilder<Timer>& type) {
    type.Base<StateBehaviour>();
    // The written JSON spells these names with a small first letter, the stored form exactly as
    // here.
    type.Field("Updates", &Timer::Updates);
    type.Field("Place", &Timer::Place);
    type.Field("Bell", &Timer::Bell);
    type.Field("Bells", &Timer::Bells);
    // Filled by naming one of the machine's parameters, not by a value.
    type.Field("Done", &Timer::Done, ParameterReference{});
  }
  void StateUpdate() override {
    // Only the step from 1 to 0 sets the trigger, so it fires once however many updates follow.
    // Done has to be filled in by then.
    if (--Updates == 0) Done->Set();
  }

  int Updates = 1;
  Vector3 Place;
  Handle<Common::EventChannel> Bell;
  std::vector<Handle<Common::EventChannel>> Bells;
  std::shared_ptr<TriggerParameter> Done;
};

/// Throws from every hook.
struct Saboteur : StateBehaviour {
  void StateEntry() override { throw InvalidOperationError("entry"); }
  void StateUpdate() override { throw InvalidOperationError("update"); }
};

// Closed opens either when Opened is raised while IsLocked is false, or by TimeIsUp. Open raises
// Creaked on entry, and its Timer sets TimeIsUp at the second update, which closes the door again.
// The text mixes the short and the long notations on purpose of coverage: a transition or a
// condition may stand alone, in a list or as an object.
constexpr const char* Door = R"({"type": "StateMachineSchematicContainer",
  "parameters": {"Opened": "@Opened", "IsLocked": "@Locked", "TimeIsUp": "TriggerParameter"},
  "states": {
    "InitialState": {"transitions": {"to": "Closed"}},
    "Closed": {"transitions": [{"to": "Open", "when": ["Opened", "!IsLocked"]}, {"to": "Open", "when": "TimeIsUp"}]},
    "Open": {
      "behaviours": [{"type": "EventRaiseBehaviour", "eventChannel": "@Creaked"},
                     {"type": "Timer", "updates": 2, "done": "TimeIsUp", "place": [1, 2, 3]}],
      "transitions": {"to": "Closed", "when": {"type": "TriggerCondition", "inputParameter": "TimeIsUp"}}}}})";

class VisualMachine : public Harness::EngineTest {
 protected:
  VisualMachine() {
    RegisterStateMachinesTypes();
    Register<Timer>();
    Harness::AddResource("Opened", R"({"type": "EventChannel"})");
    Harness::AddResource("Creaked", R"({"type": "EventChannel"})");
    Harness::AddResource("Locked", R"({"type": "BoolVariable"})");
  }

  static Handle<StateMachineSchematicContainer> Author(const std::string& text) {
    Harness::AddResource("Door", text);
    return Resources::Load<StateMachineSchematicContainer>("Door");
  }
  static Common::EventChannel& Channel(const char* name) { return *Resources::Load<Common::EventChannel>(name); }

  // Expects a machine that has just been constructed. It ends in Closed, with one creak heard.
  static void ExpectWorkingDoor(StateMachine& door) {
    int creaks = 0;
    const auto listener = Channel("Creaked").AddListener([&] { ++creaks; });
    const auto locked = Resources::Load<Common::BoolVariable>("Locked");
    // While the variable is true, the raised channel brings the machine only as far as Closed. The
    // trigger stays set and waits.
    locked->SetValue(true);
    Channel("Opened").Raise();
    EXPECT_EQ(door.CurrentState()->ID(), "Closed");
    // Changing the variable is enough to open the door, without Update() or Evaluate(), because
    // the waiting trigger now finds its other condition met.
    locked->SetValue(false);
    EXPECT_EQ(creaks, 1);
    const Harness::AllocationCounter allocations;
    door.Update();
    EXPECT_EQ(door.CurrentState()->ID(), "Open");
    // The second update brings the Timer to zero. TimeIsUp has to be used up by the way to Closed,
    // or Closed's own transition for it would open the door again at once.
    door.Update();
    EXPECT_EQ(door.CurrentState()->ID(), "Closed");
    EXPECT_EQ(allocations.Count(), 0);
    EXPECT_EQ(door.GetBehaviours<Timer>().at(0)->Place, Vector3(1, 2, 3));
    // The listener refers to a local of this method, so it must not stay on the channel.
    Channel("Creaked").RemoveListener(listener);
  }
};

TEST_F(VisualMachine, FollowsChannelsVariablesAndBehaviours) {
  const auto container = Author(Door);
  const auto idle = container->ConstructInactive();
  // This machine lives only until the end of the statement. The idle one comes from the same
  // container and must keep its own state and its own Timer, still at 2.
  ExpectWorkingDoor(*container->Construct());
  EXPECT_EQ(idle->CurrentState()->ID(), "InitialState");
  EXPECT_EQ(idle->GetBehaviours<Timer>().at(0)->Updates, 2);
  // The finished machine has taken its listener off the channel, and the idle one, which still
  // exists, has none there.
  EXPECT_EQ(Channel("Opened").ListenerCount(), 0);
}

TEST_F(VisualMachine, TheStoredFormBuildsTheSameMachine) {
  const auto container = Author(Door);
  const std::string stored = container->DeserializeSchematic()->ToJson()->Serialize();
  // From here on the container builds from the stored text in place of the written one. Storing
  // that again must give the same text.
  container->SetJson(stored);
  ExpectWorkingDoor(*container->Construct());
  EXPECT_EQ(container->DeserializeSchematic()->ToJson()->Serialize(), stored);
}

TEST_F(VisualMachine, WhileDisabledItOnlyRemembers) {
  const auto door = Author(Door)->Construct();
  door->EnableHistoryLogging = true;
  door->SetEnabled(false);
  // What a channel raises while the machine is disabled is lost, but a trigger set directly, as in
  // the next line, is kept.
  Channel("Opened").Raise();
  door->GetParameter<TriggerParameter>("TimeIsUp")->Set();
  door->Evaluate();
  door->SetEnabled(true);
  EXPECT_FALSE(door->GetParameter<TriggerParameter>("Opened")->Value());
  // Enabling alone moves nothing; the machine waits for the next evaluation.
  EXPECT_EQ(door->CurrentState()->ID(), "InitialState");
  // One evaluation passes through Closed and on to Open, because the remembered TimeIsUp is still
  // set.
  door->Evaluate();
  EXPECT_EQ(door->CurrentState()->ID(), "Open");
  EXPECT_EQ(Lines.TakeInfos().back(), "VisualStateMachine - <VSM: Door> Entering \"Open\"");
}

TEST_F(VisualMachine, SurvivesBehavioursThatThrow) {
  RegisterDerived<Saboteur, StateBehaviour>();
  const auto machine = Author(R"({"type": "StateMachineSchematicContainer", "parameters": {"Next": "TriggerParameter"},
      "states": {"InitialState": {"transitions": {"to": "Trap", "when": "Next"}},
                 "Trap": {"behaviours": "Saboteur", "transitions": {"to": "InitialState", "when": "Next"}}}})")
                           ->Construct();
  TriggerParameter& next = *machine->GetParameter<TriggerParameter>("Next");

  // The entry throws out of Set(), yet the machine is in Trap and the trigger is used up.
  // Otherwise the Evaluate() below would take it back to InitialState.
  EXPECT_THROW(next.Set(), InvalidOperationError);
  EXPECT_THROW(machine->Update(), InvalidOperationError);
  machine->Evaluate();
  EXPECT_EQ(machine->CurrentState()->ID(), "Trap");
  next.Set();
  EXPECT_EQ(machine->CurrentState()->ID(), "InitialState");
}

TEST_F(VisualMachine, ReportsFailedLookUps) {
  const auto door = Author(Door)->Construct();
  EXPECT_EQ(door->GetState("Ajar"), nullptr);
  // The parameter exists but is tied to a BoolVariable, so asking for it as a trigger gives null
  // and an error.
  EXPECT_EQ(door->GetParameter<TriggerParameter>("IsLocked"), nullptr);
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre(HasSubstr("Unable to find state \"Ajar\" in machine \"Door\"."),
                          HasSubstr("Parameter \"IsLocked\" in machine \"Door\" does not have type")));
}

TEST_F(VisualMachine, AssetsThatOnlyASchematicNamesStayLoaded) {
  const auto container = Author(R"({"type": "StateMachineSchematicContainer",
      "states": {"InitialState": {"behaviours": {"type": "Timer", "bell": "@Creaked"}}}})");
  // The flag keeps the container itself, so the test turns on the channel alone, which nothing but
  // the schematic's text names.
  container->SetFlags(HideFlags::KeptWhenUnused);
  Resources::UnloadUnusedAssets();
  EXPECT_TRUE(container->Construct()->GetBehaviours<Timer>().at(0)->Bell);
}

TEST_F(VisualMachine, ListsEveryMistakeWithItsLine) {
  // Mistakes are logged and do not stop the construction, so one pass reports them all.
  const auto door = Author(R"({"type": "StateMachineSchematicContainer",
      "parameters": {"Opened": "@Opened", "Odd": "Timer", "IsLocked": "@Locked"},
      "states": {"InitialState": {
        "behaviours": [{"type": "Timer", "seconds": 1},
                       {"type": "Timer", "done": "IsLocked", "bells": ["@Creaked"]}],
        "transitions": [{"to": "Nowhere"},
                        {"to": "InitialState", "when": "Closed"},
                        {"to": "InitialState", "when": ["Odd"]},
                        {"to": "InitialState", "if": "Opened"},
                        {"to": "InitialState", "when": "!Opened"}]}}})")
                        ->Construct();
  const std::string errors = Join("\n", Lines.TakeErrors());
  for (const char* mistake :
       {":2: no Parameter class is registered as \"Timer\"", ":4: Timer has no field \"seconds\"",
        ":5: \"done\" must be a TriggerParameter", "has no JSON form", ":6: there is no state \"Nowhere\"",
        ":7: there is no parameter \"Closed\"", ":9: \"if\" is none of", ":10: \"!Opened\" is no condition"})
    EXPECT_THAT(errors, HasSubstr(mistake));
  // A transition with a mistake is left out altogether. Kept without its condition, it would apply
  // at every evaluation.
  EXPECT_EQ(door->CurrentState()->GetTransitionTo("InitialState"), nullptr);
}

/// A stored schematic whose one state has one behaviour of that class with these fields.
std::shared_ptr<StateMachineSchematic> StoredWith(const std::string& className, const std::string& fields) {
  // The "~" is replaced after the text is put together, so it is also expanded in front of the
  // class name and in the given fields.
  return StateMachineSchematic::Deserialize(
      Replace(R"({"_initialState": "1", "_states": [{"name": "Only", "_uniqueId": "1",
      "stateType": {"name": "~State"},
      "behaviours": [{"behaviourType": {"name": "~)" +
                  className + R"("}, "fields": [)" + fields + "]}]}]}",
              "~", "Tevo.Components.VisualStateMachine.Instance."));
}

TEST_F(VisualMachine, FillsStoredFieldsAndSkipsTheOdd) {
  // The bare 5 and the entry without a type are passed over silently, so Updates keeps its default
  // of 1. An unknown field and missing subfields cost an error each. The last entry names y alone,
  // and x and z stay 0.
  const auto schematic = StoredWith("Timer", R"(5, {"id": "Updates", "value": 9},
      {"type": {"name": "int"}, "id": "Gone", "value": 1},
      {"type": {"name": "Platform.Vector3"}, "id": "Place", "hasSubFields": true},
      {"type": {"name": "Platform.Vector3"}, "id": "Place", "hasSubFields": true,
       "value": [{"type": {"name": "float"}, "id": "y", "value": 4}]})");
  const auto machine = schematic->Construct();
  EXPECT_EQ(machine->GetBehaviours<Timer>().at(0)->Updates, 1);
  EXPECT_EQ(machine->GetBehaviours<Timer>().at(0)->Place, Vector3(0, 4, 0));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Could not find field \"Gone\". Ignoring."),
                                              HasSubstr("Subfields are null in field Place")));
  // The id comes from the schematic, so a second machine has the same one.
  EXPECT_EQ(schematic->Construct()->ID(), machine->ID());
  // Clears what the second construction logged; the check above covers only the first.
  Lines.TakeErrors();
}

TEST_F(VisualMachine, RefusesAStoredSchematicThatDoesNotHoldTogether) {
  // A class that does not exist, one that is no behaviour, an injected reference to an unknown id,
  // and a parameter put into an int field. Unlike the odd fields above, these stop the
  // construction with an exception.
  const std::array<const char*, 3> rows[] = {
      {"Clock", "", "Could not retrieve type \"Tevo.Components.VisualStateMachine.Instance.Clock\""},
      {"Parameter", "", "cannot be created as a StateBehaviour"},
      {"Timer", R"({"type": {"name": "int"}, "id": "Updates", "useInjection": true, "value": "7"})",
       "Could not retrieve reference with ID \"7\""},
      {"Timer", R"({"type": {"name": "int"}, "id": "Updates", "isParameterReference": true})", "does not fit"},
  };
  for (const auto& row : rows)
    EXPECT_THAT([&] { StoredWith(row[0], row[1])->Construct(); },
                ThrowsMessage<StateMachineInstantiationException>(HasSubstr(row[2])));
}

TEST_F(VisualMachine, StoresAGenericTypeWithItsArguments) {
  const StoredType type = StoredType::Of(TypeOf<Common::EventChannelOf<int>>());
  Json::JsonContext context = StateMachineSchematic::GetFreshJsonContext();
  // The expected text is compared character by character, so it must not contain formatting.
  context.RemoveWhitespace = true;
  const std::string text = Json::JsonApi::Serialize(type, &context);
  EXPECT_EQ(
      text,
      R"({"assembly":"Tevo","name":"Tevo.Common.EventChannelOf","subTypes":[{"assembly":"Tevo","name":"int","subTypes":[]}]})");
  // Compares addresses: the lookup has to arrive at the one description of the type with int as
  // its argument.
  EXPECT_EQ(Json::JsonApi::Deserialize<StoredType>(text, &context).Find(), &TypeOf<Common::EventChannelOf<int>>());
}

TEST_F(VisualMachine, AGraphKeepsItsMetaDataThroughJson) {
  // The graph, its nodes' data and the values in them each need their own serializer. Writing and
  // reading get separate contexts, so nothing can pass between them except the text.
  const auto freshContext = [] {
    Json::JsonContext context = StateMachineSchematic::GetFreshJsonContext();
    context.CustomSerializers.AddSerializer<MetaGraph>(
        std::make_shared<MetaGraph::MetaGraphSerializer<GenericGraph>>());
    context.CustomSerializers.AddSerializer<MetaNode>(std::make_shared<MetaNode::MetaNodeSerializer>());
    context.CustomSerializers.AddSerializer<DataStore>(std::make_shared<DataStore::DataStoreSerializer>());
    return context;
  };
  MetaGraph graph(std::make_shared<GenericGraph>());
  const NodeRef withoutMeta = graph.writer->CreateNode(), placed = graph.writer->CreateNode();
  graph.writer->CreateEdge(withoutMeta, placed);
  // The other end does not belong to this graph, so no edge is made and the one above remains the
  // only one.
  EXPECT_EQ(graph.writer->CreateEdge(placed, Schematic::StateSchematic::CreateNewState()), nullptr);
  graph.AddMetaForNode(placed)->data.Set("position", Vector2(3, 4));

  auto writing = freshContext(), reading = freshContext();
  const auto read = Json::JsonApi::Deserialize<MetaGraph>(Json::JsonApi::Serialize(graph, &writing), &reading);
  // The edge tells the two nodes apart after reading: it runs from the one without data to the
  // placed one.
  const EdgeRef edge = read.reader->GetEdges().at(0);
  // A node that was never given data still yields an empty store, not null.
  EXPECT_FALSE(read.GetMeta(edge->From())->data.Contains("position"));
  const DataStore& data = read.GetMeta(edge->To())->data;
  EXPECT_EQ(data.Get<Vector2>("position"), Vector2(3, 4));
  // For a value of another type, one accessor answers with nothing and the other throws.
  EXPECT_EQ(data.GetOrDefault<int>("position"), std::nullopt);
  EXPECT_THROW(data.Get<int>("position"), InvalidCastError);
}

}  // namespace
}  // namespace Tevo::Components::VisualStateMachine::Instance
