/*
 * Draws a shower of stars without storing any of them: the mesh is worked out afresh from the
 * shower's age and the time of the last birth. Both start at 0, so nothing is drawn before Play.
 */
#include "screens/worldmap/reveal/StarShower.h"

#include <algorithm>
#include <cmath>

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

constexpr float StarsPerSecond = 24, StarSeconds = 1.3f;

}  // namespace

void StarShower::Describe(TypeBuilder<StarShower>& type) { type.Base<Image>(); }

void StarShower::Play() {
  _age = 0;
  // An infinite last birth leaves both the births and the age unbounded until Stop.
  _lastBirth = Infinity;
}

// If Stop comes at age 2, the age halts at 3.3, when the last star's life is over.
void StarShower::HandleFrame() { ChangeLook(_age, std::min(_age + Time::DeltaTime(), _lastBirth + StarSeconds)); }

// Everything about a star follows from its number. Each flies off at the golden angle from the one before, so they
// spread evenly.
void StarShower::BuildMesh(GraphicMesh& mesh) {
  constexpr float GoldenAngle = 2.39996f;
  if (!Sprite()) return;
  const Vector2 reach = DrawnRect().Size() / 2.f;
  // Skips stars that have burnt out. At age 2 this is 17, and the loop draws 17 to 47. The lower
  // bound matters during the first 1.3 seconds, when the result would be negative.
  const int oldest = std::max(0, CeilToInt((_age - StarSeconds) * StarsPerSecond));
  for (int star = oldest; star < std::min(_age, _lastBirth) * StarsPerSecond; ++star) {
    const float life = (_age - star / StarsPerSecond) / StarSeconds, heading = GoldenAngle * star;
    const float vigour = Lerp(.55f, 1, star % 5 / 4.f);
    const Vector2 middle = Vector2(std::cos(heading), std::sin(heading)) * reach * Lerp(.35f, vigour, std::sqrt(life));
    // The sine makes a star grow from nothing, peak at half its life and shrink away again.
    const Vector2 half = NativeSize() / 2.f * vigour * std::sin(Pi * life);
    mesh.AddQuad(Rect::FromMinMax(middle - half, middle + half), Sprite()->OuterUv(), Color());
  }
}

}  // namespace Tevo::Vaskor
