/*
 * Builds what stands on top of a house, in a frame where y = 0 is the foot of the roof, x = 0 the
 * middle of the front and z runs from 0 at the front to HouseDepth at the back. Roof makes a
 * RoofBuilder for one call; its constructor derives colours, segment counts and a sideways shift
 * from the city, variant and detail, and Build picks the style. The variant also chooses between
 * forms within some styles, so that neighbours differ. Builders return new shapes and leave the
 * builder unchanged.
 */
#include "art/city/Roofs.h"

#include <cmath>

#include "art/city/Blocks.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

// Half is the distance from the axis to a side wall, and Middle is the z of the ridge, halfway
// back.
constexpr float Half = HouseWidth / 2, Middle = HouseDepth / 2;

class RoofBuilder {
 public:
  // The chamfer is zero except at the nearest detail, which saves faces further off. The shift
  // follows the parity of the variant, so consecutive houses put their features on opposite sides:
  // 0 gives -11 and 1 gives 11.
  RoofBuilder(const City& city, int variant, Detail detail)
      : _city(city),
        _variant(variant),
        _wall(Lite(city.Wall(variant), .28f)),
        _round(ByDetail(detail, 12, 8, 6)),
        _chamfer(detail == Detail::Near ? .6f : 0),
        _shift(variant % 2 ? 11 : -11) {}

  Shape Build() const {
    switch (_city.Roofs) {
      // Every third variant gets the rarer form here, as with the minarets below. Since the shift
      // goes by parity, variants 0, 3 and 6 put a minaret on the left, right and left in terms of
      // x.
      case RoofStyle::WaterTank: return _variant % 3 ? WaterTank() : Hut({14, 7, 10}, 0).Move(-6, 0, 10);
      case RoofStyle::SteppedGable: return SteppedGable();
      case RoofStyle::Battlements: return _variant % 4 == 2 ? Dome(_city.Roof).Move(0, 0, 13) : Battlements();
      case RoofStyle::SweptHip: return SweptHip();
      case RoofStyle::Chimneys: return Chimneys();
      case RoofStyle::Tiles: return Tiles();
      case RoofStyle::SnowyGable: return SnowyGable();
      case RoofStyle::Minarets: return _variant % 3 ? Cornice() : Cornice().Add(Minaret());
      case RoofStyle::Cones: return Cones();
      case RoofStyle::Pavilions: return Pavilions();
      case RoofStyle::Billboards: return Billboard();
      case RoofStyle::Sails: return Sails();
      case RoofStyle::Turrets: return Turret();
      case RoofStyle::Huts: return Huts();
    }
    return {};
  }

 private:
  Shape RoundWindow(float height) const {
    return Plate(Disc(3.2f, _round))
        .Paint(Cream, .2f)
        .Move(0, height, -.2f)
        .Add(Plate(Disc(2.4f, _round)).Paint(LampLight, .7f).Move(0, height, -.4f));
  }

  /// The profile gives shares of the house's half width, and heights.
  static Shape Hip(const Outline& profile) { return SquareLathe(profile).Scale({Half, 1, Middle}).Move(0, 0, Middle); }

  // The paint is an offset to the variant, so huts that share a roof can ask for different wall
  // colours. The window is 4 high and centred, so the hut must be higher than that.
  Shape Hut(Vector3 size, int paint) const {
    return Block(size)
        .Paint(_city.Wall(_variant + paint))
        .Add(Box({size.x + 2, 1, size.z + 2}).Paint(_city.Roof).Move(0, size.y, 0))
        .Add(Plate(Rectangle(4, 4)).Paint(LampLight, .7f).Move(0, size.y / 2, -size.z / 2 - .3f));
  }

  Shape WaterTank() const {
    // The coat is measured from the tank's own foot, so it comes before the lift of 5 onto the
    // legs.
    Shape tank = Lathe({{0, 0}, {4.4f, 0}, {4.4f, 7}, {5.1f, 7}, {0, 11}}, _round).Coat(_city.Roof, 0, 8).Move(0, 5, 0);
    for (const float z : {-2.5f, 2.5f}) tank.Add(Bar({2.5f, 0, z}, {2.5f, 5, z}, .8f).Paint(Ink).Mirror());
    return tank.Move(_shift * .8f, 0, 6);
  }

  Shape SteppedGable() const {
    Shape gable;
    // Each step is 5.6 high and loses 5.6 at either side, so the outline climbs at 45 degrees,
    // ending at 22.4, above the ridge at 20. HouseWidth has to exceed 33.6 for the last step to
    // have any width.
    for (int step = 0; step < 4; ++step)
      gable.Add(
          Block({HouseWidth - step * 11.2f, 5.6f, 2.4f}).Paint(step == 3 ? Cream : _wall).Move(0, step * 5.6f, 1.2f));
    // The roof is 3 shorter than the house and centred one unit further back, so it starts at z =
    // 2.5, just behind the gable wall, which is 2.4 thick.
    return gable.Add(Extrude({{-Half, 0}, {Half, 0}, {0, 20}}, HouseDepth - 3).Paint(_city.Roof).Move(0, 0, Middle + 1))
        .Add(RoundWindow(9));
  }

