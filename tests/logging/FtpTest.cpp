#include <gmock/gmock.h>

#include <cstdio>

#include "harness/EngineTest.h"
#include "harness/Folders.h"
#include "harness/LoopbackServer.h"
#include "json/settings/SettingsRecords.h"
#include "logging/ftp/FtpLayer.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"
#include "platform/text/Clock.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Logging {
namespace {

using Ftp::FtpClient;
using Ftp::FtpException;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

bool WaitsUntil(const std::function<bool()>& condition) {
  for (int tries = 0; tries < 3000 && !condition(); ++tries) std::this_thread::sleep_for(std::chrono::milliseconds(10));
  return condition();
}

class FtpTest : public Harness::EngineTest {
 protected:
  void SetUp() override {
    const std::string portFile = Local.Path() / "port";
    const std::string script = Harness::SourceFolder() / "tests/logging/ftp_server.py";
    _server =
        popen(Format("/usr/bin/python3 '{0}' '{1}' '{2}'", script, Remote.Path().string(), portFile).c_str(), "w");
    ASSERT_TRUE(WaitsUntil([&] { return Files::Exists(portFile); })) << "The FTP server has not started.";
    Client.Port = std::stoi(Files::ReadText(portFile));
  }
  ~FtpTest() override { pclose(_server); }

  /// With every byte value, so also with line ends that text mode would change.
  static std::string Bytes(int count) {
    std::string bytes;
    for (int index = 0; index < count; ++index) bytes += static_cast<char>(index % 251);
    return bytes;
  }
  LogFTPSettings Settings() const {
    return {.StoreLogsFtpUri = Format("ftp://127.0.0.1:{0}/{{0}}-{{1}}", Client.Port),
            .Username = "ann",
            .Password = "secret"};
  }

  Harness::TemporaryFolder Local, Remote;
  FtpClient Client{"127.0.0.1", "ann", "secret"};

 private:
  FILE* _server = nullptr;
};

TEST_F(FtpTest, FilesTravelWholeBothWaysAndResume) {
  const std::string bytes = Bytes(100'000), local = Local.Path() / "a.bin", remote = Remote.Path() / "a.bin";
  Files::Write(local, bytes);
  for (const std::string& before : {bytes.substr(0, 700), bytes + "longer"}) {
    Files::Write(remote, before);
    Client.Upload(local, true);
    EXPECT_EQ(Files::ReadBytes(remote), bytes);
  }
  EXPECT_EQ(Client.GetFileSize("a.bin"), 100'000);

  Files::Write(local, bytes + "longer");
  Client.Download("a.bin", local);
  EXPECT_EQ(Files::ReadBytes(local), bytes);
  Files::Write(local, "kept");
  Client.Download("a.bin", local, true);
  EXPECT_EQ(Files::ReadBytes(local), "kept" + bytes.substr(4));
  Client.Upload(local, true);
  EXPECT_EQ(Files::ReadBytes(remote), bytes) << "Of the same size, it counts as complete.";

  EXPECT_THROW(Client.Download("none", local), FtpException);
  EXPECT_EQ(Files::Size(local), 100'000);
}

TEST_F(FtpTest, FoldersAreUploadedListedWholeAndTidied) {
  for (int index = 0; index < 60; ++index)
    Files::Write(Local.Path() / Format("tree/a-rather-long-name-{0}.txt", index), "x", {.CreateFolders = true});
  Files::Write(Local.Path() / "tree/twig/leaf.txt", "green", {.CreateFolders = true});
  Files::Write(Local.Path() / "tree/twig/bug.png", "red");
  Client.UploadDirectory(Local.Path() / "tree", true, "*.txt");
  EXPECT_EQ(Client.RemotePath, "/");
  EXPECT_EQ(Client.GetFileList("tree").size(), 61u);

  Client.ChangeDir("tree/twig");
  Client.Close();
  Client.WriteFile("bud.txt", "small");
  EXPECT_THAT([&] { Client.RenameFile("bud.txt", "leaf.txt", false); },
              ThrowsMessage<FtpException>("File already exists"));
  Client.RenameFile("bud.txt", "flower.txt", false);
  Client.DeleteFile("leaf.txt");
  EXPECT_THAT(Client.GetFileList("/tree/twig"), ElementsAre("flower.txt"));
  EXPECT_THROW(Client.RemoveDir("/tree"), FtpException);
}

TEST_F(FtpTest, RefusesSmuggledCommandsAndNeverShowsThePassword) {
  Client.VerboseDebugging = true;
  Client.WriteFile("keep", "me");
  for (const char* name : {"a\r\nDELE keep", "a\nDELE keep", "/../a", "a/../../b"})
    EXPECT_THROW(Client.MakeDir(name), ArgumentError) << name;
  EXPECT_THAT(Client.GetFileList("/"), ElementsAre("keep"));
  const std::string trace = Join("\n", Lines.TakeInfos());
  EXPECT_THAT(trace, HasSubstr("PASS *"));
  EXPECT_THAT(trace, Not(HasSubstr("secret")));

  Client.Password = "wrong";
  EXPECT_THROW(Client.Login(), FtpException);
  const Harness::DeadPort nobody;
  Client.Port = nobody.Port();
  EXPECT_THAT([&] { Client.Login(); }, ThrowsMessage<FtpException>("Couldn't connect to remote server"));
  Lines.TakeErrors();
}

TEST_F(FtpTest, TheLayersThreadAppendsInOrderAndKeepsWhatFailed) {
  const ManualClock now(DateTime(2026, 1, 1), "UTC");
  const std::string file = Remote.Path() / "logs-ann/134116992000000000.txt";
  FtpLayer layer(Settings());
  for (const char* piece : {"one\n", "two\n", "three\n"}) layer.AppendLogFileAsync("ann", piece);
  ASSERT_TRUE(WaitsUntil([&] { return !layer.ActivelySending(); }));
  EXPECT_EQ(Files::ReadBytes(file), "one\ntwo\nthree\n");

  Files::Delete(file);
  Folders::Create(file);
  layer.AppendLogFileAsync("bo", "four\n");
  ASSERT_TRUE(WaitsUntil([&] { return !layer.ActivelySending(); }));
  EXPECT_EQ(layer.PendingRequests(), 1);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("Log.FTPLayer exception")));

  Folders::Delete(file);
  layer.SendData();
  ASSERT_TRUE(WaitsUntil([&] { return !layer.ActivelySending(); }));
  layer.AppendLogFileAsync("bo", "five\n");
  ASSERT_TRUE(WaitsUntil([&] { return !layer.ActivelySending(); }));
  EXPECT_EQ(Files::ReadBytes(file), "four\nfive\n");
}

}  // namespace
}  // namespace Tevo::Components::Logging
