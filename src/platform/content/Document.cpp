#include "platform/content/Document.h"

namespace Platform {

const Document* Document::Find(std::string_view key) const {
  if (!IsRecord()) return nullptr;
  for (const Document& member : Items) {
    if (member.Key == key) return &member;
  }
  return nullptr;
}

std::string_view Document::TextOf(std::string_view key) const {
  const Document* member = Find(key);
  return member ? member->Text : std::string_view();
}

}  // namespace Platform
