/*
 * Models the mailbag as a turned profile whose cloth is then folded by a warp, and its cord as a
 * separate shape. The coats follow the warp, so their edges stay level although the folds also
 * move points up and down.
 */
#include "art/items/Bag.h"

#include <algorithm>
#include <cmath>

#include "art/items/Gilding.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {

using namespace Paints;

Shape Mailbag() {
  constexpr int Folds = 7;
  Outline profile{{0, 0}};
  AppendArc(profile, {1.6f, 2.3f}, {2.7f, 2.3f}, -90, 0, 7);
  // The first arc ends at (4.3, 2.3), where the next one begins, so one of the two equal points
  // has to go.
  profile.pop_back();
  AppendArc(profile, {0, 2.3f}, {4.3f, 4.7f}, 0, 70, 8);
  profile.insert(profile.end(),
                 {{1.3f, 7.1f}, {1.5f, 7.6f}, {2.2f, 8.4f}, {2.6f, 9}, {2.3f, 9.2f}, {1.2f, 8.85f}, {0, 8.8f}});
  // The cloth is gathered more and more towards the mouth.
  const auto gather = [](Vector3 point) {
    // Up to y 4.5 the clamp gives 0 and the bag stays round. At y 9 it gives 1, and the seven
    // folds push the radius out and in by up to 16%.
    const float fold = std::sin(std::atan2(point.z, point.x) * Folds) * std::clamp((point.y - 4.5f) / 4.5f, 0.f, 1.f);
    return Vector3(point.x * (1 + .16f * fold), point.y + .2f * fold, point.z * (1 + .16f * fold));
  };
  // Six segments for each fold, so that every fold is cut alike.
  Shape bag = Lathe(profile, 6 * Folds).Warp(gather).Coat(Mint, 0, 8).Dip(1.1f, Dark(Mint, .72f));
  bag.Band(Y, 1.1f, 1.45f, Cream).Band(Y, 8.55f, 10, Cream);
  Shape seal = Gilded(Puck(1.6f, .7f, 24), -1.6f, 1.6f).Add(SoftStar(1.1f, .5f).Paint(Cream, .45f).Move(0, 0, -.35f));
  return bag.Add(seal.Rotate(X, 14).Move(0, 3.6f, -4.05f));
}

Shape MailbagCord() {
  Shape end = Tube(Smooth({{0, 0, -1.7f}, {.9f, -.3f, -2.3f}, {1.5f, -1.1f, -2.9f}}, 4), .22f);
  end.Add(Ring(.55f, .22f, 14).Scale({1.3f, .85f, 1}).Rotate(Z, 25).Move(.9f, .4f, -1.9f));
  // Only one end of the cord is modelled, at positive x, and Mirror supplies the other. The ball
  // at the front covers the place where they meet the ring.
  Shape cord = Ring(1.5f, .36f, 20, 8).Rotate(X, 90).Add(Ball(.48f).Move(0, 0, -1.85f)).Add(end.Mirror()).Paint(Coral);
  return cord.Add(Gilded(Ball(.38f, 10), -.4f, .4f).Move(1.55f, -1.2f, -3).Mirror());
}

}  // namespace Tevo::Art
