/*
 * Turns several kinds of section into streams of chunks: a fixed list, a single pick, a shuffled
 * deck, and sections strung together. Each config hands out an iterator that keeps the progress of
 * one use, so the lists in the asset stay unchanged. PrepareSection has to run before the first
 * chunk is taken, which MakeInstance sees to. The composite calls MakeInstance on each sub section
 * only when it gets there, so their random draws fall between those of the chunks.
 */
#include "track/sections/Sections.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "track/chunks/Chunk.h"

namespace Tevo::RunnerCore::BuildingBlocks {
namespace {

// Takes the exit's world position as the length, which holds for a template that starts at z 0: an
// exit at 1200 means a length of 1200. A missing chunk counts as 0.
float LengthOf(const Chunk* chunk) { return chunk ? chunk->ExitAnchorWorldPosition().z : 0; }

float LengthOfAll(const ChunkTemplates& chunks) {
  float length = 0;
  for (const Chunk* chunk : chunks) length += LengthOf(chunk);
  return length;
}

class SequentialIterator : public ISectionIterator {
 public:
  explicit SequentialIterator(SectionSequentialConfig* section) : _section(section) {}

  void PrepareSection(Common::TevoRandom&) override { _currentChunkIndex = 0; }
  bool HasNextChunk() const override { return _currentChunkIndex < _section->Chunks.size(); }
  // The index moves on even past an empty entry, so that entry costs one null and the chunks
  // behind it still come.
  Chunk* GetNextChunkTemplate(Common::TevoRandom&) override {
    return HasNextChunk() ? _section->Chunks[_currentChunkIndex++].Get() : nullptr;
  }

 private:
  Handle<SectionSequentialConfig> _section;
  std::size_t _currentChunkIndex = 0;
};

class RandomOneIterator : public ISectionIterator {
 public:
  explicit RandomOneIterator(SectionRandomOneConfig* section) : _section(section) {}

  void PrepareSection(Common::TevoRandom&) override { _hasReturnedChunk = false; }
  bool HasNextChunk() const override { return !_hasReturnedChunk; }
  Chunk* GetNextChunkTemplate(Common::TevoRandom& random) override {
    // Set before the pick, so an empty list gives one null and then the section is over.
    _hasReturnedChunk = true;
    // The test for an empty list must come first, because the alternating config divides by the
    // number of chunks.
    return _section->Chunks.empty() ? nullptr : _section->Chunks[_section->GetNextIndex(random)].Get();
  }

 private:
  Handle<SectionRandomOneConfig> _section;
  bool _hasReturnedChunk = false;
};

class DeckIterator : public ISectionIterator {
 public:
  explicit DeckIterator(SectionDeckConfig* section) : _section(section) {}

  void PrepareSection(Common::TevoRandom& random) override {
    // Shuffles a copy, which leaves the asset's deck in its order. The prelude stays out of it and
    // always leads: with three cards, four chunks come in all.
    _hand = _section->DeckChunks;
    random.Shuffle(_hand);
    _prelude = _section->PreludeChunk;
  }
  // Looks only at the hand. A prelude without any cards is served only where the first chunk is
  // taken without asking.
  bool HasNextChunk() const override { return !_hand.empty(); }
  Chunk* GetNextChunkTemplate(Common::TevoRandom&) override {
    if (_prelude) return std::exchange(_prelude, nullptr);
    if (_hand.empty()) return nullptr;
    Chunk* card = _hand.back();
    _hand.pop_back();
    return card;
  }

 private:
  Handle<SectionDeckConfig> _section;
  Handle<Chunk> _prelude;
  ChunkTemplates _hand;
};

class CompositeIterator : public ISectionIterator {
 public:
  explicit CompositeIterator(SectionCompositeConfig* section) : _section(section) {}

  void PrepareSection(Common::TevoRandom& random) override { Enter(0, random); }
  // Any later sub section counts as a next chunk without a look inside, so an empty one shows up
  // as null when its turn comes. Adding 1 to the index, rather than taking 1 from the size, keeps
  // an empty list from wrapping around.
  bool HasNextChunk() const override {
    return _index + 1 < _section->Sections.size() || (_current.IsValid() && _current.Iterator->HasNextChunk());
  }
  Chunk* GetNextChunkTemplate(Common::TevoRandom& random) override {
    // Moves on by one sub section at most. Past the last one _current becomes empty, and null is
    // returned from then on.
    if (_current.IsValid() && !_current.Iterator->HasNextChunk()) Enter(_index + 1, random);
    if (!_current.IsValid()) return nullptr;

    Chunk* chunk = _current.Iterator->GetNextChunkTemplate(random);
    // The null is only reported here. It still goes to the caller, where the route counts it as a
    // fruitless attempt.
    if (!chunk) {
      const std::string text = Format("Sub section {0} (index {1}) in composite section {2} returned null chunk",
                                      _current.Config->Name(), _index, _section->Name());
      Console::Write(MessageType::Error, text, _current.Config);
    }
    return chunk;
  }

