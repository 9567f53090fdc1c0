#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/fwd.h"
#include "platform/storage/FileStream.h"

namespace Tevo::Components::Base::WrappedSystem::IO {

/// Hands out a text line by line.
class TextReader {
 public:
  explicit TextReader(std::string text) : _text(std::move(text)) {}

  /// Without its "\r\n", "\r" or "\n"; nothing at the end of the text.
  std::optional<std::string> ReadLine();
  std::string ReadToEnd();

 private:
  std::string _text;
  std::size_t _position = 0;
};

/// Writes UTF-8 without a byte-order mark.
class TextWriter {
 public:
  explicit TextWriter(FileStream stream) : _stream(std::move(stream)) {}

  void Write(std::string_view text) { _stream.Write(text); }
  void WriteLine(std::string_view line) { _stream.Write(std::string(line) + '\n'); }
  void Close() { _stream.Close(); }

 private:
  FileStream _stream;
};

}  // namespace Tevo::Components::Base::WrappedSystem::IO
