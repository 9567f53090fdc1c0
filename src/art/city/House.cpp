/*
 * Builds one house of a city from a variant number: the constructor settles the floors, height and
 * columns, and Build then adds walls, windows, shop, trims and roof to one growing shape. The
 * steps share a single dice seeded with the variant, so the order of the rolls decides the look. A
 * step must therefore roll equally often at every detail, even if it throws the result away, or
 * the steps after it would change. At the end the house is turned so that its front faces +x.
 */
#include "art/city/House.h"

#include <algorithm>
#include <cmath>

#include "art/city/Blocks.h"
#include "art/city/Roofs.h"
#include "art/kit/Dice.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

constexpr float Width = HouseWidth, Depth = HouseDepth, GroundFloorHeight = 11, FloorHeight = 11.2f;

/// Works with the front on z = 0 looking towards -z. Dice are rolled alike at every detail, so that a house keeps
/// its lit windows as it comes nearer.
class HouseBuilder {
 public:
  HouseBuilder(const City& city, int variant, Detail detail)
      : _city(city), _variant(variant), _detail(detail), _dice(variant), _wall(city.Wall(variant)) {
    const float tallness = std::fmod(variant * .618f + .2f, 1.f);  // The golden ratio spreads heights evenly.
    const float wanted = glm::mix(city.Heights.x, city.Heights.y, tallness);
    // Undoes the sum for the height, which is 11 + 1 + 11.2 * floors + 3. With heights of 50 to
    // 100, variant 1 has a tallness of 0.818 and wants 90.9; that gives 6.78, rounded to 7 floors,
    // and a real height of 93.4. However low the city, one floor is kept.
    _floors = std::max(1, int(std::lround((wanted - GroundFloorHeight - 4) / FloorHeight)));
    _height = FloorAt(_floors) + 3;
    _columns = 4 + _dice.Below(2);
  }

  Shape Build() {
    AddWalls();
    AddFrontWindows();
    AddSideWindows();
    AddShop();
    for (const Trim trim : _city.Trims) AddTrim(trim);
    return _house.Add(Roof(_city, _variant, _detail).Move(0, _height + 1, 0));
  }

 private:
  static float FloorAt(int floor) { return GroundFloorHeight + 1 + floor * FloorHeight; }
  float ColumnAt(int column) const { return (column + .5f - _columns / 2.f) * (Width - 3) / _columns; }

  void AddWalls() {
    // The floor line where the lower paint ends. Seven floors roll 0 to 2, which gives 23.2, 34.4
    // or 45.6. A single floor halves to 0, so the roll is held below 1 and the line stays at 23.2,
    // under the top at 26.2.
    const float dip = FloorAt(1 + _dice.Below(std::max(1, _floors / 2)));
    const Rgb lower = _city.Wall(_variant + 1 + _dice.Below(3));
    const Outline plan = _detail == Detail::Near ? Fillet(Rectangle(Width, Depth), 1.6f, 2) : Rectangle(Width, Depth);
    // The extrusion is centred and runs along z, so it is stood upright and moved to lie between
    // bottom and top. Its ends and its back, which faces away from the street, are left out.
    const auto storeys = [&](float bottom, float top) {
      return Extrude(plan, top - bottom)
          .Rotate(X, 90)
          .Move(0, (bottom + top) / 2, Depth / 2)
          .DropFacing(Axis::Up)
          .DropFacing(Axis::Down)
          .DropFacing(Axis::Forward);
    };
    _house.Add(storeys(0, GroundFloorHeight).Paint(_city.GroundFloor))
        .Add(storeys(GroundFloorHeight, dip).Gradient(Dark(lower, .9f), lower, 0, dip))
        .Add(storeys(dip, _height).Gradient(_wall, Lite(_wall, .28f), dip, _height))
        .Add(ClosedSlab({Width + 2, 2.2f, Depth + 2.4f}, _detail == Detail::Near ? .7f : 0)
                 .Paint(Cream, .25f)
                 .Move(0, _height, Depth / 2))
        .Add(Plate(Rectangle(Width - 3, Depth - 3))
                 .Rotate(X, 90)
                 .Paint(Dark(_wall, .8f))
                 .Move(0, _height + 1.3f, Depth / 2));
    if (_detail != Detail::Far) _house.Add(Belt(dip, .9f).Paint(Cream, .2f));
  }

  static Shape Belt(float at, float thickness) {
    return Block({Width + .6f, thickness, Depth + .6f})
        .DropFacing(Axis::Up)
        .DropFacing(Axis::Forward)
        .Move(0, at - thickness / 2, Depth / 2);
  }

  bool Wears(Trim trim) const { return std::count(_city.Trims.begin(), _city.Trims.end(), trim) > 0; }

  Outline WindowOutline(float width, float height, bool rounded) const {
    if (!rounded) return Rectangle(width * .94f, height * .94f);
    switch (_city.Windows) {
      case WindowStyle::Arch: return Arch(width, height);
      case WindowStyle::Pill: return Fillet(Rectangle(width, height), 2, 2);
      default: return Fillet(Rectangle(width, height), .5f, 1);
    }
  }