 private:
  void Enter(std::size_t index, Common::TevoRandom& random) {
    _index = index;
    _current = index < _section->Sections.size() ? _section->Sections[index]->MakeInstance(random) : SectionInstance();
  }

  Handle<SectionCompositeConfig> _section;
  std::size_t _index = 0;
  SectionInstance _current;
};

}  // namespace

void SectionSequentialConfig::Describe(TypeBuilder<SectionSequentialConfig>& type) {
  type.Base<SectionConfig>();
  type.Field("Chunks", &SectionSequentialConfig::Chunks);
}

std::unique_ptr<ISectionIterator> SectionSequentialConfig::GetIterator() {
  return std::make_unique<SequentialIterator>(this);
}

float SectionSequentialConfig::GetEstimatedLength() const { return LengthOfAll(Chunks); }

void SectionRandomOneConfig::Describe(TypeBuilder<SectionRandomOneConfig>& type) {
  type.Base<SectionConfig>();
  type.Field("Chunks", &SectionRandomOneConfig::Chunks);
}

std::unique_ptr<ISectionIterator> SectionRandomOneConfig::GetIterator() {
  return std::make_unique<RandomOneIterator>(this);
}

// Only one of the chunks gets placed, so the longest is the most that the section can take up.
float SectionRandomOneConfig::GetEstimatedLength() const {
  float longest = 0;
  for (const Chunk* chunk : Chunks) longest = std::max(longest, LengthOf(chunk));
  return longest;
}

int SectionRandomOneConfig::GetNextIndex(Common::TevoRandom& random) { return random.RandomElementIndex(Chunks); }

// Draws at random the first time and then steps through the list in turn. With two chunks and a
// first draw of 1, it returns 1, 0, 1 and so on. The index lives in the config, so the turn passes
// from one instance to the next. The list must not be empty.
int SectionAlternatingOneConfig::GetNextIndex(Common::TevoRandom& random) {
  if (_nextIndex == -1) {
    if (Chunks.size() > 2) {
      Console::WriteWarning(
          "SectionAlternatingOneConfig {0} has more than two chunk entries. This might lead to unintended behavior",
          Name());
    }
    _nextIndex = random.RandomElementIndex(Chunks);
  }
  return std::exchange(_nextIndex, (_nextIndex + 1) % static_cast<int>(Chunks.size()));
}

void SectionDeckConfig::Describe(TypeBuilder<SectionDeckConfig>& type) {
  type.Base<SectionConfig>();
  type.Field("PreludeChunk", &SectionDeckConfig::PreludeChunk);
  type.Field("DeckChunks", &SectionDeckConfig::DeckChunks);
}

std::unique_ptr<ISectionIterator> SectionDeckConfig::GetIterator() { return std::make_unique<DeckIterator>(this); }

ChunkTemplates SectionDeckConfig::GetChunkTemplates() const {
  ChunkTemplates chunks = DeckChunks;
  // Inserted at the front, as it is also placed first.
  if (PreludeChunk) chunks.insert(chunks.begin(), PreludeChunk);
  return chunks;
}

float SectionDeckConfig::GetEstimatedLength() const { return LengthOfAll(GetChunkTemplates()); }

void SectionCompositeConfig::Describe(TypeBuilder<SectionCompositeConfig>& type) {
  type.Base<SectionConfig>();
  type.Field("Sections", &SectionCompositeConfig::Sections);
}

std::unique_ptr<ISectionIterator> SectionCompositeConfig::GetIterator() {
  return std::make_unique<CompositeIterator>(this);
}

// A chunk used by several sub sections is listed several times, which is harmless to Preload. Each
// entry in Sections must be set.
ChunkTemplates SectionCompositeConfig::GetChunkTemplates() const {
  ChunkTemplates chunks;
  for (const auto& section : Sections)
    for (const auto& chunk : section->GetChunkTemplates()) chunks.push_back(chunk);
  return chunks;
}

float SectionCompositeConfig::GetEstimatedLength() const {
  float longest = 0;
  for (const auto& section : Sections) longest = std::max(longest, section->GetEstimatedLength());
  return longest;
}

// Adds up the sub sections where the base takes a single chunk: longest chunks of 300 and 500 give
// 800.
float SectionCompositeConfig::MaxSize() const {
  float size = 0;
  for (const auto& section : Sections) size += section->MaxSize();
  return size;
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
