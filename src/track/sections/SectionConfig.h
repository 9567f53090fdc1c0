#pragma once

#include <memory>

#include "platform/objects/Asset.h"
#include "track/sections/ConstraintPair.h"

namespace Tevo::RunnerCore::BuildingBlocks {

using ChunkTemplates = std::vector<Handle<Chunk>>;

/// Names the chunks of one use of a section. The first is taken without asking whether there is one.
class ISectionIterator {
 public:
  virtual ~ISectionIterator() = default;

  virtual Chunk* GetNextChunkTemplate(Common::TevoRandom& random) = 0;
  virtual bool HasNextChunk() const = 0;
  virtual void PrepareSection(Common::TevoRandom& random) = 0;
};

struct SectionInstance {
  bool IsValid() const { return Iterator != nullptr; }

  std::unique_ptr<ISectionIterator> Iterator;
  Handle<SectionConfig> Config;
};

/// A short run of chunks, and the rule by which they follow one another.
class SectionConfig : public Asset, public Vaskor::IConstraintProvider {
 public:
  static void Describe(TypeBuilder<SectionConfig>& type);

  /// A landing may be inserted behind any of its chunks, not only behind the first.
  bool IsInterruptible = false;

  SectionInstance MakeInstance(Common::TevoRandom& random);

  virtual std::unique_ptr<ISectionIterator> GetIterator() = 0;
  /// Every chunk that the section can place.
  virtual ChunkTemplates GetChunkTemplates() const = 0;
  virtual float GetEstimatedLength() const = 0;
  /// Drawn once for each instance, so that all its chunks stand in the same scenery.
  std::optional<Vaskor::ConstraintPair> GetConstraints(Common::TevoRandom& random) override;
  /// The length of its longest single chunk, which is where the scheduler takes the section to end.
  virtual float MaxSize() const;

 private:
  std::vector<Vaskor::ConstraintPair> _constraints;
  std::optional<Vaskor::ConstraintPair> _chosenBoundary;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
