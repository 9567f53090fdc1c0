/*
 * Starts each use of a section with a fresh iterator and draws the scenery that its chunks share.
 */
#include "track/sections/SectionConfig.h"

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "track/chunks/Chunk.h"

namespace Tevo::Vaskor {

void ConstraintPair::Describe(TypeBuilder<ConstraintPair>& type) {
  type.Field("Left", &ConstraintPair::Left);
  type.Field("Right", &ConstraintPair::Right);
}

std::string ConstraintPair::ToString() const { return Format("ConstraintPair: L: {0} - R: {1}", Left, Right); }

}  // namespace Tevo::Vaskor

namespace Tevo::RunnerCore::BuildingBlocks {

void SectionConfig::Describe(TypeBuilder<SectionConfig>& type) {
  type.Base<Asset>();
  type.Field("IsInterruptible", &SectionConfig::IsInterruptible);
  type.Field("_constraints", &SectionConfig::_constraints);
}

SectionInstance SectionConfig::MakeInstance(Common::TevoRandom& random) {
  SectionInstance instance{GetIterator(), this};
  instance.Iterator->PrepareSection(random);
  // The choice is kept in the asset and not in the instance, so making another instance of the
  // same section causes a new draw for both.
  _chosenBoundary.reset();
  return instance;
}

std::optional<Vaskor::ConstraintPair> SectionConfig::GetConstraints(Common::TevoRandom& random) {
  // With no constraints listed, nothing is drawn from the generator and the result stays empty.
  if (!_chosenBoundary && !_constraints.empty()) _chosenBoundary = random.RandomElement(_constraints);
  return _chosenBoundary;
}

// Empty entries are passed over, and a section without chunks gives 0.
float SectionConfig::MaxSize() const {
  float longest = 0;
  for (const Chunk* chunk : GetChunkTemplates())
    if (chunk) longest = std::max(longest, chunk->Depth());
  return longest;
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
