/*
 * Turns bundle contents into bytes and back. `Write` encodes the payload, hashes it and puts
 * signature and hash before the deflated bytes; `Read` goes the other way and checks each stage
 * before the next. `PayloadWriter` and `PayloadReader` must agree on the order of all fields,
 * since the payload has no field names or tags for them.
 */
#include "platform/content/bundles/BundleFile.h"

#include <bit>

#include "platform/crypto/Compression.h"

namespace Platform::BundleFile {
namespace {

constexpr std::string_view Signature = "SUNBNDL1";
constexpr std::size_t HeaderSize = Signature.size() + sizeof(Hash128);
// 64 MiB, counted after inflating, so a small file cannot grow without bound in memory.
constexpr std::size_t MaxPayloadSize = 64 << 20;
/// A value takes three bytes in a file and a hundred in memory, so their number has a limit of its own.
constexpr std::size_t MaxValues = 2'000'000;

class PayloadWriter {
 public:
  // It can be called only on a temporary, because it moves the buffer out at the end.
  std::string Write(const BundleContents& contents) && {
    WriteText(contents.Name);
    WriteNumber(contents.Dependencies.size());
    for (const std::string& dependency : contents.Dependencies) WriteText(dependency);
    WriteNumber(contents.Entries.size());
    for (const ContentEntry& entry : contents.Entries) {
      WriteText(entry.Path);
      WriteText(entry.File);
      WriteValue(entry.Body);
    }
    return std::move(_bytes);
  }

 private:
  /// Seven bits a byte, lowest first; the eighth says that more follow.
  void WriteNumber(std::uint64_t number) {
    // 300 is written as AC 02: its low seven bits, 2C, with the high bit set, then 300 >> 7 = 2.
    for (; number >= 0x80; number >>= 7) _bytes += static_cast<char>(number | 0x80);
    _bytes += static_cast<char>(number);
  }

  void WriteText(std::string_view text) {
    WriteNumber(text.size());
    _bytes += text;
  }

  void WriteValue(const Document& value) {
    // Kind, line and key come before every value, and the reader needs the kind first to know what
    // follows.
    WriteNumber(static_cast<std::uint64_t>(value.Kind));
    WriteNumber(value.Line);
    WriteText(value.Key);
    switch (value.Kind) {
      case Document::Kinds::Null: break;
      case Document::Kinds::Bool:
      // A negative integer is written as its unsigned 64-bit pattern. It takes ten bytes, and the
      // reader's cast restores it.
      case Document::Kinds::Integer: WriteNumber(value.Integer); break;
      // The bits are kept as they are, so a real number comes back exactly.
      case Document::Kinds::Real: WriteNumber(std::bit_cast<std::uint64_t>(value.Real)); break;
      case Document::Kinds::Text: WriteText(value.Text); break;
      case Document::Kinds::List:
      case Document::Kinds::Record:
        WriteNumber(value.Items.size());
        for (const Document& item : value.Items) WriteValue(item);
    }
  }

  std::string _bytes;
};

class PayloadReader {
 public:
  explicit PayloadReader(std::string_view payload) : _rest(payload) {}

  BundleContents Read() {
    BundleContents contents;
    contents.Name = ReadText();
    contents.Dependencies.resize(ReadCount());
    for (std::string& dependency : contents.Dependencies) dependency = ReadText();
    contents.Entries.resize(ReadCount());
    for (ContentEntry& entry : contents.Entries) {
      entry.Path = ReadText();
      entry.File = ReadText();
      ReadValue(entry.Body, 0);
    }
    // Bytes left over after the last entry make the payload malformed.
    Require(_rest.empty());
    return contents;
  }

 private:
  static void Require(bool condition) {
    if (!condition) throw FormatError("The bundle's content is malformed.");
  }

