/*
 * Holds up the input phase of a stepped frame while the network is busy, unless a registered test
 * server says that it is holding an answer back.
 */
#include "harness/PromptAnswers.h"

#include <algorithm>

#include "platform/loop/Time.h"
#include "platform/network/Network.h"

namespace Harness {

using namespace Platform;

namespace {

constexpr double SecondsBetweenLooks = 0.001;
/// Only a request that the test has sent to nobody takes so long.
constexpr int MostLooks = 20'000;

// A list, because each HoldingServer keeps an iterator that must survive the coming and going of
// others.
std::list<std::function<bool()>> servers;

bool IsAnyHolding() {
  return std::ranges::any_of(servers, [](const auto& isHolding) { return isHolding(); });
}

}  // namespace

void PromptAnswers::RunPhase(FramePhase phase) {
  if (phase != FramePhase::Input || !Time::IsStepped()) return;
  bool isHeld = false;
  // Gives up after 20,000 looks of 0.001 seconds, about 20 seconds.
  for (int look = 0; Network::IsBusy() && !isHeld && look < MostLooks; ++look) {
    isHeld = IsAnyHolding();
    Network::WaitWhileBusy(SecondsBetweenLooks);
  }
}

HoldingServer::HoldingServer(std::function<bool()> isHolding)
    : _entry(servers.insert(servers.end(), std::move(isHolding))) {}

HoldingServer::~HoldingServer() { servers.erase(_entry); }

}  // namespace Harness
