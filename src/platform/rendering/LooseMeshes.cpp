/*
 * Keeps meshes for a single frame: a list stamped with an older frame number reads as empty, and
 * the next Add clears it.
 */
#include "platform/rendering/LooseMeshes.h"

#include "platform/loop/Time.h"

namespace Platform {

void LooseMeshes::Add(const LooseMesh& mesh) {
  if (_frame != Time::FrameNumber()) _meshes.clear();
  _frame = Time::FrameNumber();
  _meshes.push_back(mesh);
}

std::span<const LooseMesh> LooseMeshes::OfThisFrame() const {
  return _frame == Time::FrameNumber() ? std::span(_meshes) : std::span<const LooseMesh>();
}

}  // namespace Platform
