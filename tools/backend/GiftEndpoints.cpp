/*
 * Serves the mail of the signed-in user and hands out rewards, from letters and from a promo code.
 * The letters are worked out anew by LettersTo on each call; the user's dictionary holds only what
 * was read and what was claimed, by letter id. Both kinds of reward go through HandOut, which
 * records the claim.
 */
#include <algorithm>

#include "backend/Endpoints.h"
#include "backend/Letters.h"
#include "platform/text/Clock.h"
#include "platform/text/Text.h"

namespace Backend {
namespace {

JsonDict& Claims(const Call& call) { return *call.User().GetOrCreateDict("claims"); }

/// Throws for a letter that the user does not have.
Letter LetterOf(const Call& call) {
  // A letter that has expired is no longer in this list, so reading or claiming it ends in the
  // same 404 as an unknown id.
  const std::vector<Letter> letters = LettersTo(call);
  const auto found = std::ranges::find(letters, call.Text("id"), &Letter::Id);
  if (found == letters.end()) throw Refusal{404, "There is no such mail."};
  return *found;
}

JsonDict GetMail(const Call& call) {
  JsonList mails;
  for (const Letter& letter : LettersTo(call)) {
    JsonDict mail{{"id", letter.Id},
                  {"sent", DateText(letter.Sent)},
                  {"sender", JsonDict{{"uid", letter.SenderId}, {"name", letter.SenderName}}},
                  {"receiver", JsonDict{{"uid", call.UserId}, {"name", ""}}},
                  {"header", letter.Header},
                  {"body", letter.Body}};
    if (const JsonValue read = call.User().GetDict("read")->ValueOr(letter.Id); !read.IsNull()) mail["read"] = read;
    if (!letter.Gifts.empty() && !Claims(call).ContainsKey("mail " + letter.Id)) mail["attachments"] = letter.Gifts;
    mails.push_back(mail);
  }
  return {{"mail", mails}};
}

JsonDict ReadMail(const Call& call) {
  // TryAdd leaves an existing entry alone, so a letter read twice keeps the time of the first
  // reading.
  call.User().GetOrCreateDict("read")->TryAdd(LetterOf(call).Id, DateText(Clock::UtcNow()));
  return {};
}

/// A gift goes to the first claim, which may ask again when it has missed the answer.
JsonDict HandOut(const Call& call, const std::string& gift, const JsonValue& rewards) {
  const std::string claimId = call.Body.ValueOr("claimId", "").ToText();
  const bool isFirst = Claims(call).TryAdd(gift, claimId);
  // After a first claim with claimId "a", a repeat with "a" gets the same rewards in its answer,
  // while "b" is refused. A claim without an id can never be repeated.
  if (!isFirst && (claimId.empty() || Claims(call).GetString(gift) != claimId))
    throw Refusal{409, "There is nothing left to claim."};
  return {{"attachments", rewards}};
}

JsonDict ClaimMail(const Call& call) {
  const Letter letter = LetterOf(call);
  if (letter.Gifts.empty()) throw Refusal{409, "There is nothing to claim."};
  // The prefixes "mail " and "code " keep letters and codes apart, since both share the one
  // dictionary of claims.
  return HandOut(call, "mail " + letter.Id, letter.Gifts);
}

JsonDict RedeemPromoCode(const Call& call) {
  const std::string code = ToUpper(Trim(call.Text("code")));
  if (code != "WELCOME") throw Refusal{404, "There is no such code."};
  const JsonList rewards{JsonDict{{"type", "Currency"}, {"id", "Coins"}, {"value", 2500}},
                         JsonDict{{"type", "Currency"}, {"id", "Keys"}, {"value", 3}}};
  return HandOut(call, "code " + code, rewards);
}

}  // namespace

void AddGiftEndpoints(Endpoints& endpoints) {
  endpoints["GET mail"] = {GetMail};
  endpoints["POST mail/read"] = {ReadMail};
  endpoints["POST mail/claim"] = {ClaimMail};
  endpoints["POST promocode/redeem"] = {RedeemPromoCode};
}

}  // namespace Backend
