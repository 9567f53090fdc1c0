/*
 * Simulates particles in a plain array and adds one mesh placement for each to the draw list. A
 * step moves the old particles, then emits new ones, then checks whether the effect is over.
 * Emission ends first and playing lasts until the array is empty. Positions and velocities are in
 * world space or in the object's space, as WorldSpace says, and ParticlesToWorld hides the
 * difference from drawing and bounds.
 */
#include "platform/rendering/ParticleEffect.h"

#include <algorithm>
#include <utility>

#include "platform/loop/Module.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/Scalar.h"
#include "platform/maths/VectorMaths.h"
#include "platform/rendering/BuiltIns.h"
#include "platform/rendering/DrawList.h"
#include "platform/rendering/Mesh.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

struct ParticleDice : Module {
  std::uint64_t State = 1;
};

float Between(float min, float max) {
  std::uint64_t& state = ModuleOf<ParticleDice>().State;
  state = state * 6364136223846793005u + 1442695040888963407u;
  // The top 24 bits fit a float exactly and give a share from 0 to just below 1: if they hold
  // 8388608, half of their range, Between(2, 4) returns 3.
  return min + (max - min) * float(state >> 40) / (1 << 24);
}

float Between(ValueRange range) { return Between(range.Min, range.Max); }

Vector2 OnCircle(float turns) { return {std::cos(2 * Pi * turns), std::sin(2 * Pi * turns)}; }

Vector3 DirectionWithin(float degrees, Vector3 axis) {
  // Drawing the cosine evenly, not the angle, spreads directions evenly over the cap instead of
  // crowding them round the axis. 0 degrees leaves just the axis; 180 lets the cosine reach -1, so
  // the whole sphere is covered.
  const float along = Between(std::cos(glm::radians(degrees)), 1);
  const Vector2 across = OnCircle(Between(0, 1)) * std::sqrt(std::max(0.f, 1 - along * along));
  return FromToRotation(Axis::Forward, axis) * Vector3(across, along);
}

/// Axes whose y follows the flight, and whose z points away from the eye as well as it then can.
glm::mat3 FlightAxes(Vector3 velocity, Vector3 fromEye) {
  // For y = (0, 1, 0) and fromEye = (0, 0, 5), x becomes (1, 0, 0) and z (0, 0, 1).
  const Vector3 y = Normalized(velocity), x = Normalized(glm::cross(y, fromEye));
  return {x, y, glm::cross(x, y)};
}

}  // namespace

void ValueRange::Describe(TypeBuilder<ValueRange>& type) {
  type.Field("Min", &ValueRange::Min);
  type.Field("Max", &ValueRange::Max);
}

void ParticleEffect::Describe(TypeBuilder<ParticleEffect>& type) {
  type.Base<Renderer>();
  type.Field("Mesh", &ParticleEffect::Mesh);
  type.Field("Facing", &ParticleEffect::Facing);
  type.Field("PlayOnEnable", &ParticleEffect::PlayOnEnable);
  type.Field("Looping", &ParticleEffect::Looping);
  type.Field("Duration", &ParticleEffect::Duration);
  type.Field("SimulationSpeed", &ParticleEffect::SimulationSpeed);
  type.Field("WorldSpace", &ParticleEffect::WorldSpace);
  type.Field("MaxParticles", &ParticleEffect::MaxParticles);
  type.Field("EmissionEnabled", &ParticleEffect::EmissionEnabled);
  type.Field("Rate", &ParticleEffect::Rate);
  type.Field("Burst", &ParticleEffect::Burst);
  type.Field("Shape", &ParticleEffect::Shape);
  type.Field("EmitterSize", &ParticleEffect::EmitterSize);
  type.Field("Direction", &ParticleEffect::Direction);
  type.Field("Spread", &ParticleEffect::Spread);
  type.Field("Lifetime", &ParticleEffect::Lifetime);
  type.Field("StartSpeed", &ParticleEffect::StartSpeed);
  type.Field("StartSize", &ParticleEffect::StartSize);
  type.Field("StartRoll", &ParticleEffect::StartRoll);
  type.Field("RollSpeed", &ParticleEffect::RollSpeed);
  type.Field("StartColorMin", &ParticleEffect::StartColorMin);
  type.Field("StartColorMax", &ParticleEffect::StartColorMax);
  type.Field("Acceleration", &ParticleEffect::Acceleration);
  type.Field("SizeOverLife", &ParticleEffect::SizeOverLife);
  type.Field("ColorOverLife", &ParticleEffect::ColorOverLife);
  type.Operation("Play", &ParticleEffect::Play);
  type.Operation("Stop", &ParticleEffect::Stop);
}

