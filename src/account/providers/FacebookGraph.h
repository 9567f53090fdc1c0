#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "account/fwd.h"
#include "platform/services/SignIn.h"

namespace Tevo::Vaskor {

struct FBNameGraphResult {
  static void Describe(TypeBuilder<FBNameGraphResult>& type);

  std::string first_name;
  std::string id;
};

using FBFriendGraphEntry = FBNameGraphResult;

struct FBGraphPagination {
  static void Describe(TypeBuilder<FBGraphPagination>& type);

  /// Empty on the last page.
  std::string next;
};

struct FBFriendsGraphResult {
  static void Describe(TypeBuilder<FBFriendsGraphResult>& type);

  std::vector<FBFriendGraphEntry> data;
  FBGraphPagination paging;
};

/// Every query carries the player's token, and ids and addresses come from outside. So a query that could lead anywhere
/// else than it seems to is not sent, and answers with an error. Both throw CancelledError when the service cancels.
namespace FacebookGraph {

/// A path, or an address on the graph's own host.
Task<GraphResult> Query(std::string query);
/// "/<userId><rest>"
Task<GraphResult> QueryUser(std::string userId, std::string rest);

}  // namespace FacebookGraph

}  // namespace Tevo::Vaskor
