/*
 * Builds documents in code and looks up the members of records by key.
 */
#include "platform/content/Document.h"

namespace Platform {

Document Document::OfText(std::string text) { return {.Kind = Kinds::Text, .Text = std::move(text)}; }

Document Document::OfList(std::vector<Document> elements) {
  return {.Kind = Kinds::List, .Items = std::move(elements)};
}

// Items already there stay, and a key added twice is held twice, of which Find returns the first.
// Returns this document, so that calls can be chained.
Document& Document::Add(std::string key, Document member) {
  Kind = Kinds::Record;
  member.Key = std::move(key);
  Items.push_back(std::move(member));
  return *this;
}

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
