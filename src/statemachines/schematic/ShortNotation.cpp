/*
 * Turns a parsed record of parameters and states into a StateMachineSchematic. Parameters are read
 * first, then the states are created by name, and last their fields, behaviours and transitions
 * are filled in, because conditions look up parameters and transitions look up states. A class is
 * read with the help of its type description: each written field is matched by name and parsed
 * into a scratch object, and its value is stored from there. Objects do not go into the schematic
 * itself; they are put into the RuntimeReferenceCollection under a new id, and the field keeps
 * that id.
 */
#include "statemachines/schematic/ShortNotation.h"

#include <algorithm>

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "json/JsonApi.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "statemachines/adapters/MachineAdapters.h"
#include "statemachines/visual/State.h"

namespace Tevo::Components::VisualStateMachine::Schematic {
namespace {

using namespace Instance;
using Keys = std::initializer_list<std::string_view>;

bool IsAmong(std::string_view key, Keys keys) { return std::find(keys.begin(), keys.end(), key) != keys.end(); }

/// A class with the values of its fields.
struct Part {
  StoredType Type;
  std::vector<SerializedField> Fields;
};

// Good for one machine: the schematic and the parameter table are made with the reader and filled
// by Read, so a second Read would add to the first result.
class ShortNotationReader {
 public:
  ShortNotationReader(ValueReader& reader, RuntimeReferenceCollection& references)
      : _reader(reader), _references(references) {}

  // Needs a record that has "states", since the result of that lookup is used without a test for
  // null; the container checks it before it calls.
  std::shared_ptr<StateMachineSchematic> Read(const Document& written) {
    RefuseOtherKeys(written, {"type", "name", "parameters", "states"});
    for (const Document& parameter : Members(written, "parameters")) ReadParameter(parameter);
    const auto states = Members(written, "states");
    // A missing start state is reported, but the schematic stays usable, because it is created
    // with an initial state already in its list. The name check below also keeps a written state
    // of that name from being added a second time.
    if (!written.Find("states")->Find(StateSchematic::InitialName))
      _reader.Report(*written.Find("states"), "a machine starts in a state named \"{0}\"", StateSchematic::InitialName);
    // Every state must be known before a transition can name it.
    for (const Document& state : states)
      if (!StateNamed(state.Key)) _schematic->_states.push_back(StateSchematic::Create(state.Key, state.Key));
    for (const Document& state : states) ReadState(state, StateNamed(state.Key));
    return _schematic;
  }

 private:
  void ReadParameter(const Document& written) {
    const auto part =
        written.Text.starts_with('@') ? ReadWatchedAsset(written) : ReadPart(written, TypeOf<Parameter>());
    // A faulty parameter is entered too, with null. Its name then counts as known, so the
    // conditions and fields that use it are dropped without a misleading "there is no parameter".
    _parameterTypes[written.Key] = part ? part->Type.Find() : nullptr;
    if (part) _schematic->_parameters.push_back({written.Key, written.Key, part->Type, part->Fields});
  }

  /// "@Name" of a channel or a bool variable stands for the parameter that watches it.
  std::optional<Part> ReadWatchedAsset(const Document& written) {
    Object* asset = _reader.FindObject(written, nullptr);
    if (dynamic_cast<Common::EventChannel*>(asset))
      return Watching<Common::EventChannelTriggerParameter>("EventChannel", asset);
    if (dynamic_cast<Common::BoolVariable*>(asset))
      return Watching<Common::BoolVariableParameter>("BoolVariable", asset);
    // A null asset passes through here without a message of this method; the text below is for an
    // object that was found but is of another class.
    if (asset) _reader.Report(written, "\"{0}\" is neither an EventChannel nor a BoolVariable", written.Text);
    return std::nullopt;
  }

  // `field` must be the name under which P describes its field, as the result of FindField is
  // dereferenced at once. Renaming the field there means changing the callers here.
  template <class P>
  Part Watching(std::string_view field, Object* asset) {
    return {StoredType::Of(TypeOf<P>()), {Injected(*TypeOf<P>().FindField(field), asset)}};
  }