// Visits an object's own effects first, then those below it. An effect that is not running is
// passed over, but the search still goes on to the children.
template <class Change>
void ParticleEffect::ForRunningEffectsOf(const SceneObject& object, Change change) {
  for (Component* component : object.Components())
    if (auto* effect = dynamic_cast<ParticleEffect*>(component); effect && effect->IsRunning()) change(*effect);
  for (const SceneObject* child : object.Children()) ForRunningEffectsOf(*child, change);
}

void ParticleEffect::Play() {
  ForRunningEffectsOf(*Owner(), [](ParticleEffect& effect) { effect.StartEmitting(); });
}

void ParticleEffect::Stop() {
  // Only the flag changes here; the next AdvanceEffect without living particles ends the playing
  // and raises Stopped.
  ForRunningEffectsOf(*Owner(), [](ParticleEffect& effect) { effect._emitting = false; });
}

void ParticleEffect::StartEmitting() {
  // After a Stop, an effect with particles still in flight passes this test: it starts a new
  // emission and keeps the old particles.
  if (_emitting) return;
  _playing = _emitting = _burstDue = true;
  _time = _owedParticles = 0;
}

void ParticleEffect::HandleEnable() {
  Renderer::HandleEnable();
  if (PlayOnEnable) StartEmitting();
}

void ParticleEffect::HandleDisable() {
  Renderer::HandleDisable();
  _playing = _emitting = false;
  _particles.clear();
}

void ParticleEffect::AdvanceEffect(float seconds) {
  if (!_playing) return;
  // A negative speed counts as 0, which freezes the particles; a burst that is due still comes
  // out.
  seconds *= std::max(SimulationSpeed, 0.f);
  // Moving comes before emitting, so new particles begin at age 0 in their starting place.
  Move(seconds);
  if (_emitting) Emit(seconds);
  if (_emitting || !_particles.empty()) return;
  // Cleared before the event, so that a listener may call Play again without having its restart
  // undone.
  _playing = false;
  Stopped.Raise();
}

void ParticleEffect::ShiftEffect(Vector3 offset) {
  // Particles in the object's space need no shift, as they are drawn through the object's matrix.
  if (!WorldSpace) return;
  for (Particle& particle : _particles) particle.Position += offset;
}

void ParticleEffect::Move(float seconds) {
  for (Particle& particle : _particles) {
    particle.Age += seconds;
    // Uses the velocity from before this step, so it must come before the next line. Velocity 2
    // with acceleration -10 over 0.1 seconds moves (2 - 0.5) * 0.1 = 0.15, and leaves a velocity
    // of 1.
    particle.Position += (particle.Velocity + Acceleration * seconds / 2.f) * seconds;
    particle.Velocity += Acceleration * seconds;
    particle.Roll += particle.RollSpeed * seconds;
  }
  std::erase_if(_particles, [](const Particle& particle) { return particle.Age >= particle.Lifetime; });
}

void ParticleEffect::Emit(float seconds) {
  // Taken even while emission is disabled, so enabling it halfway through a loop does not release
  // a late burst.
  const bool bursts = std::exchange(_burstDue, false);
  if (EmissionEnabled) {
    // The half centres each particle in its share of the ring: a burst of 4 gives 0.125, 0.375,
    // 0.625 and 0.875 turns.
    for (int i = 0; bursts && i < Burst; ++i) AddParticle((i + .5f) / Burst);
    // Without looping, time past the end earns nothing: at 0.9 of a Duration of 1, a step of 0.2
    // at Rate 50 adds 5, not 10.
    _owedParticles += Rate * (Looping ? seconds : std::min(seconds, Duration - _time));
    // The cap bounds the loop after a long step. The fraction is carried over: 2.7 owed makes two
    // particles and leaves 0.7.
    for (_owedParticles = std::min(_owedParticles, float(MaxParticles)); _owedParticles >= 1; --_owedParticles)
      AddParticle(Between(0, 1));
  }
  _time += seconds;
  if (_time < Duration) return;
  // The overshoot is kept so that loops stay in time: 2.3 with a Duration of 2 goes on from 0.3. A
  // Duration of 0 must not reach fmod, which would give NaN.
  _time = Duration > 0 ? std::fmod(_time, Duration) : 0;
  _emitting = _burstDue = Looping;
}