  std::uint64_t ReadNumber() {
    std::uint64_t number = 0;
    for (int shift = 0;; shift += 7) {
      // The shift goes up to 63, so a number has ten bytes at most. The check for an empty rest
      // must come before `front`.
      Require(shift < 64 && !_rest.empty());
      const auto byte = static_cast<std::uint8_t>(_rest.front());
      _rest.remove_prefix(1);
      // For AC 02 this gives 44, then adds 2 << 7 = 256, which makes 300.
      number |= std::uint64_t{byte & 0x7Fu} << shift;
      if (byte < 0x80) return number;
    }
  }

  std::size_t ReadCount() {
    const std::uint64_t count = ReadNumber();
    // Each item takes at least one byte, so a count above the bytes left must be wrong. This is
    // checked before the caller resizes a list. `_valuesLeft` is shared by all lists of the
    // payload, nested ones included.
    Require(count <= _rest.size() && count <= _valuesLeft);
    _valuesLeft -= count;
    return count;
  }

  std::string_view ReadText() {
    const std::uint64_t size = ReadNumber();
    Require(size <= _rest.size());
    // The view points into the payload; callers copy it into their strings.
    const std::string_view text = _rest.substr(0, size);
    _rest.remove_prefix(size);
    return text;
  }

  void ReadValue(Document& value, int depth) {
    const std::uint64_t kind = ReadNumber();
    // The kind is checked before the cast, and the depth before going further down, which bounds
    // the recursion.
    Require(kind <= static_cast<std::uint64_t>(Document::Kinds::Record) && depth <= Document::MaxDepth);
    value.Kind = static_cast<Document::Kinds>(kind);
    value.Line = static_cast<int>(ReadNumber());
    value.Key = ReadText();
    switch (value.Kind) {
      case Document::Kinds::Null: break;
      case Document::Kinds::Bool:
      case Document::Kinds::Integer: value.Integer = static_cast<std::int64_t>(ReadNumber()); break;
      case Document::Kinds::Real: value.Real = std::bit_cast<double>(ReadNumber()); break;
      case Document::Kinds::Text: value.Text = ReadText(); break;
      case Document::Kinds::List:
      case Document::Kinds::Record:
        value.Items.resize(ReadCount());
        for (Document& item : value.Items) ReadValue(item, depth + 1);
    }
  }

  std::string_view _rest;
  std::size_t _valuesLeft = MaxValues;
};

std::string Inflate(std::string_view packed) {
  try {
    return Compression::Inflate(packed, MaxPayloadSize);
  } catch (const Error&) {
    // Errors in inflating become a FormatError, which `BundleRequest` tells apart from a file that
    // could not be fetched.
    throw FormatError("The bundle is cut, damaged or too large.");
  }
}

}  // namespace

std::string Write(const BundleContents& contents) {
  const std::string payload = WritePayload(contents);
  // The hash is of the payload before compression, so `Read` can check it only after inflating.
  const Hash128 hash = Hash128::Of(payload);
  return std::string(Signature).append(hash.Bytes.data(), hash.Bytes.size()) + Compression::Deflate(payload);
}

BundleContents Read(std::string_view file, Hash128 expected) {
  // `HashOf` also makes sure that the header is complete, so the `substr` below stays in range. A
  // wrong version is refused before the work of inflating.
  const Hash128 claimed = HashOf(file);
  if (expected.IsValid() && claimed != expected)
    throw FormatError("The bundle is not the one that the manifest lists.");
  const std::string payload = Inflate(file.substr(HeaderSize));
  if (Hash128::Of(payload) != claimed) throw FormatError("The bundle's content does not match its hash.");
  return ReadPayload(payload);
}

Hash128 HashOf(std::string_view file) {
  if (file.size() < HeaderSize || !file.starts_with(Signature)) throw FormatError("The file is not a bundle.");
  Hash128 hash;
  file.copy(hash.Bytes.data(), hash.Bytes.size(), Signature.size());
  return hash;
}

std::string WritePayload(const BundleContents& contents) { return PayloadWriter().Write(contents); }

BundleContents ReadPayload(std::string_view payload) { return PayloadReader(payload).Read(); }

}  // namespace Platform::BundleFile