  void ReadState(const Document& written, const std::shared_ptr<StateSchematic>& state) {
    if (!_reader.Expect(written.IsRecord(), written, "a state")) return;
    // The three keys are passed over because they are not fields of the state's class: "type"
    // picks the class, and the other two are read below. If the class or its name is wrong, the
    // state keeps the type it was created with, and its behaviours and transitions are still read.
    if (const auto part = ReadPart(written, TypeOf<State>(), {"type", "behaviours", "transitions"})) {
      state->stateType = part->Type;
      state->fields = part->Fields;
    }
    // A faulty behaviour is dropped alone; its neighbours and the state stay.
    for (const Document& behaviour : Elements(written, "behaviours"))
      if (const auto part = ReadPart(behaviour, TypeOf<StateBehaviour>()))
        state->behaviours.push_back({part->Type, part->Fields});
    for (const Document& transition : Elements(written, "transitions")) ReadTransition(transition, state);
  }

  void ReadTransition(const Document& written, const std::shared_ptr<StateSchematic>& start) {
    const Document* target = written.Find("to");
    if (!_reader.Expect(target && target->IsText(), written, "a transition with a \"to\"")) return;
    const auto transition = std::make_shared<TransitionSchematic>();
    // This makes a cycle of shared pointers once the state holds the transition; the schematic's
    // destructor breaks it.
    transition->startState = start;
    transition->endState = StateNamed(target->Text);
    if (!transition->endState) _reader.Report(*target, "there is no state \"{0}\"", target->Text);
    // Without one of its conditions it would be taken too early, so a faulty transition goes as a whole.
    bool isWhole = RefuseOtherKeys(written, {"to", "when"}) && transition->endState;
    // Goes on even when the transition is already lost, so that mistakes in the remaining
    // conditions are reported in the same run. Without "when" there is nothing to read, and the
    // transition has no conditions.
    for (const Document& condition : Elements(written, "when")) {
      const auto part = condition.IsText() ? ReadNamedCondition(condition) : ReadPart(condition, TypeOf<Condition>());
      if (part) transition->conditions.push_back({.type = part->Type, .fields = part->Fields});
      isWhole = isWhole && part;
    }
    if (isWhole) start->transitions.push_back(transition);
  }

  /// "Name" waits for a trigger, or for a variable to be true; "!Name" for a variable to be false.
  std::optional<Part> ReadNamedCondition(const Document& written) {
    const bool isNegated = written.Text.starts_with('!');
    // The bool counts as 0 or 1 characters to skip: "!Open" gives "Open", and "Open" stays whole.
    const std::string name = written.Text.substr(isNegated);
    const TypeInfo* parameter = FindParameter(name, written);
    if (!parameter) return std::nullopt;
    // The value is the name of the parameter, which serves as its id as well, since ReadParameter
    // stores the key for both.
    const SerializedField input{"_inputParameter", StoredType::Of(*parameter), name, /*isParameterReference=*/true};
    // The condition compares with a target value: "Open" stores true and "!Open" stores false. A
    // trigger has no such target, so a negated one falls through to the report.
    if (parameter->DerivesFrom(TypeOf<Common::BoolVariableParameter>()))
      return Part{StoredType::Of(TypeOf<Common::MonitorBoolVariableCondition>()),
                  {{"_targetBoolValue", StoredType::Of(ValueTypeOf<bool>), !isNegated}, input}};
    if (!isNegated && parameter->DerivesFrom(TypeOf<TriggerParameter>()))
      return Part{StoredType::Of(TypeOf<TriggerCondition>()), {input}};
    _reader.Report(written, "\"{0}\" is no condition on a {1}", written.Text, parameter->ShortName);
    return std::nullopt;
  }

  /// A class by its bare name, or a record with "type" and fields.
  std::optional<Part> ReadPart(const Document& written, const TypeInfo& base, Keys passedOver = {"type"}) {
    const Document* name = written.IsRecord() ? written.Find("type") : &written;
    // State is the one base that may be written without "type"; it then stands for itself. For the
    // others, the base alone does not say what to create.
    if (!name && &base != &TypeOf<State>()) {
      _reader.Report(written, "\"type\" must say which kind of {0} this is", base.ShortName);
      return std::nullopt;
    }
    const TypeInfo* type = name ? _reader.FindType(*name, base) : &base;
    if (!type) return std::nullopt;
    Part part{StoredType::Of(*type)};
    // A scratch object of the real class gives each value a typed place to be parsed into. It is
    // dropped at the end, so whatever is to be kept must be copied into part.Fields before that.
    const auto record = type->CreateShared();
    for (const Document& member : written.Items) {
      // An unknown field is skipped and the part is kept with the others. Fields that are not
      // written are not stored either.
      const FieldInfo* field = IsAmong(member.Key, passedOver) ? nullptr : _reader.FindField(*type, member.Key, member);
      if (field) part.Fields.push_back(ReadField(*field, field->In(record.get()), member));
    }
    return part;
  }

