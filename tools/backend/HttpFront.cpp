#include "HttpFront.h"

#include <httplib.h>

#include <optional>
#include <thread>

#include "backend/SelfSignedCertificate.h"
#include "platform/base/Errors.h"
#include "platform/text/Clock.h"

namespace Backend {
namespace {

constexpr std::size_t MostRequestBytes = 4 << 20;
constexpr int MostOpenFiles = 1024;

int PortOf(int socket, decltype(getsockname) ask) {
  sockaddr_in address{};
  socklen_t size = sizeof address;
  const bool isKnown = ask(socket, reinterpret_cast<sockaddr*>(&address), &size) == 0;
  return isKnown && address.sin_family == AF_INET ? ntohs(address.sin_port) : 0;
}

/// Breaks the connections that a port has accepted: all, or the one of a client's port. The library does not hand out
/// its sockets, so they are looked for among the process's files.
void BreakConnections(int port, std::optional<int> clientPort = std::nullopt) {
  for (int socket = 0; socket < MostOpenFiles; ++socket) {
    if (PortOf(socket, getsockname) != port) continue;
    if (const int peer = PortOf(socket, getpeername); peer != 0 && peer == clientPort.value_or(peer))
      shutdown(socket, SHUT_RDWR);
  }
}

void Deliver(const Answer& answer, int port, const httplib::Request& request, httplib::Response& response) {
  constexpr const char* type = "application/json; charset=utf-8";
  response.status = answer.Status;
  response.set_header("Date", Platform::Clock::UtcNow().ToString("ddd, dd MMM yyyy HH:mm:ss 'GMT'"));
  if (answer.Status / 100 == 3) response.set_header("Location", answer.Body);
  switch (answer.Delivery) {
    case Delivery::Whole: return response.set_content(answer.Body, type);
    case Delivery::Nothing: return BreakConnections(port, request.remote_port);
    case Delivery::HalfOfBody:
      return response.set_content_provider(answer.Body.size() + 1, type,
                                           [body = answer.Body](std::size_t, std::size_t, httplib::DataSink& sink) {
                                             sink.write(body.data(), body.size() / 2);
                                             return false;
                                           });
  }
}

}  // namespace

class HttpFront::Port {
 public:
  Port(std::unique_ptr<httplib::Server> server, const Responder& responder) : _server(std::move(server)) {
    const auto handle = [this, responder](const httplib::Request& request, httplib::Response& response) {
      Request plain{request.method, request.path, {}, request.body};
      for (const auto& [name, value] : request.headers) plain.Headers.Add(name, value);
      Deliver(responder(plain), _number, request, response);
    };
    _server->Get(".*", handle).Post(".*", handle).set_payload_max_length(MostRequestBytes).set_tcp_nodelay(true);
    _server->set_socket_options([](socket_t) {});  // The library's own would let another server share the port.
    _number = _server->is_valid() ? _server->bind_to_any_port("127.0.0.1") : -1;
    if (_number < 0) throw Platform::IoError("The backend cannot listen on 127.0.0.1.");
    _thread = std::thread([this] { _server->listen_after_bind(); });
    while (!_server->is_running()) std::this_thread::yield();  // Stopping it before that would do nothing.
  }

  ~Port() {
    _server->stop();
    BreakConnections(_number);  // Else it waits for each idle one to time out.
    _thread.join();
  }

  int Number() const { return _number; }

 private:
  std::unique_ptr<httplib::Server> _server;
  int _number = 0;
  std::thread _thread;
};

HttpFront::HttpFront(const Responder& responder) {
  const SelfSignedCertificate identity;
  _certificate = identity.ToPem();
  _http = std::make_unique<Port>(std::make_unique<httplib::Server>(), responder);
  _https = std::make_unique<Port>(std::make_unique<httplib::SSLServer>(identity.Certificate.get(), identity.Key.get()),
                                  responder);
}

HttpFront::~HttpFront() = default;

int HttpFront::HttpPort() const { return _http->Number(); }

int HttpFront::HttpsPort() const { return _https->Number(); }

}  // namespace Backend
