/*
 * Asks Game Center for the player's signed identity and hands it to a callback or into a request
 * object that can be polled. The answer travels as a JSON message through a bridge object, which
 * is made on first use: it is written to text, read back and then given to the handler. The bridge
 * holds one handler, so a new request takes the place of the one before. The polled form also
 * starts a watch that enforces its time-out.
 */
#include "account/providers/GameCenterPlugin.h"

#include "core/errors/VaskorException.h"
#include "json/JsonApi.h"
#include "platform/console/Console.h"
#include "platform/console/CrashReports.h"
#include "platform/crypto/Encoding.h"
#include "platform/objects/SceneObject.h"
#include "platform/services/Services.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {
namespace {

using Components::Json::JsonApi;

constexpr std::string_view SignatureMessageName = "OnGameCenterGenerateIdentityVerificationSignatureComplete";

// Signature and salt are raw bytes, which JSON text cannot hold as they are. In Base64 the bytes
// 01 02 03 become "AQID".
std::string ToSignatureMessage(const IdentitySignature& identity) {
  return JsonApi::Serialize(
      GenerateIdentityVerificationSignatureResult{.publicKeyUrl = identity.PublicKeyUrl,
                                                  .signature = ToBase64(identity.Signature),
                                                  .salt = ToBase64(identity.Salt),
                                                  .timestamp = static_cast<std::int64_t>(identity.UnixMilliseconds),
                                                  .error = identity.Error});
}

/// Throws when the text is no such message.
IdentitySignature FromSignatureMessage(const std::string& json) {
  // Asking for a pointer tells a missing object apart from a record whose fields merely kept their
  // defaults.
  const auto result = JsonApi::Deserialize<std::shared_ptr<GenerateIdentityVerificationSignatureResult>>(json);
  if (!result) throw FormatError("The message is no JSON object.");
  // The values go in by position, the error first, so their order here must match that of
  // IdentitySignature.
  return {result->error, result->publicKeyUrl, FromBase64(result->signature), FromBase64(result->salt),
          static_cast<std::uint64_t>(result->timestamp)};
}

// The request is taken by value, so the coroutine owns a share of it while it waits from frame to
// frame.
Task<> WatchSignatureRequest(std::shared_ptr<GameCenterRequest> request) {
  const double start = Time::RealTime();
  while (!request->isDone) {
    // The caller receives the request only after this watch has started, so the time-out is read
    // afresh in each round and may be set later. With a timeout of 10, the first check after more
    // than 10 seconds sets both flags.
    if (request->timeout > 0 && Time::RealTime() - start > request->timeout)
      request->didTimeout = request->isDone = true;
    else
      co_await NextFrame();
  }
}

}  // namespace

void GenerateIdentityVerificationSignatureResult::Describe(
    TypeBuilder<GenerateIdentityVerificationSignatureResult>& type) {
  using Result = GenerateIdentityVerificationSignatureResult;
  type.Field("context", &Result::context);
  type.Field("publicKeyUrl", &Result::publicKeyUrl);
  type.Field("signature", &Result::signature);
  type.Field("salt", &Result::salt);
  type.Field("timestamp", &Result::timestamp);
  type.Field("error", &Result::error);
}

void GameCenterPlugin::Describe(TypeBuilder<GameCenterPlugin>& type) { type.Base<Component>(); }

std::shared_ptr<GameCenterPlugin::Request> GameCenterPlugin::GenerateIdentityVerificationSignature() {
  const auto request = std::make_shared<Request>();
  // The handler owns a share of the request too. An answer that comes after the time-out still
  // fills the fields, but didTimeout stays true.
  GenerateIdentityVerificationSignature([request](const IdentitySignature& identity) {
    request->publicKeyUrl = identity.PublicKeyUrl;
    request->signature = identity.Signature;
    request->salt = identity.Salt;
    request->timestamp = identity.UnixMilliseconds;
    request->error = identity.Error;
    request->isDone = true;
  });
  Start(WatchSignatureRequest(request));
  return request;
}

void GameCenterPlugin::GenerateIdentityVerificationSignature(Action<IdentitySignature> completionHandler) {
  // Kept across scenes, so that a change of scene does not lose an answer that is still on its
  // way.
  if (!_instance) _instance = CreateBridgeObject("GCPlugin", true);
  // The handler must be in place before the request goes out, in case the service answers at once.
  _instance->_identityVerificationHandler = std::move(completionHandler);
  Services::Get<IGameCenterSignIn>().RequestIdentitySignature([](const IdentitySignature& identity) {
    // The bridge is looked up when the answer comes, not captured beforehand; without one, the
    // answer is dropped.
    if (_instance) _instance->OnGameCenterGenerateIdentityVerificationSignatureComplete(ToSignatureMessage(identity));
  });
}

void GameCenterPlugin::OnGameCenterGenerateIdentityVerificationSignatureComplete(const std::string& json) {
  Console::WriteInfo("{0}: {1} bytes", SignatureMessageName, json.size());  // The text would let its reader sign in.
  IdentitySignature identity;
  try {
    identity = FromSignatureMessage(json);
  } catch (const Error& error) {
    // An unreadable message does not reach the handler, so a request that is being polled then
    // ends only by its time-out.
    CrashReports::LogException(VaskorException(error));
    return Console::WriteError("{0}: Could not parse result", SignatureMessageName);
  }
  if (!_identityVerificationHandler) return Console::WriteError("{0}: Handler not registered", SignatureMessageName);
  // Failures reported by the service come this way too, so a handler has to look at the identity's
  // Error before it uses the signature.
  _identityVerificationHandler(identity);
}

Handle<GameCenterPlugin> GameCenterPlugin::CreateBridgeObject(std::string name, bool dontDestroyOnLoad) {
  SceneObject* bridge = SceneObject::Create(std::move(name));
  // The bridge is made anew at run time, so it has no place in a saved scene or build.
  bridge->SetFlags(HideFlags::NotSavedInEditor | HideFlags::NotSavedInBuild);
  if (dontDestroyOnLoad) bridge->KeepAcrossScenes();
  return bridge->AddComponent<GameCenterPlugin>();
}

}  // namespace Tevo::Vaskor
