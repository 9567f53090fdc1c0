#include "art/furniture/Obstacles.h"

#include <cmath>

#include "art/kit/Lights.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

/// Points up, in the xy plane.
Shape Sign(float width, float height, float thickness) {
  return Extrude(Chevron(width, height, thickness), .4f, .12f).DropFacing(Axis::Forward).Paint(Cream, .45f);
}

/// Takes a barrier built around z = 0.
Model StandingBarrier(const Shape& barrier, float shadowOpacity) {
  return Model{barrier, BlockShadow(16, 4, shadowOpacity).Move(0, ShadowHeight, 0)}.Move(0, 0, 1);
}

}  // namespace

Model LowBarrier() {
  const Outline pill = Fillet({{-8, 1.6f}, {8, 1.6f}, {8, 5.6f}, {5, 7}, {-5, 7}, {-8, 5.6f}}, 1.6f);
  Shape barrier = Extrude(pill, 2.2f, .45f).Paint(Coral, .2f).Coat(Coral, 1.6f, 7);
  for (const float x : {-4.6f, 0.f, 4.6f}) barrier.Add(Sign(3.6f, 3, 1.15f).Move(x, 4.3f, -1.15f));
  Shape post = RoundedBox({2, 2.6f, 3.6f}, .8f).Move(5.6f, 1.3f, 0).Add(Capsule({6.2f, 6, 0}, {6.2f, 6.8f, 0}, .5f, 8));
  post.Paint(Ink).Add(Ball(.9f, 10).Paint(Sun, .7f).Move(6.2f, 7.4f, 0));
  return StandingBarrier(barrier.Add(post.Mirror()), .42f);
}

Model WallBarrier() {
  Outline humps{{-8, 1}, {8, 1}};
  for (const float x : {5.35f, 0.f, -5.35f}) AppendArc(humps, {x, 11.8f}, {2.65f, 2.2f}, 15, 165, 6);
  Shape barrier = Extrude(humps, 2.4f, .4f).Paint(Coral, .2f).Coat(Coral, 1, 14).Dip(4.2f, Ink);
  for (const float y : {7.1f, 10.2f}) barrier.Add(Sign(9, 4.6f, 1.7f).Move(0, y, -1.25f));
  return StandingBarrier(barrier.Add(RoundedBox({2.2f, 2, 5}, .8f).Paint(Ink).Move(6, 1, 0).Mirror()), .42f);
}

Model HighBarrier() {
  Outline banner{{8, 19}, {-8, 19}};
  for (const float x : {-6.f, -2.f, 2.f, 6.f}) AppendArc(banner, {x, 7.6f}, {2, 1.6f}, 195, 345, 5);
  Shape barrier =
      Extrude(banner, 2, .35f).Paint(Violet, .2f).Gradient(Lite(Violet, .18f), Violet, 6, 19).Dip(8.6f, Cream);
  for (const float y : {15.6f, 12.3f}) barrier.Add(Sign(8.4f, 4.4f, 1.7f).Rotate(Z, 180).Move(0, y, -1.1f));
  barrier.Add(Capsule({-8.6f, 19.3f, 0}, {8.6f, 19.3f, 0}, 1, 10).Paint(Ink));
  Shape post = Capsule({0, .5f, 0}, {0, 19.3f, 0}, .62f, 8).Add(RoundedBox({1.9f, 1.4f, 3.4f}, .6f).Move(0, .7f, 0));
  post.Paint(Ink).Band(Y, 2, 4.2f, Cream).Add(Ball(1.2f, 10).Paint(Sun, .7f).Move(0, 20.6f, 0));
  return StandingBarrier(barrier.Add(post.Move(8.9f, 0, 0).Mirror()), .3f);
}

Model Ramp() {
  constexpr float Length = 56.25f, Height = 28;
  const float slope = std::hypot(Length, Height);
  Shape deck =
      RoundedBox({17.6f, 1, slope}, .45f).Move(0, -.5f, slope / 2).Gradient(Mint, Lite(Mint, .35f), 0, slope, Z);
  for (int i = 0; i < 4; ++i) deck.Add(Sign(10.5f, 7, 2.6f).Rotate(X, 90).Move(0, .15f, 10 + i * 14.f));
  deck.Add(RoundedBox({1.4f, 2.2f, slope}, .65f).Paint(Ink).Move(9, -.3f, slope / 2).Mirror());
  deck.Rotate(X, -glm::degrees(std::atan2(Height, Length)));

  Shape wedge = Extrude({{0, -1}, {Length, -1}, {Length, Height - .8f}}, 17, .4f).Rotate(Y, -90);
  wedge.Gradient(Dark(Mint, .72f), Dark(Mint, .95f), 0, Height).Dip(3, Ink);
  return {deck.Add(wedge).Slice(BendStep), BlockShadow(18, Length).Move(0, ShadowHeight, Length / 2)};
}

Model Pad() {
  Shape pad = RoundedBox({15, 1.5f, 15}, .7f, 2).Coat(Mint, -.7f, .7f).Dip(-.2f, Ink).Move(0, 1.9f, 0);
  for (const float z : {-2.4f, 1.8f}) pad.Add(Sign(8, 5, 2).Rotate(X, 90).Move(0, 2.7f, z));
  for (const float z : {-5.4f, 5.4f}) pad.Add(Ball({1.5f, 1.1f, 1.5f}, 10).Paint(Sun).Move(5.4f, .8f, z).Mirror());
  return Model{pad, BlockShadow(14, 14).Move(0, ShadowHeight, 0)}.Move(0, 0, 5.625f);
}

}  // namespace Tevo::Art
