#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "account/fwd.h"
#include "platform/events/Action.h"
#include "platform/objects/Component.h"
#include "platform/services/SignIn.h"

namespace Tevo::Vaskor {

/// A request to the native plugin that is under way.
struct GameCenterRequest {
  /// Real seconds; 0 waits without limit.
  float timeout = 0;
  bool didTimeout = false;
  bool isDone = false;
  std::optional<std::string> error;
};

struct GameCenterGenerateIdentityVerificationSignatureRequest : GameCenterRequest {
  std::string publicKeyUrl;
  std::string signature;  ///< Bytes.
  std::string salt;       ///< Bytes.
  std::uint64_t timestamp = 0;
};

/// The native plugin's message.
struct GenerateIdentityVerificationSignatureResult {
  static void Describe(TypeBuilder<GenerateIdentityVerificationSignatureResult>& type);

  int context = 0;
  std::string publicKeyUrl;
  std::string signature;  ///< Base64.
  std::string salt;       ///< Base64.
  std::int64_t timestamp = 0;
  std::optional<std::string> error;
};

/// The object "GCPlugin", to which the native Game Center plugin sends its messages.
class GameCenterPlugin : public Component {
 public:
  using Request = GameCenterGenerateIdentityVerificationSignatureRequest;

  static void Describe(TypeBuilder<GameCenterPlugin>& type);

  /// One at a time: a request that is overtaken by another ends only by its time-out.
  static std::shared_ptr<Request> GenerateIdentityVerificationSignature();
  static void GenerateIdentityVerificationSignature(Action<IdentitySignature> completionHandler);

  void OnGameCenterGenerateIdentityVerificationSignatureComplete(const std::string& json);

 private:
  static Handle<GameCenterPlugin> CreateBridgeObject(std::string name, bool dontDestroyOnLoad);

  static inline Handle<GameCenterPlugin> _instance;
  Action<IdentitySignature> _identityVerificationHandler;
};

}  // namespace Tevo::Vaskor
