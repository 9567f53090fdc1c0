/*
 * Makes the world map's smaller pieces, one kind for each mesh. `Recipe` splits them three ways:
 * clouds are placed round the globe at their final size, the sky becomes a wall and its lights,
 * and all else goes through `SmallToy` and is shrunk to a tenth. Positions and sizes in the
 * plinth, flag, padlock and boat functions are therefore in the large units, and those for clouds
 * and sky are not.
 */
#include "art/globe/GlobeToyMesh.h"

#include <cmath>

#include "art/globe/EarthMesh.h"
#include "art/kit/Finish.h"
#include "art/kit/Lights.h"
#include "art/kit/Solids.h"
#include "platform/maths/Rotation.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

/// The small things are modelled ten times as large as they are shown.
constexpr float ToyScale = .1f;

Shape CityPlinth(Rgb paint) {
  // The foot goes down to -1, a tenth of a unit once shrunk, so it stays sunk in uneven ground.
  // The cream top starts at the very point where the painted part ends, with the same 20 sides, so
  // no crack opens.
  return Lathe({{1.75f, -1}, {1.75f, .1f}, {1.6f, .32f}, {1.32f, .36f}}, 20)
      .Paint(paint)
      .Add(Lathe({{1.32f, .36f}, {1.2f, .5f}, {0, .52f}}, 20).Paint(Paints::Cream));
}

/// The cloth flies towards +x.
Shape CityFlag(Rgb paint, const Outline& emblem, Rgb emblemPaint) {
  // The cloth is 1.8 wide, so it starts at x = .05, inside the pole. The emblem shares its middle
  // but is .24 thick against .14, and so stands out by .05 on both faces.
  const Vector3 middle(.95f, 3.5f, 0);
  return Capsule({0, 0, 0}, {0, 4.3f, 0}, .11f, 6)
      .Paint(Paints::Cream)
      .Add(Extrude(Fillet(Rectangle(1.8f, 1.4f), .3f, 2), .14f).Move(middle).Paint(paint, .45f))
      .Add(Extrude(emblem, .24f).Move(middle).Paint(emblemPaint, .6f));
}

Shape CityPadlock() {
  // Body and shackle are painted together, before the keyhole is added. The keyhole lies at -.22,
  // just clear of the front face at -.2.
  return Extrude(Fillet(Rectangle(1.15f, .9f), .26f, 2), .4f, .08f)
      .Add(Ring(.36f, .11f, 12, 5).Move(0, .55f, 0))
      .Paint(Paints::Ink, .4f)
      .Add(Plate(Disc(.16f, 8)).Move(0, 0, -.22f).Paint(Paints::Cream, 1));
}

Shape BoatHull(Rgb paint, float length) {
  // Seen from above: the stern at -length and the bow at 1.25 times the length, so a hull of .8 is
  // 1.8 long. The turn about x then lays it flat.
  const Outline deck{{-.42f, -length}, {.42f, -length}, {.48f, .2f}, {0, length * 1.25f}, {-.48f, .2f}};
  // The hull reaches from -.13 to .37, so dipping it up to .33 leaves a thin cream rim.
  return Extrude(Fillet(deck, .22f, 2), .5f, .08f).Rotate(X, 90).Move(0, .12f, 0).Paint(Paints::Cream).Dip(.33f, paint);
}

/// Two streaks of foam behind the stern.
Shape BoatWake(float length) {
  // One streak, which the mirror doubles.
  return Capsule({.36f, .02f, -length}, {.7f, 0, -length - 1.2f}, .13f, .04f, 5).Mirror().Paint(Hex(0xD5F7EE), .7f);
}

Shape SailingBoat(Rgb paint) {
  // The sails are set at a slant, or they would be mere lines from above.
  const auto sail = [](float height, float foot, float degrees) {
    // Each sail turns about its upright edge while that still stands at the origin, and only then
    // moves to its place.
    return Extrude(Fillet({{0, 0}, {foot, 0}, {0, height}}, .08f, 2), .1f).Rotate(Y, degrees).Move(0, .5f, .15f);
  };
  // The last turn, about z, comes after the sails are in place, so both lean over together about
  // the boat's own middle.
  return BoatHull(paint, .8f)
      .Add(sail(1.7f, 1.1f, 62).Paint(Paints::Cream, .4f).Rotate(Z, -22))
      .Add(sail(1.4f, .8f, -70).Paint(Paints::Sun, .4f).Rotate(Z, -22))
      .Add(BoatWake(.8f));
}

Shape Steamer(Rgb paint) {
  // The funnel is dark all over and then dipped up to y = 1, which leaves a dark rim on top.
  return BoatHull(paint, 1)
      .Add(Slab({.6f, .36f, 1.1f}, .1f).Move(0, .52f, -.15f).Paint(Paints::Sky))
      .Add(Capsule({0, .6f, -.2f}, {0, 1.1f, -.3f}, .2f, 8).Paint(Paints::Ink).Dip(1, Paints::Coral))
      .Add(BoatWake(1));
}

