/*
 * Sends queries to Facebook's graph through the sign-in service and registers the fields of the
 * answers. QueryUser checks the id and builds a path, and Query checks the address before anything
 * goes out. A refused query ends in a result with an error, a cancelled one in an exception, so
 * callers have to deal with both.
 */
#include "account/providers/FacebookGraph.h"

#include <algorithm>

#include "account/Completion.h"
#include "platform/rendering/Texture.h"
#include "platform/services/Services.h"
#include "platform/tasks/Task.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

// The closing slash belongs to the check: without it, a longer host name that merely begins like
// this one would match.
constexpr std::string_view GraphRoot = "https://graph.facebook.com/";

bool StaysOnGraph(std::string_view query) {
  // A path that begins with "//" names a host of its own, and some address parsers read a
  // backslash as a slash.
  return query.starts_with(GraphRoot) || (query.starts_with('/') && !query.starts_with("//") && !Contains(query, "\\"));
}

// Keeps the id within one path segment: "12/picture" and "12?fields=id" are refused, "12_34" and
// "me" pass.
bool IsPlainUserId(std::string_view id) {
  const auto isPlain = [](char letter) {
    return IsAsciiLetter(letter) || IsAsciiDigit(letter) || letter == '-' || letter == '_';
  };
  return !id.empty() && std::ranges::all_of(id, isPlain);
}

}  // namespace

void FBNameGraphResult::Describe(TypeBuilder<FBNameGraphResult>& type) {
  type.Field("first_name", &FBNameGraphResult::first_name);
  type.Field("id", &FBNameGraphResult::id);
}

void FBGraphPagination::Describe(TypeBuilder<FBGraphPagination>& type) { type.Field("next", &FBGraphPagination::next); }

void FBFriendsGraphResult::Describe(TypeBuilder<FBFriendsGraphResult>& type) {
  type.Field("data", &FBFriendsGraphResult::data);
  type.Field("paging", &FBFriendsGraphResult::paging);
}

Task<GraphResult> FacebookGraph::Query(std::string query) {
  if (!StaysOnGraph(query)) co_return GraphResult{"The address leads away from the graph."};
  const Completion<GraphResult> answer;
  Services::Get<IFacebookSignIn>().GetFromGraph(query, answer.Callback());
  const GraphResult result = co_await answer;
  if (result.IsCancelled) throw CancelledError("The graph request was cancelled.");
  co_return result;
}

Task<GraphResult> FacebookGraph::QueryUser(std::string userId, std::string rest) {
  if (!IsPlainUserId(userId)) co_return GraphResult{"That is no user id."};
  const std::string query = '/' + userId + rest;
  co_return co_await Query(query);
}

}  // namespace Tevo::Vaskor