  Shape Battlements() const {
    Shape row;
    const Shape merlon = Block({4, 4.5f, 3}, _chamfer).Paint(_wall);
    for (int i = -3; i <= 3; ++i) row.Add(Shape(merlon).Move(i * 6.5f, 0, 1));
    // Counting starts at 1 because the front row already has a merlon at x = 19.5; these two stand
    // behind it at z = 8 and 15, and Mirror supplies the other side.
    for (int i = 1; i <= 2; ++i) row.Add(Shape(merlon).Move(19.5f, 0, 1 + i * 7.f).Mirror());
    return row;
  }

  Shape Dome(Rgb paint) const {
    return Lathe({{9.2f, 3}, {10.8f, 5}, {10.3f, 10}, {6.2f, 16}, {1.2f, 19.5f}, {0, 25}}, _round)
        .Coat(paint, 0, 16)
        .Add(Lathe({{9.2f, 0}, {9.2f, 3}}, _round).Paint(Cream));
  }

  Shape SweptHip() const {
    Shape roof = Hip({{.9f, 0}, {1.15f, 1}, {.86f, 4.4f}, {.6f, 9}, {.42f, 15}, {0, 16}});
    // The cuts add points along the slopes. Warp moves points, so without them an eave would stay
    // a straight line between its corners.
    for (const float at : {-15.f, 15.f}) roof.Cut([=](Vector3 point) { return point.x - at; });
    const auto liftEaves = [](Vector3 point) {
      // Zero along both middle lines and .75 at the corner of the walls, since a quarter of the
      // area times 3 is divided by the area. Squared and times 4, that lifts the wall's corner by
      // 2.25, while eaves 1.15 times as wide rise by about 3.9.
      const float cornerness = std::abs(point.x * (point.z - Middle)) * 3 / (HouseWidth * HouseDepth);
      return point + Axis::Up * cornerness * cornerness * 4.f;
    };
    return roof.Warp(liftEaves).Coat(_city.Roof, 0, 15).Add(Block({22, 2, 2}).Paint(Cream).Move(0, 15.5f, Middle));
  }

  Shape Chimneys() const {
    Shape stack = Block({3.6f, 19, 11}).Paint(_city.Wall(_variant));
    for (const float z : {-3.6f, 0.f, 3.6f}) stack.Add(Bar({0, 19, z}, {0, 23.5f, z}, 1.9f).Paint(Hex(0xE8A070)));
    const Shape dormer =
        Block({6, 8, 6}).Paint(Cream).Add(Plate(Rectangle(4, 5)).Paint(LampLight, .7f).Move(0, 4, -3.2f));
    return Hip({{1, 0}, {.78f, 11}, {0, 14}})
        .Coat(_city.Roof, 0, 12)
        .Add(stack.Move(18.5f, 0, 8).Add(Shape(dormer).Move(8, 0, 4)).Mirror());
  }

  Shape Tiles() const {
    Shape roof = Hip({{1, -1}, {1.2f, 0}, {1.2f, 1.4f}, {0, 13}}).Coat(_city.Roof, 0, 12);
    if (_variant % 3) return roof;
    Shape belfry = Block({11, 24, 11}).Paint(_wall).Add(SquareLathe({{5, 24}, {7.5f, 24}, {0, 32}}).Paint(_city.Roof));
    // The back is left without an opening. The turns are about the belfry's own axis, so they must
    // come before it is moved to its place.
    for (const float turn : {-90.f, 0.f, 90.f})
      belfry.Add(Plate(Arch(5, 8)).Paint(Ink).Move(0, 17.5f, -5.7f).Rotate(Y, turn));
    return roof.Add(belfry.Move(_shift, 0, 7));
  }

  Shape SnowyGable() const {
    // Gives a bent strip of even upright thickness, with eaves 2.5 beyond the walls. The tiles use
    // a lift of 0 and a thickness of 2, so the snow with its lift of 2 lies exactly on them; the
    // two values must change together.
    const auto slopes = [](float lift, float thickness) {
      const float eaves = Half + 2.5f;
      return Outline{{-eaves, lift - 2},         {0, lift + 20},
                     {eaves, lift - 2},          {eaves, lift - 2 + thickness},
                     {0, lift + 20 + thickness}, {-eaves, lift - 2 + thickness}};
    };
    return Plate({{-Half, 0}, {Half, 0}, {0, 20}})
        .Paint(_wall)
        .Add(Extrude(slopes(0, 2), HouseDepth + 3).Paint(_city.Roof).Move(0, 0, Middle))
        .Add(Extrude(slopes(2, 2.6f), HouseDepth + 4).Paint(Hex(0xFFFBF4), .4f).Move(0, 0, Middle))
        .Add(RoundWindow(8));
  }

  Shape Cornice() const {
    // The profile starts at -1, below the top of the wall, so that no gap shows at the joint.
    return Hip({{1, -1}, {1.02f, 2}, {1.14f, 5}, {0, 5}}).Paint(_wall).Band(Y, -1, 2, _city.Roof);
  }

