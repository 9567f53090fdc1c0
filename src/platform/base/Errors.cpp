/*
 * Gets an error's text by throwing it again and catching it by type; null gives an empty text.
 */
#include "platform/base/Errors.h"

namespace Platform {

std::string MessageOf(const std::exception_ptr& error) {
  if (!error) return {};
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& thrown) {
    return thrown.what();
  } catch (...) {
    return "unknown error";
  }
}

}  // namespace Platform
