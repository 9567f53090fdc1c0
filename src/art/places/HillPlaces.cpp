// The way through a hill: cutting, tunnel and its mouth.
#include "art/city/Blocks.h"
#include "art/city/Street.h"
#include "art/kit/Dice.h"
#include "art/kit/Lights.h"
#include "art/places/Places.h"

namespace Tevo::Art {
namespace {

using namespace Paints;

constexpr float HillFoot = -280, Shoulder = 36, VaultWall = -34;

Rgb StoneOf(const City& city) { return glm::mix(Lite(city.Pavement, .35f), city.Wall(0), .35f); }

/// The left half of the tunnel's inside, from the crown down, drawn in by `inset`.
Outline Vault(float inset, int steps) {
  // The crown is at 64 - inset and the wall at -34 + inset, so a negative inset widens the vault:
  // -6.5 gives a crown at 70.5 and a wall at -40.5. Equal steps give equally many points, which
  // Rim relies on.
  Outline vault;
  AppendArc(vault, {0, 40}, {-VaultWall - inset, 24 - inset}, 90, 180, steps);
  vault.emplace_back(VaultWall + inset, BedHeight);
  return vault;
}

/// Over the tunnel's left half, from the foot up.
Outline Hillside() { return {{HillFoot, PavementHeight}, {-170, 42}, {-70, 66}, {0, 69}}; }

// Interpolates along the segment of Hillside that holds x. For x = -120 that is the one from -170
// to -70, and halfway between 42 and 66 gives 54. Beyond either end the outermost segment is
// simply extended.
float HillAt(float x) {
  const Outline hill = Hillside();
  std::size_t i = 1;
  while (i + 1 < hill.size() && hill[i].x < x) ++i;
  return glm::mix(hill[i - 1].y, hill[i].y, (x - hill[i - 1].x) / (hill[i].x - hill[i - 1].x));
}

/// What lies on the tunnel's left half: mown stripes, and footpaths along the hill and over it.
Shape Meadow(const City& city, Detail detail) {
  Shape meadow;
  // Rim stays inside the bend of the hill at x = -70. From there to the middle the slope is
  // straight, so wide flat pieces still lie on it once their corners are lifted.
  constexpr float Stripe = StretchLength / 8, Rim = -68;
  // Counted in eighths of the stretch, the first stripe covers 0.5 to 1.5. Turned about, that is
  // 6.5 to 7.5, which is where the last one lies.
  for (float z = Stripe / 2; z < StretchLength; z += 2 * Stripe)  // Turned about, they meet those of the other half.
    meadow.Add(Ground(.15f, {Rim, z}, {0, z + Stripe}).Paint(Lite(city.Lawn, .11f)));

  const Rgb gravel = Lite(city.Pavement, .45f);
  // The path is back at -52 at both ends of the stretch, so it runs on into the next one. In
  // between it swings from -44 to -60.
  const auto middleOfPath = [](float z) { return -52 + 8 * OnCircle(360 * z / StretchLength).y; };
  const int bends = ByDetail(detail, 16, 8, 4);
  for (int i = 0; i < bends; ++i) {
    const float from = StretchLength * i / bends, to = StretchLength * (i + 1) / bends;
    const Vector3 start(middleOfPath(from), .4f, from), end(middleOfPath(to), .4f, to), half(3.2f, 0, 0);
    meadow.Add(Shape().AddQuad(start - half, end - half, end + half, start + half).Paint(gravel));
  }
  meadow.Add(Ground(.3f, {-52, 87}, {0, 93}).Paint(gravel));
  // Everything above was laid out flat and is only now lifted onto the hill. The heights of .15,
  // .3 and .4 remain as distances from the ground and keep the layers from flickering through each
  // other.
  return meadow.Warp([](Vector3 at) { return at + Axis::Up * HillAt(at.x); });
}

/// What grows and stands there. Over the lanes it stays low, as flights pass close above.
Model Grove(const City& city, int variant, Detail detail) {
  Model grove;
  Dice dice(variant + 60);
  const auto placeAt = [](float x, float z) { return Vector3(x, HillAt(x), z); };
  // Near and Middle plant equally many trees, so the dice have been thrown equally often before
  // the shrubs begin, and the first ten shrubs stand in the same places at both.
  const int trees = ByDetail(detail, 11, 11, 6);
  for (int i = 0; i < trees; ++i) {
    const bool isNear = i % 3 == 0;
    const float x = isNear ? dice.Between(-43, -39) : dice.Between(-190, -66), size = dice.Between(9, isNear ? 10 : 17);
    // Dividing by 11 rather than by `trees` keeps the first six in place when only those are
    // drawn.
    const Vector3 place = placeAt(x, StretchLength * (i + .5f) / 11);
    grove.Solid.Add(CityTree(city, i + 9 * variant, size, std::max(detail, Detail::Middle)).Move(place));
    // The shadow is raised by .7 to clear the stripes and paths of Meadow, which reach .4.
    if (detail == Detail::Near && x > -70)
      grove.Shadow.Add(RoundShadow(.6f * size, .4f).Move(place + Vector3(2, .7f, -2)));
  }
  const int shrubs = ByDetail(detail, 14, 10, 0);
  for (int i = 0; i < shrubs; ++i) {
    const bool isOverLanes = i % 4 != 0;
    // Over the lanes the hill is already 67.5 to 68.9 high, which leaves little below the limit of
    // 72, hence the small sizes there.
    const float x = isOverLanes ? dice.Between(-36, -3) : dice.Between(-66, -62), z = dice.Between(4, 80);
    const float size = isOverLanes ? dice.Between(1.3f, 2.5f) : dice.Between(3, 5);
    const Rgb paint = i % 3 ? Rgb(city.Leaves) : Lite(Neon(i / 3 + variant), .25f);
    // Even shrubs fall between z = 4 and 80, odd ones between 100 and 176. The gap keeps the
    // footpath at 87 to 93 clear.
    grove.Solid.Add(Shrub(paint, size, detail).Move(placeAt(x, z + 96 * (i % 2))));
  }
  if (variant % 2)
    grove.Solid.Add(BuildOrnament(city.Ornament, detail).Move(placeAt(-66, 100)));
  else if (detail != Detail::Far)
    grove.Solid.Add(Bench(city.Livery).Move(placeAt(-58, 98)));
  return grove;
}

/// The face between two outlines of equally many points; it looks towards -z.
Shape Rim(const Outline& outer, const Outline& inner, Rgb first, Rgb second, float glow) {
  // Both outlines must run the same way, from the crown down, or the face looks the other way.
  // `inner` must have at least as many points as `outer`, since it is read with the same index.
  Shape rim;
  for (std::size_t i = 1; i < outer.size(); ++i)
    rim.Add(Shape()
                .AddQuad({outer[i], 0}, {outer[i - 1], 0}, {inner[i - 1], 0}, Vector3(inner[i], 0))
                .Paint(i % 2 ? first : second, glow));
  return rim;
}

}  // namespace

Model Cutting(const City& city, int variant, Detail detail) {
  Shape cutting = Bank({{HillFoot, PavementHeight}, {-150, Shoulder}, {-44, Shoulder}}).Paint(city.Lawn);
  // The retaining wall rises 3 above the terrace as a parapet, drops to the pavement at x = -39
  // and goes on as a narrow walk to -35.
  cutting
      .Add(Bank({{-44, Shoulder},
                 {-44, Shoulder + 3},
                 {-39, Shoulder + 3},
                 {-39, Shoulder},
                 {-39, PavementHeight},
                 {-35, PavementHeight}})
               .Paint(StoneOf(city))
               .Band(Y, Shoulder, Shoulder + 4, Cream))
      .Add(Kerb(city))
      .Add(Outskirts(PavementHeight, HillFoot).Paint(city.Lawn));
  for (int i = 0; i < 4; ++i) {
    const float z = 22.5f + 45 * i;
    // The blind arches stand .3 in front of the wall at -39, so that they are not hidden in it.
    cutting
        .Add(Plate(Arch(28, 28, ByDetail(detail, 8, 5, 3)))
                 .Paint(Dark(StoneOf(city), .68f))
                 .Rotate(Y, -90)
                 .Move(-38.7f, 16, z))
        .Add(Block({5, Shoulder, 6}).Paint(Lite(StoneOf(city), .3f)).Move(-37.5f, 0, z + 19.5f))
        .Add(
            CityTree(city, i + 4 * variant, 16, std::max(detail, Detail::Middle)).Move(i % 2 ? -54 : -66, Shoulder, z));
    // Variant 0 has ivy in bays 1 and 3, variant 1 in bays 0 and 2.
    if (detail != Detail::Far && (i + variant) % 2) {  // Ivy.
      cutting.Add(Ball({3, 9, 9}, 8)
                      .Move(-38.5f, 32, z - 6)
                      .Add(Ball({2.6f, 6, 6}, 6).Move(-38.5f, 35, z + 6))
                      .Coat(city.Leaves, 22, 40));
    }
  }
  return {cutting};
}

Model Tunnel(const City& city, int variant, Detail detail) {
  const int steps = ByDetail(detail, 6, 6, 3);
  const Rgb gloom = glm::mix(Plum, Rgb(city.GroundFloor), .4f);
  // The gradient ends at 64, the height of the crown. It supplies the colours, while the empty
  // paint before it only sets the glow.
  Model tunnel{Moulding(Vault(0, steps)).Paint({}, .85f).Gradient(Lite(gloom, .1f), Dark(gloom, .7f), 0, 64)};
  tunnel.Solid.Add(Moulding({{VaultWall + .2f, 15}, {VaultWall + .2f, 11}}).Paint(city.Livery, .8f))
      .Add(Moulding({{VaultWall, 2.5f}, {-KerbEdge, 2.5f}, {-KerbEdge, BedHeight}}).Paint(Lite(gloom, .25f), .7f))
      .Add(Moulding(Hillside()).Add(Outskirts(PavementHeight, HillFoot)).Paint(city.Lawn));
  for (int i = 0; i < 4; ++i) {
    const Rgb light = i % 2 ? LampLight : Lite(gloom, .25f);
    // The rings are flat and face one way, so each gets a reversed copy to be seen from both
    // directions.
    const Shape ring = Rim(Vault(0, steps), Vault(1.8f, steps), light, light, 1);
    tunnel.Solid.Add(Shape(ring).Add(Shape(ring).TurnInsideOut()).Move(0, 0, 45.f * i));
  }
  tunnel.Shadow = Strip(1, -KerbEdge, 0).Paint(Dark(Plum, .8f), .55f);
  const Model grove = Grove(city, variant, detail);
  // The grove's solids and shadows go into the matching parts of the tunnel, as a Model keeps the
  // two apart.
  tunnel.Solid.Add(Meadow(city, detail)).Add(grove.Solid);
  tunnel.Shadow.Add(grove.Shadow);
  return tunnel;
}

Model TunnelMouth(const City& city) {
  constexpr int Stones = 8;
  // The points make one closed outline: up the hill from its foot to the middle, down the vault
  // from its crown to the bed, then back below the foot. In this order the opening is left out of
  // the face.
  Outline face = Hillside();
  for (const Vector2& point : Vault(0, Stones)) face.push_back(point);
  face.emplace_back(HillFoot, BedHeight);
  Shape mouth = Extrude(face, 5).Paint(city.Lawn).Band(X, -70, 1, StoneOf(city));
  // The face is 5 deep and its front lies at -2.5, so the ring of stones at -2.8 stands just
  // before it. The ring's crown of 70.5 stays below the 72 allowed over the lanes; the higher pier
  // starts only at x = -42.5.
  mouth.Add(Rim(Vault(-6.5f, Stones), Vault(0, Stones), Cream, city.Livery, .2f).Move(0, 0, -2.8f))
      .Add(Block({13, 76, 12}, 1).Paint(Lite(StoneOf(city), .3f)).Band(Y, 68, 77, Cream).Move(-49, 0, 0))
      .Add(Ball(3.6f, 8).Paint(LampLight, 1).Move(-49, 79, 0));
  return {mouth.Mirror()};
}

}  // namespace Tevo::Art
