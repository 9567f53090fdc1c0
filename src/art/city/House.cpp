#include "art/city/House.h"

#include <algorithm>
#include <cmath>

#include "art/kit/Dice.h"
#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

constexpr float Width = 43, Depth = 38, GroundFloorHeight = 11, FloorHeight = 11.2f;
const Rgb LampLight = Hex(0xFFD77A);

/// Works with the front on z = 0 looking towards -z. Dice are rolled alike at every detail, so that a house keeps
/// its lit windows as it comes nearer.
class HouseBuilder {
 public:
  HouseBuilder(const City& city, int variant, Detail detail)
      : _city(city), _variant(variant), _detail(detail), _dice(variant), _wall(city.Wall(variant)) {
    const float tallness = std::fmod(variant * .618f + .2f, 1.f);  // The golden ratio spreads heights evenly.
    const float wanted = glm::mix(city.Heights.x, city.Heights.y, tallness);
    _floors = std::max(2, int(std::lround((wanted - GroundFloorHeight - 4) / FloorHeight)));
    _height = FloorAt(_floors) + 3;
    _columns = 4 + _dice.Below(2);
  }

  Shape Build() {
    AddWalls();
    AddFrontWindows();
    AddSideWindows();
    AddRoof();
    AddShop();
    return _house;
  }

 private:
  static float FloorAt(int floor) { return GroundFloorHeight + 1 + floor * FloorHeight; }
  float ColumnAt(int column) const { return (column + .5f - _columns / 2.f) * (Width - 3) / _columns; }

