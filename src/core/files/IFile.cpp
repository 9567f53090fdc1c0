#include "core/files/IFile.h"

namespace Tevo::Components::Base::WrappedSystem::IO {

std::string IFile::ReadAllText(const std::string& path, TextEncoding encoding) {
  return Decode(ReadAllBytes(path), encoding);
}

std::vector<std::string> IFile::ReadAllLines(const std::string& path, TextEncoding encoding) {
  TextReader reader(ReadAllText(path, encoding));
  std::vector<std::string> lines;
  while (std::optional<std::string> line = reader.ReadLine()) lines.push_back(std::move(*line));
  return lines;
}

void IFile::WriteAllText(const std::string& path, std::string_view contents, TextEncoding encoding) {
  WriteAllBytes(path, std::string(ByteOrderMarkOf(encoding)) + Encode(contents, encoding));
}

void IFile::WriteAllLines(const std::string& path, const std::vector<std::string>& contents, TextEncoding encoding) {
  std::string text;
  for (const std::string& line : contents) text += line + '\n';
  WriteAllText(path, text, encoding);
}

void IFile::AppendAllText(const std::string& path, std::string_view contents, TextEncoding encoding) {
  FileStream file = Open(path, FileMode::Append);
  if (file.Length() == 0) file.Write(ByteOrderMarkOf(encoding));
  file.Write(Encode(contents, encoding));
  file.Close();
}

}  // namespace Tevo::Components::Base::WrappedSystem::IO
