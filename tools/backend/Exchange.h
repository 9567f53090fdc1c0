#pragma once

#include <string>

#include "platform/network/HttpHeaders.h"

namespace Backend {

struct Request {
  std::string Method;
  std::string Path;
  /// Without its "?".
  std::string Query;
  Platform::HttpHeaders Headers;
  std::string Body;
};

/// How much of an answer is sent before the connection closes.
enum class Delivery { Whole, HalfOfBody, Nothing };

struct Answer {
  int Status = 200;
  /// Of a redirect, the address.
  std::string Body;
  Backend::Delivery Delivery = Delivery::Whole;
  std::string Type = "application/json";
};

}  // namespace Backend
