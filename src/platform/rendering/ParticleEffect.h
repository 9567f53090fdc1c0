#pragma once

#include "platform/events/Event.h"
#include "platform/maths/Curve.h"
#include "platform/maths/Gradient.h"
#include "platform/rendering/Renderer.h"

namespace Platform {

/// Each particle draws its own number between the two.
struct ValueRange {
  static void Describe(TypeBuilder<ValueRange>& type);

  float Min = 0, Max = 0;
};

enum class ParticleFacing {
  /// The mesh's -z side looks at the camera.
  Camera,
  /// The same, with its y axis along the direction of flight.
  Flight,
  /// Turned like the effect's object.
  Object,
};

enum class EmitterShape {
  /// From anywhere in a box of `EmitterSize`.
  Box,
  /// From the wall of a tube along z that fills that box; a burst is spaced evenly around it.
  Ring,
};

/// Throws out copies of a mesh, all in one draw call. It has random numbers of its own, so it never changes a run.
class ParticleEffect : public Renderer {
 public:
  static void Describe(TypeBuilder<ParticleEffect>& type);

  /// A square when missing.
  Handle<Platform::Mesh> Mesh;
  ParticleFacing Facing = ParticleFacing::Camera;
  bool PlayOnEnable = true;
  bool Looping = false;
  /// Seconds of emission, or of one loop.
  float Duration = 1;
  float SimulationSpeed = 1;
  /// Particles stay behind when the object moves on.
  bool WorldSpace = false;
  int MaxParticles = 256;

  bool EmissionEnabled = true;
  /// Particles each second, and at the start of each loop.
  float Rate = 0;
  int Burst = 0;
  EmitterShape Shape = EmitterShape::Box;
  Vector3 EmitterSize;
  /// Left at zero, particles rise from a box and fly outwards from a ring.
  Vector3 Direction;
  /// Degrees; 180 is all round.
  float Spread = 0;

  ValueRange Lifetime{1, 1}, StartSpeed, StartSize{1, 1};
  /// Degrees about the mesh's z axis, and degrees each second.
  ValueRange StartRoll, RollSpeed;
  Color StartColorMin = Colors::White, StartColorMax = Colors::White;
  Vector3 Acceleration;
  /// Factors over a particle's life from 0 to 1.
  Curve SizeOverLife = Curve::Linear(0, 1, 1, 1);
  Gradient ColorOverLife;

  /// Raised when emission has ended and the last particle has gone; not when the effect is switched off.
  Event<> Stopped;

  /// Both also reach the effects below this one. Playing an effect that emits changes nothing.
  void Play();
  /// Ends the emission; the particles live out their lives.
  void Stop();

  /// Until the last particle has gone.
  bool IsPlaying() const { return _playing; }
  bool IsStopped() const { return !_playing; }
  int ParticleCount() const { return int(_particles.size()); }
  void SetStartSpeed(float speed) { StartSpeed = {speed, speed}; }

  Bounds WorldBounds() const override;
  void Draw(DrawList& list, int subMesh, Material& material) override;

 protected:
  void HandleEnable() override;
  void HandleDisable() override;
  void AdvanceEffect(float seconds) override;
  void ShiftEffect(Vector3 offset) override;
  bool IsEffect() const override { return true; }

 private:
  struct Particle {
    Vector3 Position, Velocity;
    Color Tint;
    float Age, Lifetime, Size, Roll, RollSpeed;
  };

  template <class Change>
  static void ForRunningEffectsOf(const SceneObject& object, Change change);
  void StartEmitting();
  void Move(float seconds);
  void Emit(float seconds);
  void AddParticle(float shareOfRing);
  float SizeOf(const Particle& particle) const;
  Platform::Mesh& DrawnMesh() const;
  Matrix4 ParticlesToWorld() const;

  std::vector<Particle> _particles;
  bool _playing = false, _emitting = false, _burstDue = false;
  float _time = 0, _owedParticles = 0;
};

}  // namespace Platform
