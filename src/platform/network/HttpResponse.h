#pragma once

#include "platform/network/HttpHeaders.h"
#include "platform/network/NetworkFailure.h"

namespace Platform {

/// How a request has ended. An answer is no failure, whatever its status.
struct HttpResponse {
  NetworkFailure Failure = NetworkFailure::None;
  /// One sentence about the failure.
  std::string FailureText;

  /// 0 when no answer began to arrive. One that broke off keeps its status, reason and headers, but has no bytes.
  int Status = 0;
  std::string Reason;
  HttpHeaders Headers;
  std::string Bytes;

  bool HasFailed() const { return Failure != NetworkFailure::None; }
  /// Arrived whole, with a status from 200 to 299.
  bool IsSuccess() const { return !HasFailed() && Status >= 200 && Status <= 299; }
  /// The body, read in the character set that the answer names, else as UTF-8.
  std::string Text() const;

  /// Takes in one line of the head. A status line starts it afresh: only the last head of a redirected request counts.
  void ReadHeadLine(std::string_view line);
};

}  // namespace Platform
