#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/base/Errors.h"

namespace Platform {

/// One value of an authored file, with all that is nested in it and the line it stands on.
struct Document {
  enum class Kinds : std::uint8_t { Null, Bool, Integer, Real, Text, List, Record };

  /// Readers refuse what is nested deeper, so that walking a document by recursion is safe.
  static constexpr int MaxDepth = 96;

  Kinds Kind = Kinds::Null;
  int Line = 0;
  std::string Key;           ///< Its name, when it is a member of a record.
  std::int64_t Integer = 0;  ///< Also holds a bool.
  double Real = 0;
  std::string Text;
  std::vector<Document> Items;  ///< Elements or members, in the order written.

  bool IsNull() const { return Kind == Kinds::Null; }
  bool IsBool() const { return Kind == Kinds::Bool; }
  bool IsInteger() const { return Kind == Kinds::Integer; }
  bool IsNumber() const { return IsInteger() || Kind == Kinds::Real; }
  bool IsText() const { return Kind == Kinds::Text; }
  bool IsList() const { return Kind == Kinds::List; }
  bool IsRecord() const { return Kind == Kinds::Record; }
  double Number() const { return IsInteger() ? static_cast<double>(Integer) : Real; }

  static Document OfText(std::string text);
  static Document OfList(std::vector<Document> elements);
  /// Adds a member, which makes this a record.
  Document& Add(std::string key, Document member);

  /// The member of that name, or null.
  const Document* Find(std::string_view key) const;

  /// The member's text; empty when it is absent or no text.
  std::string_view TextOf(std::string_view key) const;
};

struct DocumentError : FormatError {
  DocumentError(int line, const std::string& message) : FormatError(message), Line(line) {}
  int Line;
};

/// Turns the text of a file into a document or throws `DocumentError`. The platform has no parser: the game hands in
/// its own.
using DocumentReader = std::function<Document(std::string_view text)>;

}  // namespace Platform
