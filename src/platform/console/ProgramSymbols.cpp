/*
 * Names the function at an address from the program's own ELF symbol table, and asks the dynamic
 * linker about addresses that no entry covers. The first lookup maps the executable, collects its
 * functions and sorts them; later ones search that table by halving. The names point into the
 * mapping, which is therefore never unmapped.
 */
#include "platform/console/ProgramSymbols.h"

#include <dlfcn.h>
#include <fcntl.h>
#include <link.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <span>
#include <vector>

namespace Platform {
namespace {

struct ProgramFunction {
  std::uintptr_t Start, End;
  const char* Name;
};

/// For good, as the names lie in it. Null when the file cannot be read.
const char* MapProgramFile() {
  const int file = open("/proc/self/exe", O_RDONLY | O_CLOEXEC);
  if (file < 0) return nullptr;
  // The mapping outlives the descriptor, which can be closed at once.
  const void* bytes = mmap(nullptr, lseek(file, 0, SEEK_END), PROT_READ, MAP_PRIVATE, file, 0);
  close(file);
  return bytes == MAP_FAILED ? nullptr : static_cast<const char*>(bytes);
}

std::uintptr_t ProgramLoadAddress() {
  std::uintptr_t address = 0;
  const auto takeFirst = [](dl_phdr_info* loaded, std::size_t, void* result) {
    *static_cast<std::uintptr_t*>(result) = loaded->dlpi_addr;
    // A result other than zero ends the walk after the first entry, which is the program itself.
    return 1;
  };
  dl_iterate_phdr(takeFirst, &address);
  return address;
}

/// Ordered by address. None for a stripped program.
std::vector<ProgramFunction> ReadProgramFunctions() {
  std::vector<ProgramFunction> functions;
  const char* file = MapProgramFile();
  if (!file) return functions;
  const std::uintptr_t base = ProgramLoadAddress();
  const auto& header = *reinterpret_cast<const ElfW(Ehdr)*>(file);
  const std::span sections(reinterpret_cast<const ElfW(Shdr)*>(file + header.e_shoff), header.e_shnum);
  for (const auto& table : sections) {
    if (table.sh_type != SHT_SYMTAB) continue;
    const char* names = file + sections[table.sh_link].sh_offset;
    const auto* symbols = reinterpret_cast<const ElfW(Sym)*>(file + table.sh_offset);
    for (const auto& symbol : std::span(symbols, table.sh_size / sizeof(*symbols))) {
      if (ELF64_ST_TYPE(symbol.st_info) != STT_FUNC || symbol.st_size == 0) continue;
      // Symbol values do not include the load address: with a base of 0x5000, a value of 0x1200
      // and a size of 0x40 cover 0x6200 up to but not including 0x6240.
      functions.push_back({base + symbol.st_value, base + symbol.st_value + symbol.st_size, names + symbol.st_name});
    }
  }
  std::sort(functions.begin(), functions.end(), [](const auto& a, const auto& b) { return a.Start < b.Start; });
  return functions;
}

}  // namespace

const char* FunctionNameAt(std::uintptr_t address) {
  static const auto& functions = *new std::vector(ReadProgramFunctions());  // Lines are still logged at the exit.
  const auto next = std::partition_point(functions.begin(), functions.end(),
                                         [&](const ProgramFunction& function) { return function.Start <= address; });
  // The search ends at the first function that starts after the address, so the candidate is the
  // one before it. An address in a gap between functions goes on to dladdr.
  if (next != functions.begin() && address < next[-1].End) return next[-1].Name;
  Dl_info inLibrary{};
  return dladdr(reinterpret_cast<void*>(address), &inLibrary) ? inLibrary.dli_sname : nullptr;
}

}  // namespace Platform
