/*
 * Starts the game in the given engine on a fixed seed, then drives it frame by frame until a
 * wanted phase shows or its time runs out.
 */
#include "harness/TrialGame.h"

#include "app/Game.h"
#include "harness/Folders.h"
#include "platform/content/PackagedFiles.h"
#include "platform/maths/Random.h"

namespace Harness {

using Tevo::Vaskor::TrialPhase;

TrialGame::TrialGame(Platform::Engine& engine, std::string_view scene, std::uint64_t seed) : _engine(engine) {
  Platform::PackagedFiles::SetFolder(BuildFolder() / "package");
  // Seeded before StartGame, so that draws made while the scene starts follow the seed too.
  Platform::Random::Seed(seed);
  Tevo::StartGame(scene);
  _run = Platform::FindFirstComponent<Tevo::Vaskor::TrialRun>();
  if (!StepInto(TrialPhase::Title)) throw std::runtime_error("The game has not reached its title.");
}

bool TrialGame::StepInto(TrialPhase phase, double seconds) {
  for (; seconds > 0 && _run->Phase() != phase; seconds -= StepSeconds) _engine.StepFrame(StepSeconds);
  return _run->Phase() == phase;
}

}  // namespace Harness
