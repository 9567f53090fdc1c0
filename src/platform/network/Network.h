#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Platform {

enum class Reachability : std::uint8_t { NotReachable, ViaCarrier, ViaLocalNetwork };

/// The device's connection. Any thread may ask.
namespace Network {

/// Whether the device has a way out, not whether anybody answers there. A stepped run, which must not depend on the
/// machine, is on a local network.
Reachability CurrentReachability();
/// Holds until the engine ends. With no value, the machine's own reachability counts again.
void SetReachability(std::optional<Reachability> reachability);
/// True when it was set to NotReachable. New requests and connections then fail to connect, as they really would.
bool IsCutOff();

/// This machine's IPv4 addresses, those that only it can reach last.
std::vector<std::string> OwnAddresses();

/// Whether any HTTP request is under way.
bool IsBusy();
/// Blocks until none is, or that much of the machine's time has passed.
void WaitWhileBusy(double mostSeconds);
/// The same, but gives each request that much time once, and not in every call. For stepped frames, which take no time.
void WaitForAnswers(double mostSecondsEach);

/// Until the engine ends, servers may also prove themselves with this certificate (PEM). They are checked all the same.
void TrustCertificate(std::string certificate);

}  // namespace Network

void RegisterNetworkTypes();

}  // namespace Platform
