/*
 * Builds the world the runner tests share and turns what happens in it into text. SetUpRunner
 * creates the floor and the runner from loaded content, then Listen records his events in Moves
 * and Impacts. Run puts him at full speed, Place and PlaceBlock put things in his way, and RunTo
 * steps until he arrives or stops. Whether an impact kills is decided in Listen, not by the
 * obstacle boxes.
 */
#include "RunnerFixture.h"

#include "core/scene/Layers.h"
#include "platform/physics/Colliders.h"
#include "platform/text/Format.h"
#include "runner/RunnerTypes.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/states/GroundStates.h"
#include "world/blocks/Block.h"
#include "world/entities/EntityType.h"

namespace Tevo::RunnerCore {
namespace {

// Moves the motor once per fixed step, so a test controls his progress by the number of steps.
struct MotorDriver : Component {
  void HandleFixedStep() override { GetComponent<CharacterMotor>()->UpdateMovement(); }
};

// Lets a plain box answer as an entity of a given type, which is how an impact gets its name and
// its softness.
struct Obstacle : Component, Entities::IEntityProvider {
  Entities::EntityType* EntityType() const override { return Kind; }
  Handle<Entities::EntityType> Kind;
};

SceneObject* MakeBox(const Layers::Layer& layer, Vector3 position, Vector3 center, Vector3 size) {
  SceneObject* object = SceneObject::Create();
  object->SetLayer(layer.Value());
  object->SetPosition(position);
  auto* box = object->AddComponent<BoxCollider>();
  box->SetCenter(center);
  box->SetSize(size);
  return object;
}

}  // namespace

// Types come first, as the content refers to them by name.
void ContentTest::OpenContent() {
  RegisterRunnerTypes();
  Harness::OpenGameContent();
}

// An empty name gets a numbered one, Made1 and so on, so unnamed assets do not collide. The path
// is returned for loading.
std::string ContentTest::AddUnder(const std::string& name, const std::string& json) {
  const std::string path = name.empty() ? "Made" + std::to_string(++_madeCount) : name;
  Harness::AddResource(path, json);
  return path;
}

SceneObject* ContentTest::MakeObject(const std::string& rootJson) {
  return Instantiate(Resources::LoadTemplate(AddUnder({}, R"({"type": "Template", "root": )" + rootJson + "}")));
}

void RunnerTest::SetUpRunner(const char* runnerTemplate) {
  // Centred at -7 with height 14, the floor has its top at y 0. It spans x -30 to 30, enough for
  // lanes at -20, 0 and 20, and z up to 60,000 either way.
  Floor = MakeBox(Layers::Ground, {}, {0, -7, 0}, {60, 14, 120'000});
  Motor = Instantiate(Resources::LoadTemplate(runnerTemplate))->GetComponent<CharacterMotor>();
  Motor->Owner()->AddComponent<MotorDriver>();
  Motor->Teleport({});
  // Listening starts after the teleport, so nothing raised by it is recorded.
  Listen(*Motor->Events());
}

// Replaces the whole engine, so pointers to earlier objects must not be used afterwards. The
// records are cleared last, to drop anything set-up added. IsDeadlyImpactHeeded keeps its value.
void RunnerTest::Restart(const char* runnerTemplate) {
  RestartEngine();
  OpenContent();
  SetUpRunner(runnerTemplate);
  Moves.clear();
  Impacts.clear();
}

void RunnerTest::Listen(CharacterMotorEvents& events) {
  for (const auto& [event, name] : {std::pair{&events.OnLand, "land"},
                                    {&events.OnJumpStarted, "jump"},
                                    {&events.OnFallStarted, "fall"},
                                    {&events.OnDiveStarted, "dive"},
                                    {&events.OnRollStarted, "roll"},
                                    {&events.OnRollFinished, "unroll"},
                                    {&events.OnLaneChangeFinished, "in lane"},
                                    {&events.OnFlightStarted, "fly"},
                                    {&events.OnFlightFinished, "flown"},
                                    {&events.OnTeleportingStarted, "vanish"},
                                    {&events.OnTeleportingFinished, "appear"}}) {
    // The name is copied into the lambda because the list it comes from is gone when the event
    // fires. The fixture itself is held by pointer and must outlive the listeners.
    event->Add([this, name = name] { Moves.push_back(name); });
  }
  events.OnLaneChangeStarted.Add([this](int offset) { Moves.push_back(offset < 0 ? "left" : "right"); });

  for (const auto& [event, name, isDeadly] : {std::tuple{&events.OnFrontalImpact, "front", true},
                                              {&events.OnUpperImpact, "head", true},
                                              {&events.OnLowerImpact, "legs", false},
                                              {&events.OnSideImpact, "side", false},
                                              {&events.OnLaneChangeFrontalImpact, "corner", false}}) {
    event->Add([this, name = name, isDeadly = isDeadly](const CharacterMotorEvents::CollisionEventData& hit) {
      // The entity type wins over the block, and "nothing" means that the hit carried neither. A
      // full entry reads "front Frontal WallEntity".
      const std::string what = hit.EntityType ? hit.EntityType->Name() : hit.Block ? "block" : "nothing";
      Impacts.push_back(Format("{0} {1} {2}", name, hit.HorizontalImpact, what));
      const bool isSoft = hit.EntityType && hit.EntityType->ImpactType == Entities::ImpactType::Soft;
      // Comes after the record, so the fatal impact is listed too. A soft entity does not kill
      // even with a front or head hit.
      if (isDeadly && !isSoft && IsDeadlyImpactHeeded) Motor->SwitchState<DeathState>();
    });
  }
}

void RunnerTest::Run(float speed, float startZ) {
  CharacterMotorConfig& config = *Motor->Config();
  // Without a ramp-up he has his target speed from the start, which distance sums such as speed
  // times seconds depend on.
  config.TargetSpeedAccelerationDuration = 0;
  Motor->Teleport({0, 0, startZ});
  Motor->ResetMotor(false);
  // One step at the new place before the motor starts, and one more after it. Moves is cleared
  // last, so a test sees only its own; Impacts is left to the caller.
  Step();
  Motor->StartMotor(0);
  Motor->SetForwardSpeedTarget(speed);
  Step();
  Moves.clear();
}

bool RunnerTest::RunTo(float z) {
  // Gives up after 500 steps. The second check is needed because stepping also ends when the motor
  // stops, so true means that he arrived and is still running.
  return StepUntil([&] { return Feet().z >= z || !Motor->IsActive(); }, 500) && Motor->IsActive();
}

SceneObject* RunnerTest::Place(Kind kind, int lane, float z) {
  const struct {
    const char* Type;
    float Bottom;
    Vector3 Size;
  } kinds[] = {{"LowBarrierEntity", 0, {16, 7, 2}},
               {"WallEntity", 0, {16, 14, 2}},
               {"HighBarrierEntity", 6, {16, 14, 2}},
               {"WagonEntity", 0, {18, 28, 67.5f}},
               {"MovingTrainEntity", 0, {18, 28, 67.5f}}};
  const auto& [type, bottom, size] = kinds[kind];
  // The collider is shifted by half its size, so z is the near face and the bottom is the
  // underside. A wagon in lane 1 at z 100 covers x 11 to 29 and z 100 to 167.5.
  SceneObject* object = MakeBox(Layers::Environment, {lane * 20, bottom, z}, {0, size.y / 2, size.z / 2}, size);
  object->AddComponent<Obstacle>()->Kind = Resources::Load<Entities::EntityType>(std::string("runner/") + type);
  return object;
}

SceneObject* RunnerTest::PlaceBlock(Vector3 position, const std::string& size, const std::string& config) {
  // The config is given as bare JSON fields without braces; when it is empty the whole entry is
  // left out.
  const std::string configField = config.empty() ? "" : R"(, "config": {"type": "BlockConfig", )" + config + "}";
  SceneObject* object = MakeObject(R"({"components": [{"type": "Block", "size": )" + size + configField + "}]}");
  object->SetPosition(position);
  object->GetComponent<BuildingBlocks::Block>()->Initialize({});
  return object;
}

ACharacterAbility* RunnerTest::Grant(const std::string& json) {
  auto* ability = MakeAsset<ACharacterAbility>(json);
  Motor->Abilities()->AddAbility(ability, true);
  // The floor stands in as the ability's user, so SetUpRunner must have run first.
  ability->RegisterUser(Floor);
  return ability;
}

}  // namespace Tevo::RunnerCore