  Shape Window() {
    const bool lit = _dice.Chance(.28f), rounded = _detail == Detail::Near;
    Shape glass = Plate(WindowOutline(4.6f, 6.4f, rounded)).Move(0, 0, -.4f);
    lit ? glass.Paint(LampLight, .8f) : glass.Paint({}, .3f).Gradient(Hex(0x7FB9C4), Hex(0x2D5878), -3.2f, 3.2f);
    if (Wears(Trim::Shutters))
      glass.Add(Plate(Rectangle(_columns > 4 ? 7.6f : 9.2f, 6.4f)).Paint(_city.GroundFloor).Move(0, 0, -.15f));
    if (_detail == Detail::Far || Wears(Trim::Shutters)) return glass;
    // The frame is a larger plate set 0.2 behind the glass, so only its rim shows.
    return glass.Add(Plate(WindowOutline(6, 7.8f, rounded)).Paint(Cream, .2f).Move(0, 0, -.2f));
  }

  Shape WindowBox() const {
    return ClosedSlab({6.6f, 1.8f, 2.4f}, .4f)
        .Paint(Cream, .2f)
        .Add(Ball({3, 1.8f, 1.3f}, 6).Paint(_city.Leaves).Move(0, 1.2f, 0))
        .Move(0, -4.3f, -1.2f);
  }

  void AddFrontWindows() {
    for (int floor = 0; floor < _floors; ++floor) {
      for (int column = 0; column < _columns; ++column) {
        Shape window = Window();
        // The roll stands first so that it is made at every detail; after the other tests,
        // short-circuiting would skip it and shift the rolls that follow. For the same reason the
        // window is made even when coarse modelling then drops it.
        if (_dice.Chance(.25f) && _detail == Detail::Near && Wears(Trim::WindowBoxes)) window.Add(WindowBox());
        if (!CoarseModelling::IsOn()) _house.Add(window.Move(ColumnAt(column), FloorAt(floor) + FloorHeight / 2, 0));
      }
      // From afar, along the street, the windows of a floor run together.
      if (CoarseModelling::IsOn())
        _house.Add(Plate(Rectangle(Width - 6, 6))
                       .Paint(glm::mix(_wall, Hex(0x568A9F), .6f), .15f)
                       .Move(0, FloorAt(floor) + FloorHeight / 2, -.3f));
    }
  }

  /// Only on the floors that can rise above a neighbour.
  void AddSideWindows() {
    Shape side;
    for (int floor = 0; floor < _floors; ++floor) {
      // With a lowest height of 50, floor 1 is skipped, as FloorAt(3) is 45.6, and floor 2 gets
      // windows, as FloorAt(4) is 56.8. The test does not look at the detail, so the same rolls
      // are left out at every detail.
      if (FloorAt(floor + 2) < _city.Heights.x) continue;
      for (const float x : {-8.f, 8.f}) side.Add(Window().Move(x, FloorAt(floor) + FloorHeight / 2, 0));
    }
    _house.Add(side.Rotate(Y, 90).Move(-Width / 2, 0, Depth / 2).Mirror());
  }

  void AddShop() {
    // Both rolls come before the early return, so the awning takes the same paint from afar as
    // from near.
    const Rgb awningPaint = _dice.Chance(.5f) ? Rgb(_city.Livery) : Rgb(_city.Leaves);
    const int door = _dice.Below(_columns);
    if (_detail == Detail::Far) {
      const float x = Width / 2 - 2.5f;
      _house
          .Add(Shape()
                   .AddQuad({-x, 8.5f, -5.5f}, {-x, 12, 0}, {x, 12, 0}, Vector3(x, 8.5f, -5.5f))
                   .Paint(Lite(awningPaint, .5f)))
          .Add(Plate(Rectangle(2 * x - 4, 5)).Paint(LampLight, .5f).Move(0, 5, -.3f));
      return;
    }
    for (int column = 0; column < _columns; ++column) {
      Shape opening =
          column == door
              ? Plate(Arch(5, 8)).Paint(Cream).Move(0, 4, 0)
              : Plate(Rectangle(6.4f, 6)).Paint({}, .6f).Gradient(Hex(0xFFE3A0), Hex(0xFFC56B), -3, 3).Move(0, 5, 0);
      _house.Add(opening.Move(ColumnAt(column), 0, -.3f));
    }
    constexpr int Stripes = 11;
    constexpr float StripeWidth = (Width - 5) / Stripes;
    Outline scallop;
    AppendArc(scallop, {}, {StripeWidth / 2, 1.4f}, 180, 360, _detail == Detail::Near ? 4 : 2);
    const float x = StripeWidth / 2;
    const Shape stripe =
        Plate(scallop).Move(0, 9, -5.5f).AddQuad({-x, 9, -5.5f}, {-x, 12, 0}, {x, 12, 0}, Vector3(x, 9, -5.5f));
    // Eleven stripes sit at -5 to 5 widths from the middle. The even ones take the awning's paint,
    // so both edges do.
    for (int i = 0; i < Stripes; ++i)
      _house.Add(Shape(stripe).Paint(i % 2 ? Cream : awningPaint, .15f).Move((i - Stripes / 2) * StripeWidth, 0, 0));
  }

