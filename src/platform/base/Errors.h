#pragma once

#include <exception>
#include <stdexcept>
#include <string>

namespace Platform {

/// Base of every error that our own code raises.
struct Error : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// clang-format off
struct ArgumentError : Error { using Error::Error; };
struct ArgumentNullError : ArgumentError { using ArgumentError::ArgumentError; };
struct OutOfRangeError : ArgumentError { using ArgumentError::ArgumentError; };
struct InvalidOperationError : Error { using Error::Error; };
struct InvalidCastError : Error { using Error::Error; };
struct KeyNotFoundError : Error { using Error::Error; };
struct FormatError : Error { using Error::Error; };
struct OverflowError : Error { using Error::Error; };
struct NotSupportedError : Error { using Error::Error; };
struct IoError : Error { using Error::Error; };
/// A handle was used whose object is unset or destroyed.
struct MissingObjectError : Error { using Error::Error; };
/// What was awaited was stopped before it ended.
struct CancelledError : Error { using Error::Error; };
// clang-format on

/// The message of any thrown thing.
std::string MessageOf(const std::exception_ptr& error);

}  // namespace Platform
