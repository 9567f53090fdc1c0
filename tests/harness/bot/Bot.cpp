/*
 * Steers the runner by searching ahead. Play counts fixed steps in beats of six: at step 3 it has
 * Decide choose a gesture for the end of the queue, and at step 5 it presses the one at the front.
 * Decide plays the queued gestures out on an imagined runner, then branches, advances and prunes
 * ways beat by beat, and returns the first gesture of the best. Play has to be called once a step,
 * since beats and rolling time are counted by its calls.
 */
#include "harness/bot/Bot.h"

#include <algorithm>

#include "platform/input/Input.h"
#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "runner/character/CharacterMotor.h"
#include "runner/states/AirStates.h"
#include "runner/states/GroundStates.h"

namespace Tevo::Vaskor {
namespace {

using enum GestureInputType;

// Within a beat: it looks when the last gesture has surely taken effect, and presses just before the next is due.
constexpr int LookingStep = 3;
constexpr int PressingStep = 5;

constexpr int BeatsAhead = 16;
constexpr std::size_t MostWays = 40;

void Press(GestureInputType gesture) {
  switch (gesture) {
    case Up: return Input::Inject::KeyPress(Key::Up);
    case Down: return Input::Inject::KeyPress(Key::Down);
    case Left: return Input::Inject::KeyPress(Key::Left);
    case Right: return Input::Inject::KeyPress(Key::Right);
    default: return;
  }
}

}  // namespace

void Bot::Play(const CharacterMotor& motor) {
  using namespace RunnerCore::Character;
  const bool isRolling = motor.IsIn<RollingState>() || motor.IsIn<DivingState>();
  _rolledSeconds = isRolling ? _rolledSeconds + Time::FixedStep() : 0;

  _step = (_step + 1) % StepsPerBeat;
  if (_step == LookingStep) _gestures.back() = Decide(motor);
  if (_step != PressingStep) return;
  if (!motor.CanAccelerateForward()) Input::Inject::KeyPress(Key::Space);  // A pad holds him until a tap.
  Press(_gestures.front());
  std::shift_left(_gestures.begin(), _gestures.end(), 1);
}

GestureInputType Bot::Decide(const CharacterMotor& motor) {
  const std::vector<Sighting>& sightings = _outlook.LookFrom(motor.WorldPlacerPosition());
  _ways.assign(1, {ImaginedRunner(motor, _rolledSeconds)});
  // The search has to begin where the new gesture takes effect: 3 steps are left of this beat and
  // two committed beats add 12, so 15 steps or 0.3 s from now.
  Advance(StepsPerBeat - LookingStep, sightings);
  for (int beat = 0; beat < CommittedBeats; ++beat) {
    _ways.front().Runner.Try(_gestures[beat]);
    _ways.front().IsHandBusy = _gestures[beat] != None;
    Advance(StepsPerBeat, sightings);
  }

  for (int beat = 0; beat < BeatsAhead; ++beat) {
    Branch(beat == 0);
    Advance(StepsPerBeat, sightings);
    KeepBestWays();
  }
  // Waiting succeeds for every way, so at least one is left, and the sort has put the best in
  // front.
  return _ways.front().First;
}

void Bot::Branch(bool isFirstBeat) {
  _nextWays.clear();
  for (const Way& way : _ways) {
    for (const GestureInputType gesture : {None, Left, Right, Up, Down}) {
      // None comes first in the list, so a way that made a gesture in the last beat still gets its
      // one branch, waiting.
      if (way.IsHandBusy && gesture != None) break;
      Way next{way.Runner, isFirstBeat ? gesture : way.First, gesture != None};
      if (next.Runner.Try(gesture)) _nextWays.push_back(next);
    }
  }
  std::swap(_ways, _nextWays);
}

void Bot::Advance(int steps, std::span<const Sighting> sightings) {
  // The margin ahead has to cover what a way runs in these steps, and the reach of MeetObstacle
  // beyond that.
  constexpr float Behind = 20, Ahead = 45;
  float nearest = Infinity, furthest = -Infinity;
  for (const Way& way : _ways) {
    nearest = std::min(nearest, way.Runner.Feet().z);
    furthest = std::max(furthest, way.Runner.Feet().z);
  }
  _nearby.clear();
  for (const Sighting& thing : sightings)
    if (thing.Max.z > nearest - Behind && thing.Min.z < furthest + Ahead) _nearby.push_back(thing);

  const float seconds = Time::FixedStep();
  for (Way& way : _ways)
    for (int step = 0; step < steps; ++step) way.Runner.Advance(seconds, _nearby);
}

// Of ways that have come to the same, only the best is worth following.
void Bot::KeepBestWays() {
  std::stable_sort(_ways.begin(), _ways.end(),
                   [](const Way& a, const Way& b) { return a.Runner.Score() > b.Runner.Score(); });
  _nextWays.clear();
  for (const Way& way : _ways) {
    // A kept way with its hand busy does not stand for one whose hand is free, which can make a
    // gesture a beat sooner.
    const auto isLikeIt = [&](const Way& kept) {
      return kept.IsHandBusy <= way.IsHandBusy && kept.Runner.IsLike(way.Runner);
    };
    if (std::none_of(_nextWays.begin(), _nextWays.end(), isLikeIt)) _nextWays.push_back(way);
    if (_nextWays.size() == MostWays) break;
  }
  std::swap(_ways, _nextWays);
}

}  // namespace Tevo::Vaskor