  /// The street is seen at a glancing angle, so it is what juts out that tells.
  void AddTrim(Trim trim) {
    for (int floor = 0; floor < _floors; ++floor) {
      const float foot = FloorAt(floor);
      switch (trim) {
        case Trim::FireEscapes:
          if (_variant % 3 == 1 && _detail != Detail::Far) _house.Add(FireEscape(floor % 2 ? 1 : -1).Move(0, foot, 0));
          break;
        case Trim::Balconies:
          if (floor > 0 || _floors < 3) _house.Add(Balcony().Move(0, foot + 1, 0));
          break;
        case Trim::Bays: _house.Add(Bay().Move(_variant % 2 ? -10 : 10, foot, 0)); break;
        case Trim::Signs:
          // A sign ends 23 above the foot of its floor. From the last floor but one the house
          // still rises 25.4, but from the top floor only 14.2, so that one is left out. With
          // seven floors, 0 and 3 get a sign, on opposite sides because one is even and the other
          // odd.
          if (floor % 3 == 0 && floor + 1 < _floors)
            _house.Add(Sign(floor).Move((_variant + floor) % 2 ? -19 : 19, foot + 4, -4.5f));
          break;
        case Trim::Stripes:
          _house.Add(Belt(foot, 2.6f).Paint(_variant % 2 ? Rgb(_city.Roof) : Rgb(_city.GroundFloor)));
          break;
        case Trim::Lanterns:
          if (floor == 0 && _detail != Detail::Far) AddLanterns();
          break;
        case Trim::WindowBoxes:
        case Trim::Shutters: return;  // They come with the windows.
      }
    }
  }

  static Shape FireEscape(float direction) {
    // The stair climbs one FloorHeight, from this platform to the next. The direction alternates
    // by floor, so a flight starts on the side where the one below it ended.
    return Box({19, .7f, 4})
        .Move(0, 1, -2)
        .Add(Bar({-9.5f, 4.5f, -4}, {9.5f, 4.5f, -4}, .5f))
        .Add(Bar({-7 * direction, 1, -3}, {7 * direction, FloorHeight + 1, -3}, 1))
        .Paint(Ink);
  }

  Shape Balcony() const {
    Shape balcony = Box({Width - 12, 3.2f, 4.4f}).DropFacing(Axis::Forward).Paint(Cream, .25f).Move(0, 1, -2.2f);
    if (_detail != Detail::Near) return balcony;
    for (int i = -3; i <= 3; ++i) balcony.Add(Plate(Disc(1.1f, 4)).Paint(_city.GroundFloor).Move(i * 4.f, 1, -4.55f));
    return balcony;
  }

  Shape Bay() const {
    Shape bay = Lathe({{7, 0}, {7, FloorHeight}}, 6).Paint(Lite(_wall, .15f));
    if (_detail != Detail::Far) bay.Add(Lathe({{0, -2.5f}, {7.8f, 0}, {7.8f, 1.2f}}, 6).Paint(Cream, .2f));
    for (const float turn : {-60.f, 0.f, 60.f})
      bay.Add(Plate(Rectangle(4.6f, 6.4f))
                  .Paint(turn == 0 ? LampLight : Hex(0x4F86A0), .5f)
                  .Move(0, 6.2f, -6.2f)
                  .Rotate(Y, turn));
    // The lathe goes all the way round; the carve keeps the half in front of the wall, where -z is
    // positive.
    return bay.Carve([](Vector3 at) { return -at.z; });
  }

  Shape Sign(int floor) const {
    Shape sign = Box({1.4f, 19, 7}).Paint(Neon(_variant + floor), .95f).Move(0, 9.5f, 0);
    if (_detail == Detail::Far) return sign;
    for (int i = 0; i < 3; ++i)
      sign.Add(Plate(Disc(2.1f, (_variant + i) % 2 ? 8 : 4))
                   .Paint(Cream, 1)
                   .Rotate(Y, 90)
                   .Move(-.85f, 3.8f + 5.7f * i, 0)
                   .Mirror());
    return sign;
  }

  void AddLanterns() {
    // Steps of two through five paints give the three lanterns different ones, and i * i hangs the
    // outer two lower, at 17 instead of 19.
    for (int i = -1; i <= 1; ++i)
      _house.Add(
          Ball({1.9f, 2.4f, 1.9f}, 6).Paint(Neon(2 * (_variant + i + 1)), .9f).Move(i * 14.f, 19 - i * i * 2.f, -4.5f));
  }

  const City& _city;
  const int _variant;
  const Detail _detail;
  Dice _dice;
  const Rgb _wall;
  int _floors, _columns;
  float _height;
  Shape _house;
};

}  // namespace

Model House(const City& city, int variant, Detail detail) {
  return {HouseBuilder(city, variant, detail).Build().Rotate(Y, -90)};
}

}  // namespace Tevo::Art
