/*
 * Reads a text held in memory by moving one position forward through it.
 */
#include "core/files/TextFiles.h"

#include <algorithm>
#include <utility>

namespace Tevo::Components::Base::WrappedSystem::IO {

std::optional<std::string> TextReader::ReadLine() {
  if (_position == _text.size()) return std::nullopt;
  const std::size_t end = std::min(_text.find_first_of("\r\n", _position), _text.size());
  std::string line = _text.substr(_position, end - _position);
  // In "a\r\nb" the break is at 1, so the position becomes 3. Without a further break, the cap
  // stops it at the text's end.
  _position = std::min(end + (_text.compare(end, 2, "\r\n") == 0 ? 2 : 1), _text.size());
  return line;
}

std::string TextReader::ReadToEnd() { return _text.substr(std::exchange(_position, _text.size())); }

}  // namespace Tevo::Components::Base::WrappedSystem::IO
