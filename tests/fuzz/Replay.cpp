// Feeds a fuzz target its stored cases, for the flavours that have no fuzzer.
#include <cstdint>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>
#include <vector>

// Defined by the fuzz target that is linked with this main.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size);

int main(int count, char** arguments) {
  if (count != 2) {
    std::cerr << "Name the folder of stored cases.\n";
    return 2;
  }
  int replayed = 0;
  for (const auto& entry : std::filesystem::directory_iterator(arguments[1])) {
    std::ifstream file(entry.path(), std::ios::binary);
    const std::vector<std::uint8_t> bytes(std::istreambuf_iterator<char>(file), {});
    // A failing case ends the process by an abort or an uncaught exception, so the return value is
    // not looked at.
    LLVMFuzzerTestOneInput(bytes.data(), bytes.size());
    ++replayed;
  }
  std::cout << replayed << " cases replayed\n";
  // An empty folder counts as a failure, so that a run without cases does not look like a success.
  return replayed > 0 ? 0 : 1;
}