  void AddWalls() {
    const float dip = FloorAt(1 + _dice.Below(std::max(1, _floors / 2)));
    const Rgb lower = _city.Wall(_variant + 1 + _dice.Below(3));
    const Outline plan = Fillet(Rectangle(Width, Depth), 1.6f, _detail == Detail::Near ? 2 : 1);
    const auto storeys = [&](float bottom, float top) {
      return Extrude(plan, top - bottom)
          .Rotate(X, 90)
          .Move(0, (bottom + top) / 2, Depth / 2)
          .DropFacing(Axis::Up)
          .DropFacing(Axis::Down);
    };
    _house.Add(storeys(0, GroundFloorHeight).Paint(_city.GroundFloor))
        .Add(storeys(GroundFloorHeight, dip).Gradient(Dark(lower, .9f), lower, 0, dip))
        .Add(storeys(dip, _height).Gradient(_wall, Lite(_wall, .28f), dip, _height))
        .Add(ClosedSlab({Width + 2, 2.2f, Depth + 2.4f}, .7f).Paint(Cream, .25f).Move(0, _height, Depth / 2))
        .Add(Plate(Rectangle(Width - 3, Depth - 3))
                 .Rotate(X, 90)
                 .Paint(Dark(_wall, .8f))
                 .Move(0, _height + 1.3f, Depth / 2));
    if (_detail != Detail::Far)
      _house.Add(Box({Width + .8f, .9f, Depth + .8f}).Paint(Cream, .2f).Move(0, dip, Depth / 2));
  }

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
    if (_detail == Detail::Far) return glass;
    return glass.Add(Plate(WindowOutline(6, 7.8f, rounded)).Paint(Cream, .2f).Move(0, 0, -.2f));
  }

  Shape WindowBox() const {
    return ClosedSlab({6.6f, 1.8f, 2.4f}, .4f)
        .Paint(Cream, .2f)
        .Add(Ball({3, 1.8f, 1.3f}, 8).Paint(_city.Leaves).Move(0, 1.2f, 0))
        .Move(0, -4.3f, -1.2f);
  }

  void AddFrontWindows() {
    for (int floor = 0; floor < _floors; ++floor) {
      for (int column = 0; column < _columns; ++column) {
        Shape window = Window();
        if (_dice.Chance(.14f) && _detail == Detail::Near) window.Add(WindowBox());
        _house.Add(window.Move(ColumnAt(column), FloorAt(floor) + FloorHeight / 2, 0));
      }
    }
  }

  /// Only on the floors that can rise above a neighbour.
  void AddSideWindows() {
    Shape side;
    for (int floor = 0; floor < _floors; ++floor) {
      if (FloorAt(floor + 1) < _city.Heights.x) continue;
      for (const float x : {-11.f, 0.f, 11.f}) side.Add(Window().Move(x, FloorAt(floor) + FloorHeight / 2, 0));
    }
    _house.Add(side.Rotate(Y, 90).Move(-Width / 2, 0, Depth / 2).Mirror());
  }

  void AddShop() {
    const Rgb awningPaint = _dice.Chance(.5f) ? Rgb(_city.Livery) : Rgb(_city.Leaves);
    const int door = _dice.Below(_columns);
    if (_detail == Detail::Far) return;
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
    for (int i = 0; i < Stripes; ++i)
      _house.Add(Shape(stripe).Paint(i % 2 ? Cream : awningPaint, .15f).Move((i - Stripes / 2) * StripeWidth, 0, 0));
  }

  void AddRoof() {
    Shape roof;
    switch (_city.Roofs) {
      case RoofStyle::WaterTank: roof = _dice.Chance(.6f) ? WaterTank() : StairHead(); break;
      case RoofStyle::SteppedGable: roof = SteppedGable(); break;
      case RoofStyle::Battlements: roof = _variant % 4 == 2 ? Dome() : Battlements(); break;
      case RoofStyle::SweptHip: roof = SweptHip(); break;
    }
    _house.Add(roof.Move(0, _height + 1, 0));
  }

  int Segments() const { return _detail == Detail::Near ? 14 : 8; }

  Shape WaterTank() {
    Shape tank = Lathe({{0, 0}, {4.4f, 0}, {4.4f, 7}, {5.1f, 7}, {0, 11}}, Segments());
    tank.Gradient(Hex(0xB5714F), Hex(0xE0A070), 0, 8).Band(Y, 1.5f, 2.8f, Cream).Move(0, 5, 0);
    for (const float z : {-2.5f, 2.5f}) tank.Add(Box({.8f, 5, .8f}).Paint(Ink).Move(2.5f, 2.5f, z).Mirror());
    return tank.Move(_dice.Between(-10, 10), 0, 6);
  }

  Shape StairHead() const {
    return Slab({14, 7, 10}, 1).Paint(Lite(_wall, .4f)).Dip(-1, _city.GroundFloor).Move(-6, 3.5f, 10);
  }

  Shape SteppedGable() const {
    constexpr float Rise = 20, Half = Width / 2;
    Outline steps;
    for (int i = 0; i < 4; ++i) {
      const float x = Half - i * 5.6f;
      steps.insert(steps.end(), {{x, i * 5.6f}, {x, (i + 1) * 5.6f}});
    }
    for (int i = int(steps.size()); i-- > 0;) steps.emplace_back(-steps[i].x, steps[i].y);
    return Extrude({{-Half, 0}, {Half, 0}, {0, Rise}}, Depth - 2, .4f)
        .Paint(_city.LiveryDip)
        .Move(0, 0, Depth / 2 + 1)
        .Add(Extrude(steps, 2.4f, .4f)
                 .Paint(Lite(_wall, .28f))
                 .Dip([](Vector3 at) { return Rise + .8f - at.y; }, Cream)
                 .Move(0, 0, 1.2f))
        .Add(Plate(Disc(3.2f, Segments())).Paint(Cream, .2f).Move(0, 9, -.2f))
        .Add(Plate(Disc(2.4f, Segments())).Paint(LampLight, .7f).Move(0, 9, -.4f))
        .Add(Slab({3, 12, 3}, .5f).Paint(_city.GroundFloor).Move(7, 15, 14));
  }

  Shape Battlements() const {
    Shape row;
    const Shape merlon = Slab({4, 4.5f, 3}, .9f).Paint(Lite(_wall, .28f));
    for (int i = -3; i <= 3; ++i) row.Add(Shape(merlon).Move(i * 6.5f, 2, 1));
    for (int i = 1; i <= 3; ++i) row.Add(Shape(merlon).Move(19.5f, 2, 1 + i * 7.f).Mirror());
    return row;
  }

  Shape Dome() const {
    return Lathe({{9.2f, 0}, {9.2f, 3}, {10.8f, 5}, {10.3f, 10}, {6.2f, 16}, {1.2f, 19.5f}, {0, 25}}, Segments())
        .Coat(_city.Livery, 0, 16)
        .Dip(3, Cream)
        .Move(0, 0, 13);
  }

  Shape SweptHip() const {
    const Outline profile{{0, -1}, {.8f, -1}, {.82f, .6f}, {.62f, 3.4f}, {.44f, 8}, {.3f, 14}, {0, 15}};
    Shape roof = Lathe(profile, 4).Rotate(Y, 45).Scale({Width, 1, Depth});
    for (const float at : {-15.f, 15.f}) roof.Cut([=](Vector3 point) { return point.x - at; });
    const auto liftEaves = [](Vector3 point) {
      const float cornerness = std::abs(point.x * point.z) * 3 / (Width * Depth);
      return point + Axis::Up * cornerness * cornerness * 3.5f;
    };
    return roof.Warp(liftEaves)
        .Gradient(Lite(_city.LiveryDip, .1f), Lite(_city.LiveryDip, .4f), -1, 14)
        .Add(Capsule({-9, 15, 0}, {9, 15, 0}, 1.1f, 6).Paint(Cream))
        .Move(0, 1, Depth / 2);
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
