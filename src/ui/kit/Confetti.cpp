/*
 * Draws a burst of 64 sprite quads, each computed afresh from its number and the common age, so
 * that no state is kept per piece. `HandleFrame` advances the age in unscaled time, and
 * `BuildMesh` turns it into vertices. `Play` starts the burst again by setting the age to zero.
 */
#include "ui/kit/Confetti.h"

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::UI {

namespace {

constexpr float ConfettiSeconds = 3;

/// Between 0 and 1, and evenly spread over the pieces for each irrational stride. It takes none of the game's random
/// numbers.
float Scatter(int piece, float stride) { return std::fmod(static_cast<float>(piece + 1) * stride, 1.f); }

Vector2 DirectionAt(float angle) { return {std::cos(angle), std::sin(angle)}; }

}  // namespace

void Confetti::Describe(TypeBuilder<Confetti>& type) {
  type.Base<Image>();
  type.Field("_colors", &Confetti::_colors);
  type.Operation("Play", &Confetti::Play);
}

void Confetti::HandleEnable() {
  Image::HandleEnable();
  Play();
}

// The age settles at exactly three seconds, where `BuildMesh` draws nothing.
void Confetti::HandleFrame() { ChangeLook(_age, std::min(_age + Time::UnscaledDeltaTime(), ConfettiSeconds)); }

void Confetti::BuildMesh(GraphicMesh& mesh) {
  constexpr int Pieces = 64;
  constexpr float Drag = 4.5f, FadeSeconds = .6f;
  if (!Sprite() || _colors.empty() || _age >= ConfettiSeconds) return;

  // The spread rises fast and then levels off: about .9 after half a second, .99 after one. The
  // opacity stays 1 until 2.4 seconds and reaches 0 at 3.
  const float spread = 1 - std::exp(-Drag * _age), opacity = Clamp01((ConfettiSeconds - _age) / FadeSeconds);
  for (int piece = 0; piece < Pieces; ++piece) {
    const float heading = Scatter(piece, .618034f), distance = Scatter(piece, .754878f), kind = Scatter(piece, .56984f);
    const float fall = Lerp(90.f, 220.f, kind) * _age * spread;
    const Vector2 middle = DirectionAt(2 * Pi * heading) * Lerp(280.f, 860.f, distance) * spread - Vector2(0, fall);
    const Vector2 along = DirectionAt(2 * Pi * kind + Lerp(-5.f, 5.f, distance) * _age);
    // A piece that tumbles is seen wide and narrow in turn.
    const Vector2 half = NativeSize() / 2.f * Vector2(1, .7f + .3f * std::sin(9 * _age + 40 * heading)) * spread;

    const std::size_t first = mesh.Vertices.size();
    mesh.AddQuad(Rect::FromMinMax(-half, half), Sprite()->OuterUv(),
                 _colors[piece % _colors.size()].WithAlpha(opacity));
    // Turns and moves only the corners just added; those of earlier pieces are already in place.
    for (FlatVertex& corner : std::span(mesh.Vertices).subspan(first))
      corner.Position = {middle + along * corner.Position.x + Vector2(-along.y, along.x) * corner.Position.y, 0};
  }
}

}  // namespace Tevo::Components::UI
