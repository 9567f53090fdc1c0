#pragma once

#include "track/sections/SectionConfig.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// All its chunks, in order.
class SectionSequentialConfig : public SectionConfig {
 public:
  static void Describe(TypeBuilder<SectionSequentialConfig>& type);

  ChunkTemplates Chunks;

  std::unique_ptr<ISectionIterator> GetIterator() override;
  ChunkTemplates GetChunkTemplates() const override { return Chunks; }
  float GetEstimatedLength() const override;
};

/// One of its chunks, at random.
class SectionRandomOneConfig : public SectionConfig {
 public:
  static void Describe(TypeBuilder<SectionRandomOneConfig>& type);

  ChunkTemplates Chunks;

  std::unique_ptr<ISectionIterator> GetIterator() override;
  ChunkTemplates GetChunkTemplates() const override { return Chunks; }
  float GetEstimatedLength() const override;
  /// Which chunk the next instance places. There must be one.
  virtual int GetNextIndex(Common::TevoRandom& random);
};

/// One of its chunks, taking turns from a random start. The turn lasts as long as the asset, across routes.
class SectionAlternatingOneConfig : public SectionRandomOneConfig {
 public:
  int GetNextIndex(Common::TevoRandom& random) override;

 private:
  int _nextIndex = -1;
};

/// A prelude, if it has one, then all its chunks shuffled.
class SectionDeckConfig : public SectionConfig {
 public:
  static void Describe(TypeBuilder<SectionDeckConfig>& type);

  Handle<Chunk> PreludeChunk;
  ChunkTemplates DeckChunks;

  std::unique_ptr<ISectionIterator> GetIterator() override;
  ChunkTemplates GetChunkTemplates() const override;
  float GetEstimatedLength() const override;
};

/// Other sections in order. Its own constraints hold for all of them.
class SectionCompositeConfig : public SectionConfig {
 public:
  static void Describe(TypeBuilder<SectionCompositeConfig>& type);

  std::vector<Handle<SectionConfig>> Sections;

  std::unique_ptr<ISectionIterator> GetIterator() override;
  ChunkTemplates GetChunkTemplates() const override;
  float GetEstimatedLength() const override;
  float MaxSize() const override;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
