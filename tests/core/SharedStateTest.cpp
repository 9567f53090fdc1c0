/*
 * Covers values and events that components share through assets. Variables raise OnChanged when
 * SetValue alters them, listener components pass that on while enabled, and channels do the same
 * for plain events. Fields are mostly filled in the callback given to Spawn, because a component
 * already uses its variable or channel when it is first enabled.
 */
#include "CoreTest.h"
#include "core/channels/EventChannelHandler.h"
#include "core/variables/ChangeListeners.h"
#include "core/variables/Conditionals.h"
#include "core/variables/References.h"
#include "platform/objects/Instantiate.h"

namespace Tevo::Common {
namespace {

class Variables : public CoreTest {
 protected:
  template <class V, class T>
  static int RaisesFor(std::initializer_list<T> values) {
    V* variable = CreateAsset<V>();
    int raises = 0;
    variable->OnChanged.Add([&] { ++raises; });
    for (const T& value : values) variable->SetValue(value);
    return raises;
  }

  Handle<IntVariableChangeListener> ListenToCount() {
    return Spawn<IntVariableChangeListener>([&](IntVariableChangeListener& listener) {
      listener.SetVariable(_count);
      Field<DesignerEvent<int>>(listener, "_onChanged").Add([this](int value) { _counts.push_back(value); });
    });
  }

  Handle<IntVariable> _count = CreateAsset<IntVariable>();
  Handle<BoolVariable> _flag = CreateAsset<BoolVariable>();
  std::vector<int> _counts;
};

TEST_F(Variables, RaiseOnlyOnARealChange) {
  EXPECT_EQ(RaisesFor<BoolVariable>({false, true, true}), 1);
  // In ordinary float comparison -0 equals the initial 0, while NaN differs even from itself,
  // hence two raises.
  EXPECT_EQ(RaisesFor<FloatVariable>({-0.f, NAN, NAN}), 2);
  EXPECT_EQ(RaisesFor<Vector3Variable>({Vector3(), Vector3(0, 0, 1e-9f)}), 1);
  // Null and the empty string are different values; starting from null, the step to "" and the
  // step back each raise.
  EXPECT_EQ((RaisesFor<StringVariable, std::optional<std::string>>({std::nullopt, "", "", std::nullopt})), 2);
}

TEST_F(Variables, ListenersSeeTheNewValueAndItsWrappedDelta) {
  _count->OnChanged.Add([&] { _counts.insert(_counts.end(), {_count->Value(), _count->Delta()}); });
  // INT32_MIN - 1 wraps to INT32_MAX. Setting INT32_MIN a second time raises nothing but still
  // resets the delta to 0.
  for (const int value : {1, INT32_MIN, INT32_MIN}) _count->SetValue(value);
  EXPECT_THAT(_counts, ElementsAre(1, 1, INT32_MIN, INT32_MAX));
  EXPECT_EQ(_count->Delta(), 0);
}

TEST_F(Variables, AReferenceFallsBackToItsConstant) {
  IntReference reference{5, _count};
  // While the variable exists, writes go to it and the constant keeps 5. Once it is destroyed,
  // both reading and writing use the constant.
  reference.SetValue(6);
  EXPECT_EQ(_count->Value(), 6);
  Destroy(_count);
  EXPECT_EQ(reference.Value(), 5);
  reference.SetValue(7);
  EXPECT_EQ(reference.Constant, 7);
}

TEST_F(Variables, AListenerTakesUpANewVariableAtItsNextEnable) {
  const auto listener = ListenToCount();
  IntVariable* other = CreateAsset<IntVariable>();
  // The listener noted 0 on its first enable and stays with the old variable for now, so 1 is
  // heard and 20 is not. Enabling it again raises the new variable's current 20; then 2 goes
  // unheard and 21 arrives.
  listener->SetVariable(other);
  _count->SetValue(1);
  other->SetValue(20);
  listener->SetEnabled(false);
  listener->SetEnabled(true);
  _count->SetValue(2);
  other->SetValue(21);
  EXPECT_THAT(_counts, ElementsAre(0, 1, 20, 21));
}

TEST_F(Variables, ABoolListenerRaisesTheChangeAndThenItsBranch) {
  Spawn<BoolVariableChangeListener>([&](BoolVariableChangeListener& listener) {
    listener.SetVariable(_flag);
    Field<bool>(listener, "_triggerOnEnable") = false;
    Field<DesignerEvent<bool>>(listener, "_onChanged").Add(Note("changed"));
    Field<DesignerEvent<>>(listener, "_onTrue").Add(Note("true"));
    Field<DesignerEvent<>>(listener, "_onFalse").Add(Note("false"));
  });
  _flag->Raise(false);
  _flag->SetValue(true);
  EXPECT_THAT(Heard, ElementsAre("changed", "false", "changed", "true"));
}

TEST_F(Variables, ALocalCopyTakesOverListenersThatAreAlreadyRunning) {
  LocalIntReference local;
  Field<Handle<IntVariable>>(local, "_variable") = _count;
  EXPECT_EQ(local.Value(), 0);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("Attempting to access uninitialized LocalVariable"));