Geometry GlobeClouds() {
  // Finished once and then merged at each place.
  const Geometry cloud = Finish(Ball({.17f, .07f, .12f}, 10)
                                    .Add(Ball({.13f, .055f, .085f}, 10).Move(.16f, 0, -.025f))
                                    .Add(Ball({.11f, .05f, .07f}, 10).Move(-.16f, 0, -.035f))
                                    .Paint(Rgb(1), .55f),
                                80);
  // They drift along parallels on which few cities lie.
  const Vector2 places[] = {{-40, 9},    {25, -47},   {70, -12}, {128, 8},   {175, 27},
                            {-150, -14}, {-105, -46}, {-95, 6},  {120, -52}, {70, 72}};
  Geometry clouds;
  for (const Vector2& place : places) {
    const Vector3 up = OnGlobe(place);
    Matrix4 placement = glm::mat4_cast(LookRotation(Axis::Up - up * up.y, up));
    // The clouds float at 2.86 from the centre, well above the land at 2.5. Setting this column
    // moves the cloud without disturbing its turn.
    placement[3] = Vector4(up * (SeaRadius + .42f), 1);
    clouds.Merge(cloud, placement);
  }
  return clouds;
}

/// Golden hour above, dusk below.
Shape MapSky() {
  constexpr float HalfWidth = 90;
  // Heights must rise from stop to stop. Each pair of neighbours spans one band, so these eight
  // make seven, and the colours blend within each.
  const std::pair<float, Rgb> stops[] = {{-30, Hex(0x2B2C78)}, {-11, Hex(0x453F90)},  {-5.5f, Hex(0x6658A4)},
                                         {-2, Hex(0x9470A8)},  {1.2f, Hex(0xD49E9A)}, {4, Hex(0xF3BC94)},
                                         {9, Hex(0xFBD3A4)},   {30, Hex(0xFFE6BC)}};
  Shape sky;
  for (std::size_t stop = 1; stop < std::size(stops); ++stop) {
    const auto corner = [&](float x, std::size_t at) { return Corner{{x, stops[at].first, 0}, {stops[at].second, 1}}; };
    sky.AddQuad(corner(-HalfWidth, stop - 1), corner(-HalfWidth, stop), corner(HalfWidth, stop),
                corner(HalfWidth, stop - 1));
  }
  return sky;
}

Shape MapSkyLights() {
  Shape lights = Halo(6.2f, Hex(0xFFC08A), .5f);
  for (int star = 1; star <= 70; ++star) {
    // The fractions of a steady stride spread the stars evenly without any random numbers, so each
    // build gives the same sky. Star 1 has x = 26 x .754878 - 13, about 6.6. Counting starts at 1,
    // as star 0 would get 0 for everything.
    const auto scatter = [star](float stride) { return std::fmod(static_cast<float>(star) * stride, 1.f); };
    const float depth = scatter(.56984f);
    // Depth sets both height and glow: the lower a star, from -2.6 down to -12.6, the brighter.
    lights.Add(Extrude(Star(4, .11f, .03f), .01f)
                   .Scale(.4f + .7f * scatter(.618034f))
                   .Move(26 * scatter(.754878f) - 13, -2.6f - 10 * depth, 0)
                   .Paint(Paints::Cream, .3f + .5f * depth));
  }
  return lights;
}

Shape SmallToy(GlobeToy kind, Rgb paint) {
  switch (kind) {
    case GlobeToy::PlayFlag: return CityFlag(Paints::Sun, {{-.28f, -.42f}, {.45f, 0}, {-.28f, .42f}}, Paints::Ink);
    case GlobeToy::StarFlag: return CityFlag(Paints::Coral, Star(5, .55f, .26f), Paints::Cream);
    case GlobeToy::Padlock: return CityPadlock();
    case GlobeToy::SailingBoat: return SailingBoat(paint);
    case GlobeToy::Steamer: return Steamer(paint);
    // Any kind without a case of its own becomes a plinth. Clouds and sky never get here, as
    // `Recipe` takes them first.
    default: return CityPlinth(paint);
  }
}

}  // namespace

void GlobeToyMesh::Describe(TypeBuilder<GlobeToyMesh>& type) {
  // A new kind needs its name here as well as its shape in `SmallToy` or `Recipe`.
  RegisterEnum<GlobeToy>({{"Plinth", GlobeToy::Plinth},
                          {"PlayFlag", GlobeToy::PlayFlag},
                          {"StarFlag", GlobeToy::StarFlag},
                          {"Padlock", GlobeToy::Padlock},
                          {"SailingBoat", GlobeToy::SailingBoat},
                          {"Steamer", GlobeToy::Steamer},
                          {"Clouds", GlobeToy::Clouds},
                          {"Sky", GlobeToy::Sky}});
  type.Base<WorkerMesh>();
  type.Field("Kind", &GlobeToyMesh::Kind);
  type.Field("Paint", &GlobeToyMesh::Paint);
}

std::function<Geometry()> GlobeToyMesh::Recipe() const {
  // Kind and paint are copied, so the function does not depend on the mesh after it is returned.
  return [kind = Kind, paint = Paint] {
    if (kind == GlobeToy::Clouds) return GlobeClouds();
    if (kind != GlobeToy::Sky) return Finish(SmallToy(kind, paint).Scale(ToyScale));
    Geometry sky;
    // The wall has to go first, since the lights are known as the second sub-mesh.
    sky.AddSubMesh(Finish(MapSky()));
    sky.AddSubMesh(Finish(MapSkyLights()));
    return sky;
  };
}

}  // namespace Tevo::Art
