/*
 * Checks that the key made for a state folder decodes as an encryption key, comes back the same
 * for that folder and differs for another one.
 */
#include <gtest/gtest.h>

#include "backend/Secrets.h"
#include "harness/Folders.h"
#include "net/storage/Encrypters.h"

namespace {

TEST(BackendSecretsTest, EachStateFolderKeepsAKeyOfItsOwnThatTheGameCanUse) {
  const Harness::TemporaryFolder folder, other;
  const std::string key = Backend::ObjectEncryptionKeyIn(folder.Path());
  EXPECT_TRUE(Tevo::Components::Quarn::AES256Encrypter::EncryptionKey::Decode(key));
  EXPECT_EQ(Backend::ObjectEncryptionKeyIn(folder.Path()), key);
  EXPECT_NE(Backend::ObjectEncryptionKeyIn(other.Path()), key);
}

}  // namespace