  /// `value` is the field of a record that nobody else uses.
  SerializedField ReadField(const FieldInfo& field, void* value, const Document& written) {
    SerializedField stored{std::string(field.Name), StoredType::Of(*field.Value)};
    // Such a field is written as the name of a parameter and does not touch the scratch object. If
    // the name is wrong, the field is still returned, but without a value.
    if (field.Find<ParameterReference>()) {
      stored.isParameterReference = true;
      if (NamesParameterFor(field, written)) stored.value = written.Text;
      return stored;
    }
    _reader.ReadField(field, value, written);
    // The value must have been read into the scratch object by now, as both ways of storing take
    // it from there. An object is stored by id, anything else as JSON.
    if (field.Value->Kind == Shape::Handle) return Injected(field, ValueType::GetObject(value));
    try {
      stored.value = Json::JsonApi::ReflectionSerializeDom(*field.Value, value);
    } catch (const Json::JsonSerializationException& error) {
      _reader.Report(written, "{0}", error);
    }
    return stored;
  }

  // useInjection tells that the value is an id to look up in the references and not the data
  // itself. The schematic therefore has to be constructed with the same collection.
  SerializedField Injected(const FieldInfo& field, Object* target) {
    const std::string id = _references.GetNextID();
    _references.Add(id, target);
    return {.id = std::string(field.Name), .type = StoredType::Of(*field.Value), .value = id, .useInjection = true};
  }

  bool NamesParameterFor(const FieldInfo& field, const Document& written) {
    if (!_reader.Expect(written.IsText(), written, "the name of a parameter")) return false;
    const TypeInfo* parameter = FindParameter(written.Text, written);
    const TypeInfo& wanted = *field.Value->Type();
    // A null parameter fails without a message here, because FindParameter or the reading of the
    // parameter has dealt with it.
    return parameter && _reader.Expect(parameter->DerivesFrom(wanted), written, "a " + wanted.ShortName);
  }

  /// Also null, but without a second report, for a parameter that had a mistake of its own.
  const TypeInfo* FindParameter(std::string_view name, const Document& at) {
    if (!_parameterTypes.ContainsKey(name)) _reader.Report(at, "there is no parameter \"{0}\"", name);
    return _parameterTypes.ValueOr(name);
  }

  std::shared_ptr<StateSchematic> StateNamed(std::string_view name) const {
    for (const auto& state : _schematic->_states)
      if (state->name == name) return state;
    return nullptr;
  }

  // A missing key is no mistake and gives an empty span. The span points into the document, which
  // must outlive it.
  std::span<const Document> Members(const Document& record, std::string_view key) {
    const Document* members = record.Find(key);
    if (!members || !_reader.Expect(members->IsRecord(), *members, "names with what they stand for")) return {};
    return members->Items;
  }

  /// A single element needs no brackets.
  static std::span<const Document> Elements(const Document& record, std::string_view key) {
    const Document* elements = record.Find(key);
    if (!elements) return {};
    return elements->IsList() ? std::span(elements->Items) : std::span(elements, 1);
  }

  /// True when there is none.
  bool RefuseOtherKeys(const Document& record, Keys known) {
    // The loop does not stop at the first unknown key, so each of them gets its own report.
    bool isClean = true;
    for (const Document& member : record.Items) {
      if (IsAmong(member.Key, known)) continue;
      _reader.Report(member, "\"{0}\" is none of: {1}", member.Key, Join(", ", known));
      isClean = false;
    }
    return isClean;
  }

  ValueReader& _reader;
  RuntimeReferenceCollection& _references;
  std::shared_ptr<StateMachineSchematic> _schematic = std::make_shared<StateMachineSchematic>();
  Dictionary<std::string, const TypeInfo*> _parameterTypes;
};

}  // namespace

// Adds to `references` besides returning the schematic; the two belong together from then on.
std::shared_ptr<StateMachineSchematic> ReadShortNotation(ValueReader& reader, const Document& written,
                                                         RuntimeReferenceCollection& references) {
  return ShortNotationReader(reader, references).Read(written);
}

}  // namespace Tevo::Components::VisualStateMachine::Schematic
