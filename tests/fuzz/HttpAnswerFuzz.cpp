/*
 * Splits any bytes at the first blank line into head and body, fills an HttpResponse with them and
 * aborts if its text is not valid UTF-8.
 */
#include <cstdlib>

#include "platform/network/HttpResponse.h"
#include "platform/text/Text.h"
#include "platform/text/Unicode.h"

using namespace Platform;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* bytes, std::size_t size) {
  const std::string_view answer(reinterpret_cast<const char*>(bytes), size);
  // Without a blank line everything is head and the body stays empty.
  const std::string_view head = answer.substr(0, answer.find("\n\n"));
  HttpResponse response;
  for (const std::string& line : Split(head, '\n')) response.ReadHeadLine(line);
  response.Bytes = answer.substr(head.size());
  if (!IsValidUtf8(response.Text())) std::abort();
  return 0;
}
