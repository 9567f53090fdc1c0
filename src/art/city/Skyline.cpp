/*
 * Builds the layers behind the street from a city's paints and heights. The helpers return shapes
 * already placed in one space, x across and z into the distance, and the public functions merge
 * them into a model. Random choices come from dice with fixed seeds, so the order of the draws
 * decides the picture, and an extra draw changes what is built after it. Two marks pin the width
 * of the skyline and of a bank of clouds; the other pieces have to stay inside them, or neighbours
 * laid edge to edge would part.
 */
#include "art/city/Skyline.h"

#include <algorithm>
#include <cmath>

#include "art/city/Blocks.h"
#include "art/kit/Dice.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

/// Where the far city stands, below the bent horizon.
constexpr float GroundLevel = -230;

/// Background pieces are laid edge to edge by their bounds, so two specks fix the width.
Shape WidthMarks(float width) { return Plate(Rectangle(1, 1)).Move(width / 2 - .5f, -900, 0).Mirror(); }

/// Each stands on a mound that lifts it out of the mist.
Shape Landmarks(const City& city) {
  const struct {
    Vector3 Foot;
    Vector2 Room;
  } sites[] = {{{-115, 10, 200}, {440, 400}}, {{265, 10, 420}, {390, 360}}, {{-560, 10, 560}, {480, 440}}};
  Shape landmarks;
  // The shorter list wins: landmarks beyond the third are left out, and a city with fewer leaves
  // sites empty.
  for (std::size_t i = 0; i < std::min(city.Landmarks.size(), std::size(sites)); ++i) {
    Shape mound = Lathe({{360, GroundLevel}, {290, -60}, {235, 0}, {0, 0}}, 10)
                      .Scale({1, 1, .5f})
                      .Paint(Lite(city.Pavement, .3f));
    landmarks.Add(mound.Add(BuildLandmark(city.Landmarks[i], sites[i].Room)).Move(sites[i].Foot));
  }
  return landmarks;
}

Shape Blocks(const City& city) {
  Shape blocks;
  Dice dice(77);
  // The step grows from 30 in the middle to about 103 at the ends, so blocks 45 to 90 wide overlap
  // near x = 0 and stand apart far out.
  for (float x = -SkylineWidth / 2 + 60; x < SkylineWidth / 2 - 60; x += 30 + std::abs(x) / 40) {
    const float nearTheSun = std::min(1.f, .35f + std::abs(x) / 700);
    const float width = dice.Between(45, 90), z = dice.Between(600, 760);
    // Taking off the negative `GroundLevel` adds the part below 0. The roof thus ends 1 to 3 times
    // `Heights.y` above 0, cut to 35% at x = 0 and in full from 455 outwards.
    const float height = dice.Between(1, 3) * city.Heights.y * nearTheSun - GroundLevel;
    const Rgb paint = city.Wall(dice.Below(12));
    const Shape block = CoarseModelling::IsOn() ? Plate(Rectangle(width, height)).Move(0, height / 2, -20)
                                                : Block({width, height, 40}).DropFacing(Axis::Forward);
    blocks.Add(Shape(block).DropFacing(Axis::Up).Paint(paint).Move(x, GroundLevel, z));
  }
  return blocks;
}

Shape Hills(const City& city) {
  Shape hills;
  if (city.Hills <= 0) return hills;
  Dice dice(5);
  // Hills reach 560 to either side, so neighbours overlap except in the middle, which stays open
  // from x = -40 to 120.
  for (const float x : {-2400.f, -1750.f, -1150.f, -600.f, 680.f, 1200.f, 1800.f, 2400.f}) {
    Outline ridge;
    // The arc's middle is on the ground, so for `Hills` of 200 and a draw of 1 the radius is 430
    // and the crest stands at 200.
    AppendArc(ridge, {x, GroundLevel}, {560, city.Hills * dice.Between(.75f, 1.1f) - GroundLevel}, 0, 180, 10);
    hills.Add(Plate(ridge).Paint(glm::mix(Rgb(city.Lawn), Rgb(city.SkyTop), .4f)).Move(0, 0, dice.Between(850, 950)));
  }
  return hills;
}

Shape Balloon(Rgb paint) {
  return Lathe({{5, 10}, {22, 34}, {26, 50}, {19, 66}, {0, 74}}, 10)
      .Paint(paint, .7f)
      .Band(Y, 34, 50, Cream)
      .Add(Block({8, 6, 8}).Paint(Timber, .6f));
}

Shape Airship(const City& city) {
  Shape ship = Ball({95, 30, 30}, 12).Paint(Cream, .7f).Dip([](Vector3 at) { return at.y + 8; }, city.Livery, .7f);
  return ship.Add(
      Plate({{-112, -34}, {-60, 0}, {-112, 34}}).Add(Box({40, 11, 10}).Move(8, -33, 0)).Paint(city.LiveryDip, .7f));
}

/// `beat` is the height of their wing tips.
Shape Geese(float beat) {
  const Shape goose = Plate({{0, -3}, {9, 3 + beat / 2}, {17, 4 + beat}, {7, 8 + beat / 3}}).Mirror().Paint(Cream, .9f);
  Shape skein;
  for (int i = -3; i <= 3; ++i) skein.Add(Shape(goose).Move(std::abs(i) * -44.f, i * 19.f, 0));
  return skein;
}

}  // namespace

Model Skyline(const City& city) {
  return {Landmarks(city).Add(Blocks(city)).Add(Hills(city)).Add(WidthMarks(SkylineWidth))};
}

Model Clouds(const City& city, int variant) {
  const Rgb top = glm::mix(Rgb(city.SkyLow), Rgb(1), .7f), underside = glm::mix(Rgb(city.SkyLow), Rgb(1), .35f);
  Shape clouds;
  Dice dice(12 + variant);
  for (int i = 0; i < 4; ++i) {
    const float width = dice.Between(150, 270), thickness = width * .2f;
    const auto pill = [&](float length, float x, float y) {
      Outline outline;
      AppendArc(outline, {x + length / 2, y}, Vector2(thickness / 2), -90, 90, 6);
      AppendArc(outline, {x - length / 2, y}, Vector2(thickness / 2), 90, 270, 6);
      return Plate(outline);
    };
    const float lean = dice.Between(-.2f, .2f) * width;
    Shape cloud = pill(width, 0, 0)
                      .Add(pill(width * .5f, lean, thickness * .65f))
                      .Add(pill(width * .15f, lean * 1.6f, thickness * 1.25f));
    // The steps are 0, 5, 1, 6 for variant 0 and 2, 7, 3, 8 for variant 1, so neighbours differ
    // and the two variants share no height.
    const float height = 560 + (i + 4 * variant) * 5 % 9 * 105.f;
    // The dip measures from the middle of the lowest pill, so it has to come before the move.
    clouds.Add(cloud.Paint(top, 1)
                   .Dip([=](Vector3 at) { return at.y + thickness * .15f; }, underside, 1)
                   .Move((i - 1.5f) * 370, height, 1100));
  }
  return {clouds.Add(WidthMarks(SkylineWidth / 4))};
}

Model SkyTraffic(const City& city, int variant) {
  // The scale applies to the first balloon alone. Geese get a beat of 6, 0 and -6 for the variants
  // 2, 3 and 4.
  Shape traffic = variant == 0   ? Balloon(city.Livery).Scale(1.4f).Add(Balloon(Neon(0)).Move(-170, 110, 0))
                  : variant == 1 ? Airship(city)
                                 : Geese(6 - 6.f * (variant - 2));
  return {traffic.Move(0, 530, 700)};
}

}  // namespace Tevo::Art
