/*
 * Gives grid vectors their field descriptions, their text and their distance.
 */
#include "core/values/Vector3i.h"

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

void Vector3i::Describe(TypeBuilder<Vector3i>& type) {
  type.Field("x", &Vector3i::x);
  type.Field("y", &Vector3i::y);
  type.Field("z", &Vector3i::z);
}

std::string Vector3i::ToString() const { return Format("[Vector3i] ({0},{1},{2})", x, y, z); }

int Vector3i::Manhatten(Vector3i a, Vector3i b) {
  // In 64 bits the difference of two distant ints cannot overflow. From (1,2,3) to (4,0,3) it is 3
  // + 2 + 0 = 5.
  const auto apart = [](std::int64_t first, std::int64_t second) { return std::abs(first - second); };
  return static_cast<int>(apart(a.x, b.x) + apart(a.y, b.y) + apart(a.z, b.z));
}

}  // namespace Tevo
