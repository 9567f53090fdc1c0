#include "art/city/Skyline.h"

#include "art/kit/Dice.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

/// Where the far city stands, below the bent horizon.
constexpr float GroundLevel = -70;

Shape Block(float width, float height, float depth) { return Slab({width, height, depth}, 3).Move(0, height / 2, 0); }

Shape SteppedTower(const City& city) {
  Shape tower;
  float bottom = 0, side = 76;
  for (int tier = 0; tier < 5; ++tier) {
    const float height = 120 - tier * 14.f;
    tower.Add(Block(side, height, side).Coat(city.Wall(0), 0, height).Move(0, bottom, 0));
    for (const float x : {-.27f, 0.f, .27f})
      tower.Add(Plate(Rectangle(side / 10, height * .8f))
                    .Paint(Hex(0xFFDB8A), .5f)
                    .Move(x * side, bottom + height / 2, -side / 2 - 2));
    bottom += height - 4;
    side *= .74f;
  }
  return tower.Add(Lathe({{7, 0}, {4, 18}, {1.5f, 30}, {0, 80}}, 8).Paint(Sun).Move(0, bottom, 0));
}

Shape Bridge(const City& city) {
  const auto cableAt = [](float x) {
    return x < 150 ? 86 + 138 * x * x / 22500 : 70 + 154 * (310 - x) * (310 - x) / 25600;
  };
  Shape half;
  for (const float x : {134.f, 166.f}) half.Add(Block(12, 230, 12).Move(x, 0, 0));
  for (const float y : {70.f, 135.f, 200.f}) half.Add(Block(34, 9, 9).Move(150, y, 0));
  half.Add(Block(310, 9, 24).Move(155, 58, 0)).Coat(city.Livery, 0, 230);
  Path cable;
  for (float x = 0; x <= 310; x += 15) {
    cable.emplace_back(x, cableAt(x), 0);
    half.Add(Plate(Rectangle(2, cableAt(x) - 62)).Paint(city.Livery).Move(x, (cableAt(x) + 62) / 2, 0));
  }
  return half.Add(Tube(cable, 3, {.Segments = 4, .Ends = TubeEnds::Open}).Paint(city.Livery)).Mirror();
}

Shape SpiredHall(const City& city) {
  return Block(100, 120, 50)
      .Add(Block(36, 210, 54))
      .Coat(city.Wall(1), 0, 210)
      .Add(Lathe({{27, 0}, {20, 14}, {4, 60}, {2, 66}, {0, 130}}, 8).Paint(city.LiveryDip).Move(0, 208, 0))
      .Add(Plate(Disc(11, 14)).Paint(Cream, .4f).Move(0, 180, -29));
}

Shape BigWheel(const City& city) {
  constexpr int Cabins = 14;
  Shape wheel = Ring(105, 3.5f, 28, 4).Paint(city.LiveryDip);
  for (int i = 0; i < Cabins; ++i) {
    Shape spoke = Plate(Rectangle(2.5f, 105)).Paint(city.LiveryDip).Move(0, 52, 0);
    wheel.Add(spoke.Add(Ball(9, 8).Paint(city.Wall(i)).Move(0, 112, 0)).Rotate(Z, 360.f * i / Cabins));
  }
  return wheel.Move(0, 150, 0).Add(Capsule({60, 0, 0}, {0, 150, 0}, 4, 5).Paint(city.Livery).Mirror());
}

Shape SquareTower(const City& city) {
  Shape tower = Block(46, 230, 46).Add(Block(26, 280, 26)).Coat(city.Wall(0), 0, 230);
  for (int i = 0; i < 4; ++i) tower.Add(Plate(Arch(12, 30)).Paint(Dark(city.Wall(0), .6f)).Move(0, 60 + i * 44.f, -25));
  return tower.Add(Block(56, 8, 56).Paint(Cream).Move(0, 228, 0))
      .Add(Lathe({{15, 0}, {17, 8}, {12, 22}, {2, 30}, {0, 60}}, 12).Paint(city.Livery).Move(0, 278, 0));
}

Shape Hill(const City& city) {
  return Lathe({{200, 0}, {180, 50}, {112, 140}, {54, 184}, {0, 196}}, 16).Coat(city.Leaves, 0, 196);
}