  _count->SetValue(3);
  // The listener is already running when its object is handed over. The local copy starts at 0,
  // not at the shared 3, and the listener now hears 50 from the copy but not 4 from the asset.
  local.Initialize(ListenToCount()->Owner());
  EXPECT_EQ(local.Value(), 0);
  _count->SetValue(4);
  local.SetValue(50);
  EXPECT_THAT(_counts, ElementsAre(3, 50));
  EXPECT_EQ(_count->Value(), 4);
}

TEST_F(Variables, ATriggerWithoutVariableAlwaysFiresButAnExpressionComplains) {
  const auto conditional = Spawn<ConditionalTrigger>();
  auto& triggers = Field<std::vector<ConditionalTrigger::Trigger>>(*conditional, "_triggers");
  // The flag is false, so of the two entries that test it the one expecting false fires; the entry
  // without a variable fires regardless.
  triggers = {{nullptr, true}, {_flag, true}, {_flag, false}};
  for (int index = 0; index < 3; ++index) triggers[index].Action.Add(Note(TextOf(index)));
  CallOperation(*conditional, "Execute");
  EXPECT_THAT(Heard, ElementsAre("0", "2"));

  CallOperation(*Spawn<BoolConditionalExpression>(), "Evaluate");
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("Missing variable reference"));
}

class Channels : public CoreTest {
 protected:
  Handle<EventChannel> _started = CreateAsset<EventChannel>("Started");
};

TEST_F(Channels, APlainOneLogsBeforeItsListenersAndATypedOneAfter) {
  EventChannelInt* scored = CreateAsset<EventChannelInt>("Scored");
  Field<bool>(*_started, "_outputEventRaised") = Field<bool>(*scored, "_outputEventRaised") = true;
  _started->AddListener([] { Console::WriteInfo("go"); });
  scored->AddListener([](int points) { Console::WriteInfo("{0}", points); });
  _started->Raise();
  CallOperation(*scored, "Raise", 5);
  EXPECT_THAT(Lines.TakeInfos(), ElementsAre("Event raised: Started", "go", "5", "Event raised: Scored"));
}

TEST_F(Channels, AHandlerAndItsCopyEachListenOnlyWhileEnabled) {
  EventChannel* relayed = CreateAsset<EventChannel>();
  relayed->AddListener(Note("relayed"));
  const auto handler = Spawn<EventChannelHandler>([&](EventChannelHandler& made) {
    auto& events = Field<std::vector<EventChannelWrapper>>(made, "_events");
    events = {{}, {_started}};
    events[1].Event.Bindings.push_back({relayed, "Raise"});
  });
  const Handle<EventChannelHandler> copy = Instantiate(handler);
  // The handler ends disabled, which leaves the copy as the sole listener. One left behind by an
  // earlier enable would relay the event a second time.
  for (const bool isEnabled : {false, true, false}) handler->SetEnabled(isEnabled);
  _started->Raise();
  EXPECT_THAT(Heard, ElementsAre("relayed"));
  copy->SetEnabled(false);
  EXPECT_EQ(_started->ListenerCount(), 0);
}

TEST_F(Channels, AReferenceRaisesItsOwnEventAndThenItsChannel) {
  EventChannelReference reference;
  reference.AddListener(Note("own"));
  // A listener added before this went to the reference's own event. One added from here on goes to
  // the channel, so it also hears a direct raise of the channel.
  Field<Handle<EventChannel>>(reference, "_channel") = _started;
  const Action<> listener = reference.AddListener(Note("channel"));
  reference.Raise();
  _started->Raise();
  reference.RemoveListener(listener);
  reference.Raise();
  EXPECT_THAT(Heard, ElementsAre("own", "channel", "channel", "own"));
}

}  // namespace
}  // namespace Tevo::Common
