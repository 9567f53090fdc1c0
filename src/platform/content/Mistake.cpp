/*
 * Sorts the mistakes first, because only equal neighbours are dropped as repeats, then joins their
 * texts line by line.
 */
#include "platform/content/Mistake.h"

#include <algorithm>

#include "platform/text/Text.h"

namespace Platform {

std::string ListMistakes(Mistakes mistakes) {
  std::sort(mistakes.begin(), mistakes.end());
  mistakes.erase(std::unique(mistakes.begin(), mistakes.end()), mistakes.end());
  return Join("\n", mistakes, [](const Mistake& mistake) { return mistake.Text(); });
}

}  // namespace Platform
