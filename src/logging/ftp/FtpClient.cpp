#include "logging/ftp/FtpClient.h"

#include <algorithm>

#include "platform/console/Console.h"
#include "platform/storage/FileStream.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Logging::Ftp {

namespace {

constexpr std::size_t BlockBytes = 16 << 10;
constexpr std::size_t MostListingBytes = 16 << 20;
constexpr auto TransferBegins = {125, 150};
constexpr auto TransferEnded = {226, 250};

}  // namespace

void FtpClient::Login() {
  Close();
  Console::WriteInfo("[FtpClient] Opening connection to {0}", Server);
  _control.emplace(Server, Port, TimeSpan::FromSeconds(Timeout), VerboseDebugging);
  if (const FtpReply greeting = _control->ReadReply(); greeting.Code != 220) {
    Close();
    throw FtpException(greeting.Text);
  }
  SignIn();
  Console::WriteInfo("[FtpClient] Connected to {0}", Server);
  ChangeDir(RemotePath);
}

void FtpClient::SignIn() try {
  FtpReply reply = _control->Send("USER " + Username);
  if (reply.Code == 331) reply = _control->Send("PASS " + Password);
  if (reply.Code != 230 && reply.Code != 202) throw FtpException(reply.Text);
} catch (const Error&) {
  _control.reset();
  throw;
}

void FtpClient::Close() {
  try {
    if (_control && _control->IsOpen()) _control->Send("QUIT");
  } catch (const Error&) {
    // The server has left first.
  }
  _control.reset();
}

FtpControlConnection& FtpClient::Control() {
  if (!_control || !_control->IsOpen()) Login();
  return *_control;
}

FtpReply FtpClient::Ask(const std::string& verb, const std::string& name) {
  if (!Path::StaysInside(TrimStart(name, "/"))) throw ArgumentError("A remote name must not lead upwards.");
  return Control().Send(verb + ' ' + name);
}

FtpReply FtpClient::Require(const std::string& verb, const std::string& name, Codes codes) {
  return Expect(Ask(verb, name), codes);
}

FtpReply FtpClient::Expect(FtpReply reply, Codes codes) {
  if (std::ranges::count(codes, reply.Code) == 0) throw FtpException::FromResult(reply);
  return reply;
}

void FtpClient::SetBinaryMode(bool isBinary) { Require("TYPE", isBinary ? "I" : "A", {200}); }

void FtpClient::ChangeDir(const std::string& dirName) {
  if (dirName.empty() || dirName == ".") return;
  Require("CWD", dirName, {250});
  NoteCurrentFolder();
}

void FtpClient::NoteCurrentFolder() {
  const FtpReply reply = Expect(Control().Send("PWD"), {257});
  const std::vector<std::string> pieces = Split(reply.Text, '"');
  if (pieces.size() < 3) throw FtpException::FromResult(reply);
  RemotePath = pieces[1];
  Console::WriteInfo("[FtpClient] Current directory is {0}", RemotePath);
}

void FtpClient::RenameFile(const std::string& oldFileName, const std::string& newFileName, bool overwrite) {
  // Before the two commands, between which a server may accept no other.
  if (!overwrite && !GetFileList(newFileName).empty()) throw FtpException("File already exists");
  Require("RNFR", oldFileName, {350});
  Require("RNTO", newFileName, {250});
}

std::int64_t FtpClient::GetFileSize(const std::string& fileName) {
  SetBinaryMode(true);  // In text mode a size depends on the line ends, and servers refuse to tell it.
  return ParseNumber<std::int64_t>(Trim(Require("SIZE", fileName, {213}).Text));
}

std::vector<std::string> FtpClient::GetFileList(const std::string& mask) {
  TcpConnection data = Control().OpenDataConnection();
  const FtpReply reply = Ask("NLST", mask);
  if (reply.Code == 450 || reply.Code == 550) return {};  // How most servers say that there is no such name.
  Expect(reply, TransferBegins);
  std::string listing;
  const FtpReply end = Transfer(data, [&] {
    for (std::string block; !(block = data.Receive(BlockBytes)).empty(); listing += block)
      if (listing.size() > MostListingBytes) throw FtpException("The listing has no end.");
  });
  if (end.Code != 226 || Contains(listing, "No such file or directory")) return {};
  return SplitAtAny(listing, "\r\n", EmptyPieces::Drop);
}

