#include "backend/Endpoints.h"
#include "platform/text/Clock.h"
#include "platform/text/Text.h"

namespace Backend {
namespace {

JsonDict& MailIn(const Call& call) {
  JsonDict* mail = call.User().GetDict("mail")->ValueOr(call.Text("id")).AsDict();
  if (!mail) throw Refusal{404, "There is no such mail."};
  return *mail;
}

JsonDict GetMail(const Call& call) {
  JsonList mails;
  const auto byId = call.User().GetDict("mail");
  for (const auto& entry : *byId) mails.push_back(entry.second);
  return {{"mail", mails}};
}

JsonDict ReadMail(const Call& call) {
  MailIn(call).TryAdd("read", DateText(Clock::UtcNow()));
  return {};
}

/// A gift goes to the first claim, which may ask again when it has missed the answer.
JsonDict HandOut(const Call& call, const std::string& gift, const JsonValue& rewards) {
  const std::string claimId = call.Body.ValueOr("claimId", "").ToText();
  JsonDict& claims = *call.User().GetOrCreateDict("claims");
  const bool isFirst = !rewards.IsNull() && claims.TryAdd(gift, JsonDict{{"id", claimId}, {"attachments", rewards}});
  const auto claim = claims.GetDict(gift);
  if (!isFirst && (claimId.empty() || claim->GetString("id") != claimId))
    throw Refusal{409, "There is nothing left to claim."};
  return {{"attachments", claim->ValueOr("attachments")}};
}

JsonDict ClaimMail(const Call& call) {
  JsonDict& mail = MailIn(call);
  const JsonValue attachments = mail.ValueOr("attachments");
  mail.Remove("attachments");
  return HandOut(call, "mail " + call.Text("id"), attachments);
}

JsonDict RedeemPromoCode(const Call& call) {
  const std::string code = ToUpper(Trim(call.Text("code")));
  const JsonValue rewards = call.State.GetDict("promoCodes")->ValueOr(code);
  if (rewards.IsNull()) throw Refusal{404, "There is no such code."};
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
