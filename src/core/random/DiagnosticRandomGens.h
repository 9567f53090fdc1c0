#pragma once

#include <memory>

#include "core/random/MTRandomGen.h"
#include "platform/console/Console.h"

namespace Tevo::Common {

/// Writes every draw to the console, to find where two runs begin to differ.
class LoggingRandomGen : public IMTRandomGen {
 public:
  explicit LoggingRandomGen(std::shared_ptr<IMTRandomGen> gen) : _gen(std::move(gen)) {}

  std::uint32_t NextUint() override {
    const std::uint32_t value = _gen->NextUint();
    Console::WriteWarning("NextUint: {0}", value);
    return value;
  }
  std::uint32_t Seed() const override { return _gen->Seed(); }
  int SeedIncrement() const override { return _gen->SeedIncrement(); }

 private:
  std::shared_ptr<IMTRandomGen> _gen;
};

/// Stands where nothing should be drawn: each draw is reported as an error.
class UnsyncedMTRandomGen : public IMTRandomGen {
 public:
  std::uint32_t NextUint() override {
    Console::WriteError("Retrieving Random value from unsynced random generator. Client game state diverged");
    return _gen.NextUint();
  }
  std::uint32_t Seed() const override { return _gen.Seed(); }
  int SeedIncrement() const override { return _gen.SeedIncrement(); }

 private:
  MTRandomGen _gen{666, 0};
};

}  // namespace Tevo::Common