void FtpClient::Download(const std::string& remFileName, const std::string& locFileName, bool resume) {
  const std::string& localName = locFileName.empty() ? remFileName : locFileName;
  SetBinaryMode(true);
  Console::WriteInfo("[FtpClient] Downloading file {0} from {1}/{2}", remFileName, Server, RemotePath);
  TcpConnection data = Control().OpenDataConnection();
  const std::int64_t offset = Restart(resume && Files::Exists(localName) ? Files::Size(localName) : 0);
  Require("RETR", remFileName, TransferBegins);
  Expect(Transfer(data,
                  [&] {
                    FileStream file(localName, offset > 0 ? FileMode::Append : FileMode::Create, FileAccess::Write);
                    for (std::string block; !(block = data.Receive(BlockBytes)).empty();) file.Write(block);
                    file.Close();
                  }),
         TransferEnded);
}

void FtpClient::Upload(const std::string& fileName, bool resume, const std::string& destFilename) {
  const std::string remoteName = Path::Name(destFilename.empty() ? fileName : destFilename);
  FileStream file(fileName, FileMode::Open, FileAccess::Read);
  SetBinaryMode(true);
  std::optional<std::int64_t> remoteSize;
  try {
    if (resume) remoteSize = GetFileSize(remoteName);
  } catch (const Error&) {
    // There is nothing to resume.
  }
  if (remoteSize == file.Length())
    return Console::WriteInfo("[FtpClient] Skipping completed {0} - turn resume off to not detect.", fileName);
  if (remoteSize > file.Length()) {
    Console::WriteInfo("[FtpClient] Overwriting {0}", fileName);
    remoteSize.reset();
  }

  TcpConnection data = Control().OpenDataConnection();
  file.SetPosition(Restart(remoteSize.value_or(0)));
  Require("STOR", remoteName, TransferBegins);
  Console::WriteInfo("[FtpClient] Uploading file {0} to {1}", fileName, RemotePath);
  Expect(Transfer(data,
                  [&] {
                    for (std::string block; !(block = file.Read(BlockBytes)).empty();) data.Send(block);
                  }),
         TransferEnded);
}

void FtpClient::UploadDirectory(const std::string& path, bool recurse, const std::string& mask) {
  const std::string name = Path::Name(path);
  // An empty folder lists as nothing too, so it is ChangeDir that says whether the folder is there.
  if (GetFileList(name).empty()) Ask("MKD", name);
  ChangeDir(name);
  for (const std::string& file : Folders::ListFiles(path, mask)) Upload(file);
  if (recurse)
    for (const std::string& folder : Folders::ListFolders(path)) UploadDirectory(folder, true, mask);
  Expect(Control().Send("CWD .."), {250});
  NoteCurrentFolder();
}

void FtpClient::Store(const std::string& verb, const std::string& remoteFileName, std::string_view bytes) {
  SetBinaryMode(true);
  TcpConnection data = Control().OpenDataConnection();
  Require(verb, remoteFileName, TransferBegins);
  Console::WriteInfo("[FtpClient] Uploading file {0} to {1}", remoteFileName, RemotePath);
  Expect(Transfer(data, [&] { data.Send(bytes); }), TransferEnded);
}

std::int64_t FtpClient::Restart(std::int64_t offset) {
  if (offset <= 0) return 0;
  if (const FtpReply reply = Ask("REST", std::to_string(offset)); reply.Code != 350) {
    Console::WriteInfo("[FtpClient] Resuming not supported:{0}", reply.Text);
    return 0;
  }
  Console::WriteInfo("[FtpClient] Resuming at offset {0}", offset);
  return offset;
}

FtpReply FtpClient::Transfer(TcpConnection& data, const std::function<void()>& moveBytes) {
  try {
    moveBytes();
  } catch (const Error&) {
    _control.reset();  // The transfer's last reply would be taken for that of the next command.
    throw;
  }
  data.Close();
  return _control->ReadReply();
}

}  // namespace Tevo::Components::Logging::Ftp
