#pragma once

#include "meta/fwd.h"
#include "platform/content/packing/BuiltContent.h"

namespace Tevo::Vaskor {

/// A sentence for each place that was forgotten when something was added: a power that the score, the missions, the
/// HUD, the upgrades or the sounds do not know, an analytics event that nothing sends, and a view with the tab bar that
/// belongs to none of its stations.
std::vector<std::string> FindMissingLinks(const Meta::Data::VaskorGameData& catalogue,
                                          const Platform::BuiltContent& content);

}  // namespace Tevo::Vaskor