void ParticleEffect::AddParticle(float shareOfRing) {
  if (ParticleCount() >= MaxParticles) return;
  Vector3 place, heading;
  if (Shape == EmitterShape::Ring) {
    heading = {OnCircle(shareOfRing), 0};
    place = heading;
    place.z = Between(-1, 1);
    // Only the flight changes; the particle still starts on the wall of the tube.
    if (Direction != Vector3()) heading = DirectionWithin(Spread, Direction);
  } else {
    place = {Between(-1, 1), Between(-1, 1), Between(-1, 1)};
    heading = DirectionWithin(Spread, Direction == Vector3() ? Axis::Up : Direction);
  }
  // Places run from -1 to 1 so far, so an EmitterSize of (4, 2, 6) reaches 2, 1 and 3 to either
  // side.
  place *= EmitterSize / 2.f;
  if (WorldSpace) {
    place = Owner()->PointToWorld(place);
    // The heading is only turned, so the object's scale does not change the speed of particles in
    // world space.
    heading = Owner()->Rotation() * heading;
  }
  // The lifetime has a floor because ages are divided by it. Braces are evaluated from left to
  // right, which fixes the order of the random draws.
  _particles.push_back({place, heading * Between(StartSpeed), Lerp(StartColorMin, StartColorMax, Between(0, 1)), 0,
                        std::max(Between(Lifetime), 1e-4f), Between(StartSize), Between(StartRoll),
                        Between(RollSpeed)});
}

Mesh& ParticleEffect::DrawnMesh() const { return Mesh ? *Mesh : BuiltIn<QuadMesh>(); }

Matrix4 ParticleEffect::ParticlesToWorld() const { return WorldSpace ? Matrix4(1) : Owner()->LocalToWorld(); }

float ParticleEffect::SizeOf(const Particle& particle) const {
  return particle.Size * SizeOverLife.Evaluate(particle.Age / particle.Lifetime);
}

Bounds ParticleEffect::WorldBounds() const {
  if (_particles.empty()) return {Owner()->Position(), {}};
  const Bounds& mesh = DrawnMesh().LocalBounds();
  // A particle may be turned any way about the mesh's origin, so this is the width of a sphere
  // round that origin that holds the mesh. For the square of side 1 it is the diagonal, about
  // 1.41.
  const float diameter = 2 * glm::length(mesh.Center) + glm::length(mesh.Size);
  Bounds bounds{_particles.front().Position, {}};
  for (const Particle& particle : _particles) bounds.Include({particle.Position, Vector3(diameter * SizeOf(particle))});
  return bounds.Transformed(ParticlesToWorld());
}

void ParticleEffect::Draw(DrawList& list, int subMesh, Material& material) {
  if (_particles.empty()) return;
  const Matrix4 toWorld = ParticlesToWorld();
  // One factor, the length of the y column, serves all axes: an object scaled by (1, 3, 1) draws
  // its particles three times as large in every direction.
  const float scale = glm::length(Vector3(toWorld[1]));
  glm::mat3 axes = Facing == ParticleFacing::Object ? glm::mat3_cast(Owner()->Rotation()) : list.ViewerAxes();
  for (const Particle& particle : _particles) {
    const Vector3 position = toWorld * Vector4(particle.Position, 1);
    if (Facing == ParticleFacing::Flight)
      axes = FlightAxes(toWorld * Vector4(particle.Velocity, 0), position - list.Eye());
    // Read from the right: the mesh is rolled about its own z axis first, and then turned to its
    // facing.
    Matrix4 placement(axes * glm::mat3_cast(AngleAxis(particle.Roll, Axis::Forward)) * (SizeOf(particle) * scale));
    placement[3] = {position, 1};
    const Color tint = particle.Tint * ColorOverLife.Evaluate(particle.Age / particle.Lifetime);
    list.AddMesh(DrawnMesh(), subMesh, material, placement, tint);
  }
}

}  // namespace Platform