  Shape Minaret() const {
    return Lathe({{4, 0}, {3.6f, 18}, {6, 21}, {6, 23}, {2.8f, 23}, {2.6f, 33}, {4, 36}, {0, 45}}, _round)
        .Paint(Cream)
        .Band(Y, 33, 46, _city.Roof)
        .Move(_shift, 0, 7);
  }

  Shape Cones() const {
    // The cone's eaves are at 5, lower than the wall's top at 6, and stick out 4 beyond it, so the
    // joint is covered.
    const Shape hut = Lathe({{7.5f, 0}, {7.5f, 6}}, _round)
                          .Paint(_wall)
                          .Add(Lathe({{7, 6}, {11.5f, 5}, {6, 12}, {0, 21}}, _round).Coat(_city.Roof, 5, 20));
    // Scaling comes before the move, so that the smaller hut still stands the full shift away on
    // the other side.
    return Shape(hut).Move(_shift, 0, 9).Add(Shape(hut).Scale(.65f).Move(-_shift, 0, 7));
  }

  Shape Pavilions() const {
    Shape pavilion = Dome(_variant % 2 ? Rgb(_city.Roof) : Cream).Scale(.55f).Move(0, 9, 0);
    pavilion.Add(Box({13, 1, 13}).Paint(Cream).Move(0, 9, 0));
    for (const float z : {-4.f, 4.f}) pavilion.Add(Bar({4, 0, z}, {4, 9, z}, 1.2f).Paint(_wall).Mirror());
    // The parapet is added after the move, and so stays centred on the house while the pavilion
    // stands to one side.
    return pavilion.Move(_shift * 1.3f, 0, 6).Add(Block({HouseWidth, 2.6f, 1}).Paint(_wall));
  }

  /// Across the street, so that it faces the runner.
  Shape Billboard() const {
    // A disc with few corners serves as another figure: 10 look round, 4 make a square and 3 a
    // triangle. The last two are given a larger radius, as they fill less of their circle.
    const Outline emblem = _variant % 3 == 0 ? Disc(4.6f, 10) : _variant % 3 == 1 ? Disc(5.6f, 4) : Disc(5.6f, 3);
    const Shape face = Plate(emblem).Paint(Cream, 1).Move(0, 12, -1.2f);
    return Box({25, 15, 2})
        .Paint(Neon(_variant), .9f)
        .Move(0, 12, 0)
        .Add(face)
        .Add(Shape(face).Rotate(Y, 180))
        .Add(Bar({8, 0, 0}, {8, 5, 0}, 1).Paint(Ink).Mirror())
        .Rotate(Y, 90)
        .Move(_shift, 0, 12);
  }

  Shape Sails() const {
    Outline sail{{0, 0}};
    // The number of steps in the arc is 6, 4 or 3, by detail. The profile is drawn across the
    // house and then turned by 90 degrees, so that it runs from front to back.
    AppendArc(sail, {4, 0}, {20, 19}, 0, 115, _round / 2);
    const Shape shell = Extrude(sail, 13, 3 * _chamfer).Paint(_city.Roof, .25f).Rotate(Y, -90);
    return Shape(shell).Move(_shift, 0, 2).Add(Shape(shell).Scale(.65f).Move(-_shift, 0, 2));
  }

  Shape Turret() const {
    return Extrude({{-Half, 0}, {Half, 0}, {0, 13}}, 4)
        .Paint(Cream, .2f)
        .Move(0, 0, 1)
        .Add(Plate({{-14, 1.6f}, {14, 1.6f}, {0, 10}}).Paint(_city.Wall(_variant + 1)).Move(0, 0, -1.2f))
        .Add(Lathe({{5.5f, 0}, {5.5f, 7}}, _round).Paint(_wall).Move(_shift * 1.5f, 0, 3))
        .Add(Lathe({{5, 7}, {7.5f, 7}, {0, 24}}, _round).Paint(_city.Roof).Move(_shift * 1.5f, 0, 3));
  }

  /// Up the hill, each on the last.
  Shape Huts() const {
    // The huts are 11, 21 and 33 high and stand at z = 10, 19 and 29, so each shows above the one
    // before it. The sign of the shift alternates to set them left and right.
    return Hut({19, 11, 16}, 1)
        .Move(_shift, 0, 10)
        .Add(Hut({20, 21, 16}, 2).Move(-_shift, 0, 19))
        .Add(Hut({18, 33, 14}, 3).Move(_shift * .8f, 0, 29))
        .Add(Lathe({{3, 0}, {3.6f, 4.5f}, {0, 5.4f}}, _round).Paint(Hex(0x2F7FD0)).Move(-_shift, 0, 5));
  }

  // A reference and not a copy, so the city must outlive the builder. Roof meets this by using the
  // builder within a single expression.
  const City& _city;
  const int _variant;
  const Rgb _wall;
  const int _round;
  const float _chamfer;
  /// To the left or the right, for what stands off the middle.
  const float _shift;
};

}  // namespace

Shape Roof(const City& city, int variant, Detail detail) { return RoofBuilder(city, variant, detail).Build(); }

}  // namespace Tevo::Art
