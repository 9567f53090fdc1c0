/*
 * Turns written descriptions of shapes into outlines and brushes, and paints them. Each shape
 * gives its outline in canvas units, already scaled, turned and shifted, and a brush to match. The
 * drawing then turns every outline with the whole and lays it down in list order, so a later shape
 * covers or erases earlier ones. Reading a shape builds its outline once as a trial, which reports
 * bad data early.
 */
#include "art/interface/Drawing.h"

#include "platform/base/Errors.h"
#include "platform/content/AuthoredForm.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

Contour FormOf(const DrawnShape& shape) {
  const auto& [circle, oval, box, star] = std::tie(shape.Circle, shape.Oval, shape.Box, shape.Star);
  // The first form that fits wins, so a path hides a circle beside it. A list of the wrong length
  // is passed over, and throws only if no later form fits.
  if (!shape.Path.empty()) return Contour::Parse(shape.Path);
  if (circle.size() == 3) return Contour::Oval({circle[0], circle[1]}, Vector2(circle[2]));
  if (oval.size() == 4) return Contour::Oval({oval[0], oval[1]}, {oval[2], oval[3]});
  if (box.size() == 5) return Contour::Box({box[0], box[1], box[2], box[3]}, box[4]);
  if (star.size() == 5) return Contour::Star(static_cast<int>(star[0]), {star[1], star[2]}, star[3], star[4]);
  throw FormatError("A shape is a path, a circle of 3 numbers, an oval of 4, or a box or a star of 5.");
}

/// Finds a senseless shape when the content is checked, instead of when it is first shown.
bool ReadAndCheck(ValueReader& reader, DrawnShape& shape, const Document& written) {
  if (!written.IsRecord()) return false;
  reader.ReadFields(TypeOf<DrawnShape>(), &shape, written);
  try {
    shape.Outline();
  } catch (const FormatError& error) {
    reader.Report(written, "{0}", error.what());
  }
  return true;
}

}  // namespace

void DrawnShape::Describe(TypeBuilder<DrawnShape>& type) {
  type.Attributes(AuthoredForm::Of<DrawnShape>(ReadAndCheck));
  type.Field("Path", &DrawnShape::Path);
  type.Field("Circle", &DrawnShape::Circle);
  type.Field("Oval", &DrawnShape::Oval);
  type.Field("Box", &DrawnShape::Box);
  type.Field("Star", &DrawnShape::Star);
  type.Field("Fill", &DrawnShape::Fill);
  type.Field("Line", &DrawnShape::Line);
  type.Field("Erases", &DrawnShape::Erases);
  type.Field("FadesTo", &DrawnShape::FadesTo);
  type.Field("Width", &DrawnShape::Width);
  type.Field("Blur", &DrawnShape::Blur);
  type.Field("Edge", &DrawnShape::Edge);
  type.Field("Scale", &DrawnShape::Scale);
  type.Field("Turn", &DrawnShape::Turn);
  type.Field("Shift", &DrawnShape::Shift);
}

// The pivot applies after scaling: at Scale 2 the point (10, 0) is turned about itself by the
// pivot (20, 0).
Contour DrawnShape::Outline() const { return FormOf(*this).Placed(Scale, Turn.x, {Turn.y, Turn.z}, Shift); }

Brush DrawnShape::Brush() const {
  // A line wins over a fill, and with neither the shape is filled white. The width follows Scale,
  // as the outline does, but Blur and Edge stay in canvas units.
  return {Line.value_or(Fill.value_or(Colors::White)), FadesTo, !Line, Width * Scale, Blur, Edge, Erases};
}

void Drawing::Describe(TypeBuilder<Drawing>& type) {
  type.Base<PaintedSprite>();
  type.Field("Box", &Drawing::Box);
  type.Field("Outside", &Drawing::Outside);
  type.Field("Fixed", &Drawing::Fixed);
  type.Field("Density", &Drawing::Density);
  type.Field("Turn", &Drawing::Turn);
  type.Field("Shapes", &Drawing::Shapes);
}

void Drawing::Paint(Painting& painting) const {
  // Only the outline turns; fades and edges still run down the canvas.
  for (const DrawnShape& shape : Shapes) painting.Paint(shape.Outline().Placed(1, Turn, Box / 2.f, {}), shape.Brush());
}

}  // namespace Tevo::Art
