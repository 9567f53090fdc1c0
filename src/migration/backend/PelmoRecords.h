/*
 * Holds the messages exchanged with the old backend as plain data. Requests derive from an empty
 * base, which is what lets the client's sign-in method accept them and refuse other types at
 * compile time. Answers derive from ServiceResponse and add an optional result and an optional
 * error, so code that reads them has to test for a value before using either.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "account/records/ServiceResponse.h"

namespace Tevo::Vaskor {

// What the old backend is sent, and what it answers.

struct PelmoAuthRequest {};

struct PelmoGoogleAuthRequestContent {
  static void Describe(TypeBuilder<PelmoGoogleAuthRequestContent>& type);

  std::string googleId, serverAuthCode;
};

// Deriving from PelmoAuthRequest is required: Authenticate is constrained to types derived from
// it.
struct PelmoGoogleAuthRequest : PelmoAuthRequest {
  static void Describe(TypeBuilder<PelmoGoogleAuthRequest>& type);

  PelmoGoogleAuthRequestContent Google;
};

struct PelmoGameCenterAuthRequestContent {
  static void Describe(TypeBuilder<PelmoGameCenterAuthRequestContent>& type);

  // The timestamp is kept as text like the rest, so no number conversion can alter it.
  std::string playerId, publicKeyUrl, salt, signature, timestamp;
};

/// The backend takes this too; the game sends only the other.
struct PelmoGameCenterAuthRequest : PelmoAuthRequest {
  static void Describe(TypeBuilder<PelmoGameCenterAuthRequest>& type);

  PelmoGameCenterAuthRequestContent GameCenter;
};

struct PelmoError {
  static void Describe(TypeBuilder<PelmoError>& type);

  std::string category, message, exception;
  // Stays 0 when the answer names no code, so 0 alone does not tell that all went well.
  int code = 0;
};

struct PelmoAccessTokenResult {
  static void Describe(TypeBuilder<PelmoAccessTokenResult>& type);

  std::string accessToken, pelmoId, pelmoTag;
  DateTime expires;
};

struct PelmoAuthResponse : ServiceResponse {
  static void Describe(TypeBuilder<PelmoAuthResponse>& type);

  // No value here means that no token was received, which differs from a result whose accessToken
  // is empty.
  std::optional<PelmoAccessTokenResult> result;
  std::optional<PelmoError> error;
};

struct PelmoCloudSaveItem {
  static void Describe(TypeBuilder<PelmoCloudSaveItem>& type);

  /// A save, packed with GZip, in Base64.
  std::string data;
};

struct PelmoCloudSaveResult {
  static void Describe(TypeBuilder<PelmoCloudSaveResult>& type);

  std::string status;
  // May be empty even when a result is there, so test it before taking the first item.
  std::vector<PelmoCloudSaveItem> items;
};

struct PelmoCloudSaveResponse : ServiceResponse {
  static void Describe(TypeBuilder<PelmoCloudSaveResponse>& type);

  std::optional<PelmoCloudSaveResult> result;
  std::optional<PelmoError> error;
};

}  // namespace Tevo::Vaskor
