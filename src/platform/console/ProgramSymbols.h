#pragma once

#include <cstdint>

namespace Platform {

/// The mangled name of the function that holds an address; null when it is unknown. Any thread may ask.
/// It reads the program's symbol table and not its debug information, which would take 90 MB and a third of a second.
const char* FunctionNameAt(std::uintptr_t address);

}  // namespace Platform
