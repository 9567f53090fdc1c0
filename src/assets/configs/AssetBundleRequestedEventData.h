/*
 * Describes how a request for bundled content ended and defines the event channel that carries
 * this to listeners. The sender fills in the data once the request has resolved, and the channel
 * hands it over as one value.
 */
#pragma once

#include <cstdint>
#include <optional>

#include "core/channels/EventChannel.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {

enum class AssetBundleRequestedPlacement { None, Bootstrap, SwitchCity, CityIcon, Character, Hoverboard, SeassonToken };

/// A request for bundled content that has resolved, for analytics.
struct AssetBundleRequestedEventData {
  static constexpr const char* CityBundlePrefix = "City.";

  // Callers pass the bare id, since the prefix is added here: "dexlin" is stored as "City.dexlin".
  // An empty download time means that none was measured.
  AssetBundleRequestedEventData(AssetBundleRequestedPlacement placement, const std::string& bundleId, int status,
                                std::optional<std::int64_t> downloadTime)
      : Placement(placement), BundleId(CityBundlePrefix + bundleId), Status(status), DownloadTime(downloadTime) {}

  std::string ToString() const {
    return Format("[AssetBundleRequestedSummary: Placement={0},  BundleId={1}, Status={2}, DownloadTime={3} ms]",
                  Placement, BundleId, Status, DownloadTime);
  }

  AssetBundleRequestedPlacement Placement;
  std::string BundleId;
  /// 1 loaded, 0 failed.
  int Status;
  /// In milliseconds.
  std::optional<std::int64_t> DownloadTime;
};

class EventChannelAssetBundleRequested : public Common::EventChannelOf<AssetBundleRequestedEventData> {};

}  // namespace Tevo::Vaskor
