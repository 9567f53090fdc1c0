// Any body is either read into each record that the backend answers with, or refused; and what is read can be used.
#include <cstdlib>

#include "account/AccountTypes.h"
#include "account/client/GamedataReferenceServiceHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "platform/console/Console.h"
#include "platform/text/Clock.h"

namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;

/// Gets the same answer to every request.
class AnsweredClient : public ServiceHelper {
 public:
  // The null handed to the base is never needed for sending, because SendRequest is overridden
  // below.
  explicit AnsweredClient(std::string body) : ServiceHelper(nullptr), _body(std::move(body)) {}

  template <class T>
  T Read() {
    // A single step is enough, since SendRequest finishes without waiting. The record is a local
    // variable that the coroutine writes through a pointer, so the routine must be done before it
    // is returned.
    T record;
    SteppedRoutine(ReadInto(&record)).Step();
    // The answer always claims status 200, so even a body that cannot be parsed has to give a
    // successful record that keeps the raw text.
    if (!record.IsSuccess || record.RawResponse != _body) std::abort();
    return record;
  }

 private:
  template <class T>
  Task<> ReadInto(T* record) {
    Task<T> call = Get<T>("https://backend.invalid/");
    *record = co_await call;
  }
  Task<ServiceResponse> SendRequest(HttpRequest) override { co_return ServiceResponse{true, 200, {}, _body}; }

  std::string _body;
};

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  RegisterAccountTypes();
  Console::SetPrinter([](std::string_view, MessageType) {});
  // One fixed moment, so that a case replays the same way on any day.
  const ManualClock clock(DateTime(2026, 1, 31), "Europe/Copenhagen");
  AnsweredClient client({reinterpret_cast<const char*>(data), size});

  client.Read<AuthResponse>().ToAuthState();
  client.Read<GetProfileResponse>();
  client.Read<WhoAmIResponse>();
  client.Read<DataProcessingResponse>();
  client.Read<MailClaimResponse>();
  client.Read<PromoCodeRedeemResponse>();
  client.Read<GamedataReferenceResponse>();
  // Binding the loop to a member of the returned record keeps the whole record alive until the
  // loop ends.
  for (const auto& player : client.Read<GetFriendsResponse>().friends) player->MappedSocialIDs();
  for (const auto& metrics : client.Read<GetFriendMetricsResponse>().metrics) FriendMetaPlayer().SetMetrics(metrics);
  // The mailbox may be absent. Within the loop there is at least one mail, so front() is valid.
  if (const auto mails = client.Read<MailResponse>().Mailbox)
    for (const auto& mail : *mails) mail->CompareTo(mails->front().get());
  if (const auto group = client.Read<TournamentResponse>().group) {
    group->SortPlayersByScore();
    group->HasExpired();
    for (const auto& player : group->players)
      if (player->name.find('<') != std::string::npos) std::abort();
  }
  return 0;
}
