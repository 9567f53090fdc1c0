/*
 * Runs the two local servers, one plain and one with TLS, which share one responder. Each Port has
 * a thread that accepts connections and starts a detached thread for each of them, which receives
 * and answers requests until either side fails or ends. As detached threads cannot be joined, the
 * set _sockets stands for those still at work, and the destructor waits until it is empty.
 */
#include "HttpFront.h"

#include <netinet/in.h>
#include <openssl/ssl.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <condition_variable>
#include <csignal>
#include <mutex>
#include <set>
#include <thread>

#include "backend/Connection.h"
#include "backend/SelfSignedCertificate.h"
#include "platform/base/Errors.h"

namespace Backend {

/// Each connection has a thread of its own, so that one which says nothing holds up no other.
class HttpFront::Port {
 public:
  Port(Responder responder, std::shared_ptr<SSL_CTX> security)
      : _responder(std::move(responder)),
        _security(std::move(security)),
        _listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    // The port is left at zero, so the system picks a free one; getsockname then writes the chosen
    // number back into address.
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    auto* general = reinterpret_cast<sockaddr*>(&address);
    if (bind(_listener, general, size) != 0 || getsockname(_listener, general, &size) != 0 ||
        listen(_listener, SOMAXCONN) != 0) {
      close(_listener);
      throw Platform::IoError("There is no free port on 127.0.0.1.");
    }
    _number = ntohs(address.sin_port);
    _acceptor = std::thread([this] { Accept(); });
  }

  ~Port() {
    // The order matters. The flag is set before shutdown wakes the acceptor, so that its loop
    // ends; the join comes next, so that no socket can be added any more. Only then are the open
    // connections shut down, and wait releases the mutex to let their threads sign off.
    _isStopping = true;
    shutdown(_listener, SHUT_RDWR);
    _acceptor.join();
    std::unique_lock lock(_mutex);
    for (const int socket : _sockets) shutdown(socket, SHUT_RDWR);
    _connectionEnded.wait(lock, [this] { return _sockets.empty(); });
    close(_listener);
  }

  int Number() const { return _number; }

 private:
  void Accept() {
    sigset_t brokenPipe;  // OpenSSL writes without MSG_NOSIGNAL. The threads of the connections inherit this.
    sigemptyset(&brokenPipe);
    sigaddset(&brokenPipe, SIGPIPE);
    pthread_sigmask(SIG_BLOCK, &brokenPipe, nullptr);
    while (!_isStopping) {
      const int socket = accept4(_listener, nullptr, nullptr, SOCK_CLOEXEC);
      if (socket >= 0)
        Open(socket);
      else
        usleep(10'000);  // There are too many open files just now.
    }
  }

  void Open(int socket) {
    // Held until the socket is in the set. Otherwise a quick Serve could erase it first, and the
    // late insert would leave an entry that the destructor waits for in vain.
    const std::lock_guard lock(_mutex);
    try {
      std::thread([this, socket] { Serve(socket); }).detach();
      _sockets.insert(socket);
    } catch (const std::system_error&) {  // Nor is there an end to threads.
      close(socket);
    }
  }

  void Serve(int socket) {
    Connection connection(socket, _security.get());
    for (bool isOpen = true; isOpen;) {
      const std::optional<Request> request = connection.Receive();
      isOpen = request && connection.Send(_responder(*request));
    }
    const std::lock_guard lock(_mutex);
    // Erased before it is closed, and under the lock, because the system may give the number to a
    // new connection at once.
    _sockets.erase(socket);
    close(socket);
    // Still under the lock, so the destructor cannot get past its wait and destroy the condition
    // variable during this call.
    _connectionEnded.notify_all();
  }

  const Responder _responder;
  // Null on the HTTP port.
  const std::shared_ptr<SSL_CTX> _security;
  const int _listener;
  int _number = 0;
  std::atomic<bool> _isStopping = false;
  std::thread _acceptor;

  std::mutex _mutex;
  std::condition_variable _connectionEnded;
  std::set<int> _sockets;
};

HttpFront::HttpFront(const Responder& responder) {
  // May end with this constructor: the context takes its own references to the certificate and the
  // key.
  const SelfSignedCertificate identity;
  _certificate = identity.ToPem();
  const std::shared_ptr<SSL_CTX> security(SSL_CTX_new(TLS_server_method()), SSL_CTX_free);
  if (!security || SSL_CTX_use_certificate(security.get(), identity.Certificate.get()) != 1 ||
      SSL_CTX_use_PrivateKey(security.get(), identity.Key.get()) != 1)
    throw Platform::IoError("The backend cannot speak TLS.");
  _http = std::make_unique<Port>(responder, nullptr);
  _https = std::make_unique<Port>(responder, security);
}

// Defined here because unique_ptr needs the complete Port to delete it.
HttpFront::~HttpFront() = default;

int HttpFront::HttpPort() const { return _http->Number(); }

int HttpFront::HttpsPort() const { return _https->Number(); }

}  // namespace Backend
