#pragma once

#include <string>
#include <vector>

#include "backend/Endpoints.h"

namespace Backend {

struct Letter {
  std::string Id;
  DateTime Sent;
  std::string SenderId, SenderName;
  std::string Header, Body;
  /// As the wire has rewards. May be empty.
  JsonList Gifts;
};

/// What the signed-in user has been sent so far, oldest first: two letters on joining, then now and then one from the
/// crew, and each week a gift from every friend. After two weeks a letter is gone. All follows from the dates.
std::vector<Letter> LettersTo(const Call& call);

}  // namespace Backend
