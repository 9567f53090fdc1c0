#include "services/signin/LocalGraph.h"

#include <algorithm>

#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "platform/rendering/Texture.h"
#include "platform/text/Format.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::StandIns {
namespace {

using namespace Components::Json;

constexpr int UsualPictureSide = 50;
constexpr int LongestPictureSide = 1024;

std::optional<int> NumberIn(std::string_view query, const std::string& name) {
  for (const std::string& parameter : SplitAtAny(query, "?&"))
    if (parameter.starts_with(name + '=')) return TryParseNumber<int>(parameter.substr(name.size() + 1));
  return std::nullopt;
}

JsonDict JsonOf(const LocalAccount& account) { return {{"first_name", account.Name}, {"id", account.Id}}; }

GraphResult PictureOf(const LocalAccount& account, std::string_view query) {
  const auto side = [&](const std::string& name) {
    return std::clamp(NumberIn(query, name).value_or(UsualPictureSide), 1, LongestPictureSide);
  };
  return {.Picture = LocalAccounts::PaintPicture(account, side("width"), side("height"))};
}

GraphResult PageOfFriends(const AccountsFile& accounts, std::string_view query) {
  const std::size_t first = std::max(NumberIn(query, "after").value_or(0), 0);
  const std::size_t end = std::min(first + std::max(accounts.FriendsPerPage, 1), accounts.Friends.size());
  JsonList friends;
  for (std::size_t i = first; i < end; ++i) friends.push_back(JsonOf(accounts.Friends[i]));
  JsonDict paging;
  if (end < accounts.Friends.size()) paging["next"] = Format("/me/friends?fields=first_name&after={0}", end);
  return {.RawText = JsonDict{{"data", friends}, {"paging", paging}}.Serialize()};
}

}  // namespace

GraphResult AnswerGraphQuery(const AccountsFile& accounts, std::string_view query) {
  if (accounts.CancelsGraphRequests) return {.IsCancelled = true};
  if (accounts.Facebook.Fails) return {LocalAccounts::FailureText};

  const std::vector<std::string> steps = Split(query.substr(0, query.find('?')), '/', EmptyPieces::Drop);
  const LocalAccount* account = steps.empty() ? nullptr : steps[0] == "me" ? &accounts.Player : accounts.Find(steps[0]);
  if (!account) return {"There is no such user"};
  if (steps.size() == 1) return {.RawText = JsonOf(*account).Serialize()};
  if (steps.size() == 2 && steps[1] == "picture") return PictureOf(*account, query);
  if (steps.size() == 2 && steps[1] == "friends" && account == &accounts.Player) return PageOfFriends(accounts, query);
  return {"There is no such path"};
}

}  // namespace Tevo::Vaskor::StandIns
