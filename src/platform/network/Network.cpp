/*
 * Answers questions about the machine's connection and about HTTP requests under way. A
 * reachability that was set comes first, then the fixed answer of a stepped run, then what the
 * network adapters show. The waits poll the Transfers module, and when there is none, nothing
 * counts as busy.
 */
#include "platform/network/Network.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <algorithm>
#include <chrono>
#include <thread>

#include "platform/base/ScopeExit.h"
#include "platform/network/Transfers.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

// An empty value means that none was set. It is atomic because threads may read it while another
// sets it.
struct GivenReachability : Module {
  std::atomic<std::optional<Reachability>> Value{std::nullopt};
};

/// One address of an adapter that is switched on.
struct Link {
  std::string Adapter;
  std::string Ipv4Address;  // Empty for an IPv6 one.
  bool IsLoopback;
};

std::string Ipv4TextOf(const sockaddr& address) {
  char text[INET_ADDRSTRLEN] = "";
  if (address.sa_family == AF_INET)
    inet_ntop(AF_INET, &reinterpret_cast<const sockaddr_in&>(address).sin_addr, text, sizeof text);
  return text;
}

/// Every IPv6 adapter gives itself a link-local address, connected or not.
bool IsUsable(const sockaddr& address) {
  // getifaddrs also lists entries of other families, which hold no IP address; they are refused
  // here.
  if (address.sa_family != AF_INET6) return address.sa_family == AF_INET;
  return !IN6_IS_ADDR_LINKLOCAL(&reinterpret_cast<const sockaddr_in6&>(address).sin6_addr);
}

std::vector<Link> LinksLoopbackLast() {
  ifaddrs* first = nullptr;
  // On failure the list is empty, so the machine counts as not reachable and has no addresses.
  if (getifaddrs(&first) != 0) return {};
  const ScopeExit release([&] { freeifaddrs(first); });

  std::vector<Link> links;
  // An entry may have no address at all, so that is tested before anything reads it. The strings
  // are copied into the Link, since the list is freed on return.
  for (const ifaddrs* entry = first; entry; entry = entry->ifa_next)
    if (entry->ifa_addr && (entry->ifa_flags & IFF_RUNNING) && IsUsable(*entry->ifa_addr))
      links.push_back({entry->ifa_name, Ipv4TextOf(*entry->ifa_addr), (entry->ifa_flags & IFF_LOOPBACK) != 0});
  // Stable, so within each group the system's own order stays.
  std::stable_partition(links.begin(), links.end(), [](const Link& link) { return !link.IsLoopback; });
  return links;
}

Reachability ReachabilityOfMachine() {
  Reachability best = Reachability::NotReachable;
  for (const Link& link : LinksLoopbackLast()) {
    // Mobile modems have names such as "wwan0". The max relies on the enumerators standing from
    // worst to best: "wwan0" alone gives ViaCarrier, and "eth0" beside it gives ViaLocalNetwork.
    const bool isModem = link.Adapter.starts_with("ww");
    if (!link.IsLoopback) best = std::max(best, isModem ? Reachability::ViaCarrier : Reachability::ViaLocalNetwork);
  }
  return best;
}

}  // namespace

Reachability Network::CurrentReachability() {
  if (const std::optional<Reachability> given = ModuleOf<GivenReachability>().Value) return *given;
  return Time::IsStepped() ? Reachability::ViaLocalNetwork : ReachabilityOfMachine();
}

void Network::SetReachability(std::optional<Reachability> reachability) {
  ModuleOf<GivenReachability>().Value = reachability;
}

// Looks at the set value alone: a machine that has merely lost its connection is not cut off in
// this sense.
bool Network::IsCutOff() { return ModuleOf<GivenReachability>().Value.load() == Reachability::NotReachable; }

std::vector<std::string> Network::OwnAddresses() {
  std::vector<std::string> addresses;
  for (const Link& link : LinksLoopbackLast())
    if (!link.Ipv4Address.empty()) addresses.push_back(link.Ipv4Address);
  return addresses;
}

bool Network::IsBusy() {
  const Transfers* transfers = ExistingModule<Transfers>();
  return transfers && transfers->IsBusy();
}

void Network::WaitWhileBusy(double mostSeconds) {
  // Counts sleeps instead of reading a clock: 0.5 allows 500 sleeps of at least a millisecond
  // each, so the real wait can be somewhat longer. Zero or less returns at once.
  for (int waited = 0; waited < mostSeconds * 1000 && IsBusy(); ++waited)
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
}

void Network::WaitForAnswers(double mostSecondsEach) {
  // With 5 seconds allowed and the latest request started 3 seconds ago, this waits 2 more; after
  // 6 seconds it does not wait at all.
  if (const Transfers* transfers = ExistingModule<Transfers>())
    WaitWhileBusy(mostSecondsEach - transfers->SecondsSinceLatestStart());
}

void Network::TrustCertificate(std::string certificate) { ModuleOf<Transfers>().Trust(std::move(certificate)); }

void RegisterNetworkTypes() {
  RegisterEnum<Reachability>({{"NotReachable", Reachability::NotReachable},
                              {"ViaCarrier", Reachability::ViaCarrier},
                              {"ViaLocalNetwork", Reachability::ViaLocalNetwork}});
}

}  // namespace Platform