Shape NeedleTower(const City& city) {
  return Lathe({{20, 0}, {14, 90}, {10, 220}, {24, 240}, {26, 252}, {14, 268}, {6, 276}, {2, 320}, {0, 390}}, 12)
      .Paint(city.Livery)
      .Band(Y, 240, 252, Sun);
}

Shape Pagoda(const City& city) {
  Shape pagoda;
  for (int tier = 0; tier < 5; ++tier) {
    const float scale = 1 - tier * .15f;
    const Shape roof = Lathe({{40, 30}, {72, 36}, {46, 38}, {28, 46}}, 4).Rotate(Y, 45).Paint(city.LiveryDip);
    pagoda.Add(
        Block(62, 42, 62).Paint(Lite(city.Wall(0), .3f)).Add(roof).Scale({scale, 1, scale}).Move(0, tier * 42.f, 0));
  }
  return pagoda.Add(Lathe({{4, 0}, {3, 10}, {6, 14}, {1, 24}, {0, 60}}, 8).Paint(Sun).Move(0, 212, 0));
}

Shape Build(Landmark landmark, const City& city) {
  switch (landmark) {
    case Landmark::SteppedTower: return SteppedTower(city);
    case Landmark::Bridge: return Bridge(city);
    case Landmark::SpiredHall: return SpiredHall(city);
    case Landmark::BigWheel: return BigWheel(city);
    case Landmark::SquareTower: return SquareTower(city);
    case Landmark::Hill: return Hill(city);
    case Landmark::NeedleTower: return NeedleTower(city);
    case Landmark::Pagoda: return Pagoda(city);
  }
  return {};
}

/// Background pieces are laid edge to edge by their bounds, so two specks fix the width.
Shape WidthMarks() { return Plate(Rectangle(1, 1)).Move(SkylineWidth / 2 - .5f, -600, 0).Mirror(); }

}  // namespace

Model Skyline(const City& city) {
  // The first two flank the sun at the end of the street.
  const Vector3 sites[] = {{-125, 0, 330}, {270, 0, 420}, {-400, 0, 600}, {620, 0, 300}};
  Shape skyline;
  for (std::size_t i = 0; i < std::min(city.Landmarks.size(), std::size(sites)); ++i)
    skyline.Add(Build(city.Landmarks[i], city).Scale(1.15f).Move(sites[i]));

  Dice dice(77);
  for (float x = -SkylineWidth / 2 + 50; x < SkylineWidth / 2 - 50; x += 36) {
    const float nearTheSun = std::min(1.f, .55f + std::abs(x) / 500);
    const float width = dice.Between(36, 80), z = dice.Between(0, 600);
    const float height = dice.Between(70, 190) * (.5f + city.Heights.y / 200) * nearTheSun;
    skyline.Add(Block(width, height, 40).Paint(city.Wall(dice.Below(12))).Move(x, 0, z));
  }
  return {skyline.Move(0, GroundLevel, 0).Add(WidthMarks())};
}

Model Clouds(const City& city) {
  const Rgb top = glm::mix(Rgb(city.SkyLow), Rgb(1), .7f), underside = glm::mix(Rgb(city.SkyLow), Rgb(1), .35f);
  Shape clouds;
  Dice dice(12);
  for (int i = 0; i < 9; ++i) {
    const float width = dice.Between(150, 270), thickness = width * .2f;
    const auto pill = [&](float length, float x, float y) {
      Outline outline;
      AppendArc(outline, {x + length / 2, y}, Vector2(thickness / 2), -90, 90, 8);
      AppendArc(outline, {x - length / 2, y}, Vector2(thickness / 2), 90, 270, 8);
      return Plate(outline);
    };
    const float lean = dice.Between(-.2f, .2f) * width;
    Shape cloud = pill(width, 0, 0)
                      .Add(pill(width * .5f, lean, thickness * .65f))
                      .Add(pill(width * .15f, lean * 1.6f, thickness * 1.25f));
    const float height = 560 + i * 5 % 9 * 105.f;
    clouds.Add(cloud.Paint(top, 1)
                   .Dip([=](Vector3 at) { return at.y + thickness * .15f; }, underside, 1)
                   .Move((i - 4) * 310.f, height, 1100));
  }
  return {clouds.Add(WidthMarks())};
}

}  // namespace Tevo::Art
