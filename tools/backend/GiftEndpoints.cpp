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

JsonDict ClaimMail(const Call& call) {
  JsonDict& mail = MailIn(call);
  const auto attachments = mail.GetList("attachments");
  if (!mail.Remove("attachments")) throw Refusal{409, "The mail has nothing to claim."};
  return {{"attachments", attachments}};
}

JsonDict RedeemPromoCode(const Call& call) {
  const std::string code = ToUpper(Trim(call.Text("code")));
  const JsonValue rewards = call.State.GetDict("promoCodes")->ValueOr(code);
  if (rewards.IsNull()) throw Refusal{404, "There is no such code."};
  if (!call.User().GetOrCreateDict("redeemed")->TryAdd(code, true)) throw Refusal{409, "The code has been redeemed."};
  return {{"attachments", rewards}};
}

}  // namespace

void AddGiftEndpoints(Endpoints& endpoints) {
  endpoints["GET mail"] = {GetMail};
  endpoints["POST mail/read"] = {ReadMail};
  endpoints["POST mail/claim"] = {ClaimMail};
  endpoints["POST promocode/redeem"] = {RedeemPromoCode};
}

}  // namespace Backend
