/*
 * Turns the calling thread's stack into readable lines. CaptureStackTrace collects the addresses,
 * LineAt gives each its line, and IsScript filters the lines unless the full trace is wanted.
 * Lines are cached by address, as symbol lookup and demangling would otherwise be repeated for
 * each trace.
 */
#include "platform/console/StackTrace.h"

#include <backtrace.h>
#include <cxxabi.h>

#include <cstdlib>
#include <memory>
#include <mutex>
#include <unordered_map>
#include <vector>

#include "platform/console/ProgramSymbols.h"

namespace Platform {

namespace {

constexpr std::size_t MostFrames = 48;

void IgnoreFailure(void*, const char*, int) {}

backtrace_state* Unwinder() {
  static backtrace_state* const state = backtrace_create_state(nullptr, true, IgnoreFailure, nullptr);
  return state;
}

std::vector<std::uintptr_t> ReturnAddresses() {
  std::vector<std::uintptr_t> addresses;
  const auto add = [](void* data, std::uintptr_t address) -> int {
    auto& list = *static_cast<std::vector<std::uintptr_t>*>(data);
    list.push_back(address);
    // A result other than zero ends the walk, so frames beyond the 48th are left out.
    return list.size() == MostFrames;
  };
  backtrace_simple(Unwinder(), 0, add, IgnoreFailure, &addresses);
  return addresses;
}

std::string LookUp(std::uintptr_t address) {
  const char* symbol = FunctionNameAt(address);
  if (!symbol) return {};
  const std::unique_ptr<char, decltype(&std::free)> demangled(abi::__cxa_demangle(symbol, nullptr, nullptr, nullptr),
                                                              &std::free);
  // Demangling gives null for names that are not mangled, such as main; those are shown as they
  // stand.
  return demangled ? StackLineOf(demangled.get()) : symbol;
}

const std::string& LineAt(std::uintptr_t address) {
  static std::mutex mutex;
  // Entries keep their place when the map grows and none is erased, so the returned reference
  // stays valid after the lock is released. Unknown addresses are remembered too, as empty lines.
  static auto& known = *new std::unordered_map<std::uintptr_t, std::string>;
  const std::lock_guard lock(mutex);
  const auto [entry, isNew] = known.try_emplace(address);
  if (isNew) entry->second = LookUp(address);
  return entry->second;
}

bool IsScript(const std::string& line) {
  // The prefixes match what StackLineOf writes, where the last dot is a colon: std::sort is
  // "std:sort", but std::vector::push_back is "std.vector:push_back". A tracing function that is
  // renamed must be renamed here too, or it shows up in script traces.
  for (const char* prefix :
       {"std.", "std:", "_", "Platform.Console", "Platform:CaptureStackTrace", "Platform:ReturnAddresses"})
    if (line.starts_with(prefix)) return false;
  return true;
}

}  // namespace

std::string StackLineOf(std::string_view cppFunction) {
  constexpr std::string_view Anonymous = "(anonymous namespace)::";
  std::string line;
  int templateDepth = 0;
  for (std::size_t at = 0; at < cppFunction.size(); ++at) {
    const std::string_view rest = cppFunction.substr(at);
    // Stops before the symbol of an operator, which would otherwise count as a bracket:
    // A::operator< becomes "A:operator".
    if (templateDepth == 0 && line.ends_with(".operator")) break;
    if (rest.starts_with(Anonymous))
      at += Anonymous.size() - 1;
    else if (rest[0] == '<' || rest[0] == '[')
      ++templateDepth;
    else if (rest[0] == '>' || rest[0] == ']')
      --templateDepth;
    else if (templateDepth > 0)
      continue;
    else if (rest[0] == '(')
      break;
    else if (rest[0] == ' ')
      line.clear();  // What came before was the return type.
    else if (rest.starts_with("::"))
      line += '.', ++at;
    else
      line += rest[0];
  }
  if (const std::size_t lastDot = line.rfind('.'); lastDot != std::string::npos) line[lastDot] = ':';
  return line;
}

std::string CaptureStackTrace(StackTraceMode mode) {
  std::string trace;
  if (mode == StackTraceMode::None) return trace;
  for (const std::uintptr_t address : ReturnAddresses()) {
    const std::string& line = LineAt(address);
    if (!line.empty() && (mode == StackTraceMode::Full || IsScript(line))) (trace += line) += '\n';
  }
  return trace;
}

}  // namespace Platform
