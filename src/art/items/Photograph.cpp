/*
 * Renders a shape to a picture on the processor. Photograph turns the shape into triangles and
 * fits them into a grid finer than the picture, then TakeSamples notes which triangle is nearest
 * at each grid point. LitAt colours the points that were hit, and a pixel becomes the mean of its
 * block of points. Once scaled, corners are measured in grid steps: y rises, and a smaller z is
 * nearer to the viewer.
 */
#include "art/items/Photograph.h"

#include <algorithm>
#include <cmath>

#include "art/kit/Finish.h"

namespace Tevo::Art {
namespace {

/// Each pixel is the mean of this many samples along both sides.
constexpr int Oversampling = 2;
// The longer of width and height takes this share of the picture; the shadow falls into the margin
// that is left.
constexpr float FilledShare = .92f;
constexpr float ShadowDrop = .025f, ShadowOpacity = .2f;

/// The nearest triangle at one point of the picture, and the shares of its second and third corner there.
struct Sample {
  float Depth = INFINITY;
  int FirstIndex = -1;
  float Second = 0, Third = 0;
};

std::vector<Sample> TakeSamples(const Geometry& geometry, int side) {
  std::vector<Sample> samples(side * side);
  for (std::size_t first = 0; first < geometry.Indices.size(); first += 3) {
    const Vector3 a = geometry.Vertices[geometry.Indices[first]].Position;
    const Vector3 b = geometry.Vertices[geometry.Indices[first + 1]].Position - a;
    const Vector3 c = geometry.Vertices[geometry.Indices[first + 2]].Position - a;
    // Twice the signed area on the picture, negative for a triangle that faces the viewer.
    // Skipping 0 as well keeps the divisions below defined.
    const float area = b.x * c.y - b.y * c.x;
    if (area >= 0) continue;  // It faces away.
    const auto from = [](float place) { return std::max(0, int(std::ceil(place))); };
    const auto to = [&](float place) { return std::min(side - 1, int(place)); };
    const int left = from(a.x + std::min({0.f, b.x, c.x})), right = to(a.x + std::max({0.f, b.x, c.x}));
    const int bottom = from(a.y + std::min({0.f, b.y, c.y})), top = to(a.y + std::max({0.f, b.y, c.y}));
    for (int y = bottom; y <= top; ++y) {
      for (int x = left; x <= right; ++x) {
        const float second = ((x - a.x) * c.y - (y - a.y) * c.x) / area;
        const float third = (b.x * (y - a.y) - b.y * (x - a.x)) / area;
        // The slack lets both triangles at a shared edge claim the points on it, so that rounding
        // opens no cracks.
        if (second < -1e-4f || third < -1e-4f || second + third > 1.0001f) continue;
        const float depth = a.z + second * b.z + third * c.z;
        if (Sample& sample = samples[y * side + x]; depth < sample.Depth) sample = {depth, int(first), second, third};
      }
    }
  }
  return samples;
}

/// The light of the toys' shader, without rim and fog.
Rgb LitAt(const Geometry& geometry, const Sample& sample) {
  static const Vector3 light = glm::normalize(Vector3(-.55f, .8f, -.62f));
  static const Vector3 halfway = glm::normalize(light + Vector3(0, 0, -1));
  const Rgb key(1.03f, .98f, .92f), shade(.66f, .6f, .78f);

  const float shares[] = {1 - sample.Second - sample.Third, sample.Second, sample.Third};
  Vector3 normal;
  Vector4 paint;
  for (int i = 0; i < 3; ++i) {
    const Vertex& corner = geometry.Vertices[geometry.Indices[sample.FirstIndex + i]];
    normal += corner.Normal * shares[i];
    paint += Vector4(corner.Tint.r, corner.Tint.g, corner.Tint.b, corner.Tint.a) * (shares[i] / 255);
  }
  normal = glm::normalize(normal);
  const Rgb lighting = glm::mix(shade, key, glm::smoothstep(-.45f, .85f, glm::dot(normal, light))) +
                       Rgb(.05f, .07f, .1f) * (normal.y * .5f + .5f) + Rgb(.1f, .05f, .02f) * std::max(-normal.y, 0.f);
  // The powers are 10 for the broad gleam and, as a cube squared, 60 for the sharp one.
  const float broad = std::pow(std::max(glm::dot(normal, halfway), 0.f), 10.f), cubed = broad * broad * broad;
  // The paint's fourth part is a glow, not an opacity: at 1 the plain paint shows, at 0 the fully
  // lit one.
  return glm::min(glm::mix(Rgb(paint) * lighting + key * (.28f * cubed * cubed + .04f * broad), Rgb(paint), paint.w),
                  1.f);
}

}  // namespace

Pixels Photograph(const Shape& shape, int side) {
  const int fineSide = side * Oversampling, drop = int(fineSide * ShadowDrop);
  Geometry geometry = Finish(shape);
  const Bounds bounds = geometry.MeasureBounds();
  // Raised by half the drop, so that shape and shadow together sit in the middle.
  const Vector3 size = bounds.Max() - bounds.Min(), middle(fineSide / 2, (fineSide + drop) / 2, 0);
  const float scale = fineSide * FilledShare / std::max({size.x, size.y, 1e-3f});
  for (Vertex& vertex : geometry.Vertices)
    vertex.Position = (vertex.Position - bounds.Min() - size / 2.f) * scale + middle;
  const std::vector<Sample> samples = TakeSamples(geometry, fineSide);

  Pixels pixels(side, side);
  for (int y = 0; y < fineSide; y += Oversampling) {
    for (int x = 0; x < fineSide; x += Oversampling) {
      Vector4 sum;
      for (int i = 0; i < Oversampling * Oversampling; ++i) {
        // A point is in shadow if it is empty and the point `drop` rows higher is covered. Near
        // the top edge there is no such row, hence the check against the size.
        const std::size_t here = (y + i / Oversampling) * fineSide + x + i % Oversampling,
                          above = here + drop * fineSide;
        if (samples[here].FirstIndex >= 0)
          sum += Vector4(LitAt(geometry, samples[here]), 1);
        else if (above < samples.size() && samples[above].FirstIndex >= 0)
          sum += Vector4(Paints::Plum, 1) * ShadowOpacity;
      }
      // Dividing by the full count makes alpha the covered share and multiplies the colour by it:
      // one hit and three empty points give an alpha of .25.
      sum /= Oversampling * Oversampling;
      pixels.Set(x / Oversampling, y / Oversampling, Color(sum.x, sum.y, sum.z, sum.w));
    }
  }
  return pixels;
}

}  // namespace Tevo::Art
