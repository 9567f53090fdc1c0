#pragma once

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <optional>
#include <vector>

#include "logging/ftp/FtpControlConnection.h"

namespace Tevo::Components::Logging::Ftp {

/// A small FTP client with passive data connections. Every operation blocks, and logs in first if need be. Files
/// travel in binary mode. A refusal is an FtpException, a failure of the socket a SocketError, and a name with a line
/// break or a ".." step an ArgumentError. For one thread at a time.
class FtpClient {
 public:
  FtpClient() = default;
  FtpClient(std::string server, std::string username, std::string password, int timeoutSeconds = 10, int port = 21)
      : Server(std::move(server)),
        Port(port),
        Username(std::move(username)),
        Password(std::move(password)),
        Timeout(timeoutSeconds) {}

  // These act from the next login on.
  std::string Server = "localhost";
  int Port = 21;
  std::string Username = "anonymous";
  /// Anonymous servers expect something like a mail address.
  std::string Password = "anonymous@example.invalid";
  /// In seconds, for each wait.
  int Timeout = 10;
  /// Writes every line to the console, but for the password.
  bool VerboseDebugging = false;
  /// The current folder, to which a new login returns.
  std::string RemotePath = ".";

  void Login();
  /// Tells the server that the session ends. The destructor only drops the connection.
  void Close();
  void SetBinaryMode(bool isBinary);

  void ChangeDir(const std::string& dirName);
  void MakeDir(const std::string& dirName) { Require("MKD", dirName, {250, 257}); }
  void RemoveDir(const std::string& dirName) { Require("RMD", dirName, {250}); }
  void DeleteFile(const std::string& fileName) { Require("DELE", fileName, {250}); }
  void RenameFile(const std::string& oldFileName, const std::string& newFileName, bool overwrite);
  /// Empty when nothing matches.
  std::vector<std::string> GetFileList(const std::string& mask = "*.*");
  std::int64_t GetFileSize(const std::string& fileName);

  /// Without a local name it takes the remote one. With `resume` it adds to what the local file holds.
  void Download(const std::string& remFileName, const std::string& locFileName = {}, bool resume = false);
  /// Into the current folder, under the last step of `destFilename`, or else of `fileName`.
  void Upload(const std::string& fileName, bool resume = false, const std::string& destFilename = {});
  /// Into a remote folder of the same name, which is made if need be.
  void UploadDirectory(const std::string& path, bool recurse, const std::string& mask = "*.*");
  void WriteFile(const std::string& remoteFileName, std::string_view data) { Store("STOR", remoteFileName, data); }
  void AppendFile(const std::string& remoteFileName, std::string_view data) { Store("APPE", remoteFileName, data); }

 private:
  using Codes = std::initializer_list<int>;

  FtpControlConnection& Control();
  FtpReply Ask(const std::string& verb, const std::string& name);
  FtpReply Require(const std::string& verb, const std::string& name, Codes codes);
  static FtpReply Expect(FtpReply reply, Codes codes);
  void SignIn();
  void NoteCurrentFolder();

  /// Gives the offset at which the next transfer begins: 0 when the server cannot resume.
  std::int64_t Restart(std::int64_t offset);
  /// Runs the part between a transfer's two replies, and returns the second.
  FtpReply Transfer(TcpConnection& data, const std::function<void()>& moveBytes);
  void Store(const std::string& verb, const std::string& remoteFileName, std::string_view bytes);

  std::optional<FtpControlConnection> _control;
};

}  // namespace Tevo::Components::Logging::Ftp
