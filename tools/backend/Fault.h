#pragma once

#include <string>

#include "backend/Endpoints.h"

namespace Backend {

/// Something that goes wrong with requests. The reachability poll is only hit when `Path` is "/".
struct Fault {
  enum Effect {
    Delay,       ///< Served after `Milliseconds`.
    HangUp,      ///< Not served; the connection closes before the status line.
    Refuse,      ///< Not served; answered with `Status` and `Body`.
    Unanswered,  ///< Served; the connection closes before the status line.
    CutBody,     ///< Served; the connection closes in the middle of the body.
  };
  static constexpr int Always = -1;

  /// The keys are the field names, and the kind is the name of an effect. Refuses an unknown one.
  static Fault FromJson(const JsonDict& json);
  /// Counts a request, and tells whether it is hit.
  bool Strikes(std::string_view path);

  Effect Kind = HangUp;
  /// Only requests whose path ends so; empty for all.
  std::string Path;
  /// So many of them pass first.
  int After = 0;
  int Times = 1;
  int Status = 500;
  std::string Body;
  int Milliseconds = 200;
};

}  // namespace Backend
