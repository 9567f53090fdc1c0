/*
 * Maps mails, the requests about them and the answers to their serialized field names, and cleans
 * a received mailbox of null entries.
 */
#include "account/records/MailRecords.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MailActor::Describe(TypeBuilder<MailActor>& type) {
  type.Field("uid", &MailActor::UID);
  type.Field("name", &MailActor::Name);
}

void Mail::Describe(TypeBuilder<Mail>& type) {
  type.Field("id", &Mail::ID);
  type.Field("sent", &Mail::Sent);
  // A mail counts as unread while this holds the default DateTime.
  type.Field("read", &Mail::Read);
  type.Field("sender", &Mail::Sender);
  type.Field("receiver", &Mail::Receiver);
  type.Field("header", &Mail::Header);
  type.Field("body", &Mail::Body);
  type.Field("attachments", &Mail::Attachments);
}

void MailRequest::Describe(TypeBuilder<MailRequest>& type) { type.Field("id", &MailRequest::ID); }

void MailClaimRequest::Describe(TypeBuilder<MailClaimRequest>& type) {
  type.Field("id", &MailClaimRequest::ID);
  type.Field("claimId", &MailClaimRequest::ClaimId);
}

void MailResponse::OnAfterDeserialize() {
  // A missing mailbox stays missing and does not turn into an empty one, so the two remain
  // distinct.
  if (Mailbox) std::erase(*Mailbox, nullptr);
}

// Derives from ServiceResponse directly, so no "ts", "error" or "kind" is read.
void MailResponse::Describe(TypeBuilder<MailResponse>& type) { type.Field("mail", &MailResponse::Mailbox); }

void MailClaimResponse::Describe(TypeBuilder<MailClaimResponse>& type) {
  type.Field("attachments", &MailClaimResponse::Attachments);
}

}  // namespace Tevo::Vaskor
