// What waves and turns beside the track.
#include "art/city/Blocks.h"
#include "art/places/Places.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

// WheelDepth is half the distance between the wheel's two sides: WheelRim sets them at -3 and 3,
// and the legs of WheelStand begin at -5 and 5, so they pass outside both.
constexpr float WheelRadius = 36, WheelDepth = 3;

}  // namespace

Model Flag(const City& city, int phase) {
  constexpr int Columns = 6;
  constexpr float Length = 15, Top = 17.4f, Stripe = 3.2f;
  Shape cloth;
  for (int column = 0; column < Columns; ++column) {
    const float left = Length * column / Columns, right = Length * (column + 1) / Columns;
    for (int row = 0; row < 3; ++row) {
      const float top = Top - Stripe * row, bottom = top - Stripe;
      cloth.Add(Shape()
                    .AddQuad({left, bottom, 0}, {left, top, 0}, {right, top, 0}, {right, bottom, 0})
                    .Paint(row == 1 ? Cream : Rgb(row ? city.LiveryDip : city.Livery), column % 2 ? .5f : .4f));
    }
  }
  Model flag{cloth.Add(Shape(cloth).TurnInsideOut())
                 .Add(Bar({0, 0, 0}, {0, 18, 0}, .8f).Paint(Cream))
                 .Add(Ball(1, 6).Paint(Sun, .4f).Move(0, 18.4f, 0))};
  // Up to x = 1 `loose` is 0, so the pole and its ball stay still. At the free edge it is 14/15,
  // where the cloth is pulled in by 1.3 and droops by 2.2 besides waving. Each phase turns the
  // wave by 90 degrees, so phase 4 equals phase 0. `turn` is captured by value, as the pose is
  // used after this call has ended.
  flag.Pose = [turn = phase * 90.f](Vector3 at) {
    const float loose = std::max(at.x - 1, 0.f) / Length;
    const Vector2 wave = OnCircle(430 * loose - turn) * loose;
    return at + Vector3(-1.5f * loose * loose, 1.9f * wave.y - 2.5f * loose * loose, 2.4f * wave.x);
  };
  return flag;
}

Model WheelRim(const City& city, Detail detail) {
  const int corners = ByDetail(detail, 24, 16, 16);
  Shape side = Ring(WheelRadius, .9f, corners, 4).Add(Ring(WheelRadius * .55f, .6f, corners / 2, 3)).Paint(Cream, .2f);
  for (int i = 0; i < 8; ++i) {
    const Vector3 end(OnCircle(45.f * i) * WheelRadius, 0);
    side.Add(Bar({}, end, 1).Paint(city.Livery, .2f));
    if (detail != Detail::Far)
      side.Add(Ball(1.5f, 6).Paint(LampLight, 1).Move(Vector3(OnCircle(45.f * i + 22.5f), 0) * WheelRadius));
  }
  side.Add(Plate(Disc(5, 10)).Paint(city.LiveryDip).Move(0, 0, -.8f));
  // The copy is taken before `side` itself is moved, so both sides start from z = 0 and end up 6
  // apart.
  return {Shape(side).Move(0, 0, -WheelDepth).Add(side.Move(0, 0, WheelDepth))};
}

Model WheelStand(const City& city) {
  Shape legs;
  // The legs spread towards the ground: one that starts at z = 5 has its foot at 5 + 7 = 12.
  for (const float z : {-5.f, 5.f}) legs.Add(Bar({}, {22, -WheelRadius - 12, z * 1.4f}, 2.6f).Move(0, 0, z).Mirror());
  legs.Add(Capsule({0, 0, -7}, {0, 0, 7}, 2, 6)).Coat(Lite(city.Livery, .3f), -WheelRadius - 12, 0);
  return {legs.Add(Block({34, 3, 26}, .6f).Paint(city.GroundFloor).Band(Y, 2, 4, Cream).Move(0, -WheelRadius - 12, 0))};
}

Model Gondola(int paint, Detail detail) {
  const int round = ByDetail(detail, 8, 6, 5);
  Shape gondola = Lathe({{0, -10.6f}, {3, -10.4f}, {4.4f, -7}, {3.6f, -7}}, round).Paint(Neon(paint), .2f);
  // The bowl gets its band before the posts are added. Their feet at -7.2 lie within the band and
  // would turn cream as well.
  return {gondola.Band(Y, -8.4f, -6.9f, Cream)
              .Add(Lathe({{4.8f, -3.6f}, {2.4f, -1.6f}, {0, -.8f}}, round).Paint(Neon(paint), .2f))
              .Add(Bar({4, -7.2f, 0}, {4, -3.4f, 0}, .6f).Paint(Ink).Mirror())};
}

Model Booth(const City& city, int number) {
  const Rgb paint = number % 2 ? Rgb(city.Livery) : Neon(number);
  Shape booth = Block({14, 5, 8}, .5f).Paint(Lite(paint, .25f)).Band(Y, 4, 6, Cream);
  for (int i = 0; i < 7; ++i) {
    // Seven slices of 16/7 make an awning 16 wide, which overhangs the counter by 1 on either
    // side. They are extruded along z, hence the turn that lays them side by side along x.
    booth.Add(Extrude({{-5.5f, 12.5f}, {5.5f, 12.5f}, {5.5f, 14}, {0, 19}, {-5.5f, 14}}, 16.f / 7)
                  .Paint(i % 2 ? Cream : paint, .25f)
                  .Rotate(Y, 90)
                  .Move((i - 3) * 16.f / 7, 0, 0));
  }
  booth.Add(Bar({6.4f, 0, -3.4f}, {6.4f, 13, -3.4f}, .7f).Paint(Cream).Mirror())
      .Add(Box({13, 8, .6f}).Paint(city.GroundFloor).Move(0, 9, 3.6f));
  // For i = -1 the remainder is -1, which still counts as odd. Adding 2 keeps the index for Neon
  // from falling below `number`.
  for (int i = -2; i <= 2; ++i)
    booth.Add(Ball(i % 2 ? 1.2f : 1.5f, 6).Paint(Neon(number + i + 2), .3f).Move(i * 2.6f, 6.4f + (i % 2 ? 2 : 0), 0));
  return {booth};
}

}  // namespace Tevo::Art
