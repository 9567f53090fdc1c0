/*
 * Checks hashing, text encodings, encryption, compression and identifiers against fixed expected
 * values, so that a change of format is noticed and not just a failed round trip. Where data can
 * also be read back, the tests go both ways. Bad input has to raise a particular error type:
 * FormatError for malformed data, CryptoError for what does not decrypt, ArgumentError for a wrong
 * size and OverflowError for output beyond the limit.
 */
#include <gmock/gmock.h>

#include "platform/crypto/Cipher.h"
#include "platform/crypto/Compression.h"
#include "platform/crypto/Digest.h"
#include "platform/crypto/Encoding.h"
#include "platform/crypto/Guid.h"

namespace Platform {
namespace {

TEST(Digest, MatchesThePublishedVectors) {
  EXPECT_EQ(Digest::Md5Hex("abc"), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(Digest::Sha1Hex("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
  EXPECT_EQ(Digest::Sha256Hex("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
  EXPECT_EQ(Digest::Md5Hex({}), "d41d8cd98f00b204e9800998ecf8427e");
}

TEST(Digest, StableHashDropsTheSignBit) {
  // Clearing the top bit turns 0xE4 into 0x64 and keeps the result non-negative as a 32-bit signed
  // number.
  EXPECT_EQ(Digest::StableHash("a"), 0x640C292C);  // FNV-1a gives 0xE40C292C.
}

TEST(Base64, WritesAndReadsEveryPadding) {
  // One, two and three bytes need two, one and no padding signs. The last case carries a zero
  // byte, which must not end the string early, and reaches the '/' at the end of the alphabet.
  const std::pair<std::string, std::string> cases[] = {
      {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foobar", "Zm9vYmFy"}, {FromHex("00fbff"), "APv/"}};
  for (const auto& [bytes, text] : cases) {
    EXPECT_EQ(ToBase64(bytes), text);
    EXPECT_EQ(FromBase64(text), bytes);
  }
  // White space is skipped even inside a group and before its padding.
  EXPECT_EQ(FromBase64(" Zm9v\r\nYg =="), "foob");
}

TEST(Encoding, RefusesMalformedText) {
  // Covers missing padding, padding with too little before it, text that goes on after the padding
  // and foreign characters. The last text is four bytes long, so its length is right and just its
  // characters are wrong.
  for (const char* text : {"Zg", "Zg=", "Z===", "Zg==Zg==", "Zm9*", "====", "\xC3\xA9gg"})
    EXPECT_THROW(FromBase64(text), FormatError) << text;
  // An odd number of digits is refused, and so are a sign and a leading blank, which common number
  // parsers let through.
  for (const char* text : {"0", "0g", "-1", " 1"}) EXPECT_THROW(FromHex(text), FormatError) << text;
}

const std::string Key = FromHex("603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4");
const std::string Vector = FromHex("000102030405060708090a0b0c0d0e0f");

TEST(Aes256, MatchesThePublishedVectorAndPadsAWholeBlock) {
  const std::string plain = FromHex("6bc1bee22e409f96e93d7e117393172a");
  const std::string cipher = Aes256::Encrypt(plain, Key, Vector);
  // The 16 bytes of plain text fill a block exactly, so the padding takes a whole second one: 16 +
  // 16 = 32. The published value covers the first block, hence StartsWith.
  EXPECT_EQ(cipher.size(), 32u);
  EXPECT_THAT(ToHex(cipher), testing::StartsWith("f58c4c04d6e5f1ba779eabfb5f7bfbd6"));
  EXPECT_EQ(Aes256::Decrypt(cipher, Key, Vector), plain);
}

TEST(Aes256, RefusesWhatDoesNotDecrypt) {
  const std::string cipher = Aes256::Encrypt("three lanes", Key, Vector);
  EXPECT_THROW(Aes256::Decrypt(cipher, std::string(32, 'k'), Vector), CryptoError);
  // Without its first byte the text is 15 bytes long and no longer a whole block.
  EXPECT_THROW(Aes256::Decrypt(cipher.substr(1), Key, Vector), CryptoError);
  EXPECT_THROW(Aes256::Decrypt("", Key, Vector), CryptoError);
  EXPECT_THROW(Aes256::Decrypt(cipher, "short", Vector), ArgumentError);
}

TEST(DeriveKey, MatchesThePublishedVector) {
  // The 25 bytes asked for are compared as 50 hex digits. That length is no multiple of the digest
  // sizes 16, 20 and 32, so the last block has to be cut.
  EXPECT_EQ(ToHex(DeriveKey("passwordPASSWORDpassword", "saltSALTsaltSALTsaltSALTsaltSALTsalt", 4096, 25)),
            "3d2eec4fe41c849b80c8d83662c0e44a8b291a964cf2f07038");
}

TEST(Compression, ReadsWhatAnotherProgramPacked) {
  EXPECT_EQ(Compression::GUnzip(FromHex("1f8b0800000000000003cb48cdc9c9070086a6103605000000"), 100), "hello");
  EXPECT_EQ(Compression::Inflate(FromHex("cb48cdc9c90700"), 100), "hello");
}

TEST(Compression, TheLimitIsExact) {
  // Output of exactly the limit passes and one byte more is refused. With size 0 the limit means
  // no bytes at all, not "unlimited".
  for (const std::size_t size : {0, 1, 300'000}) {
    const std::string bytes(size, 'x');
    EXPECT_EQ(Compression::GUnzip(Compression::GZip(bytes), size), bytes);
    EXPECT_EQ(Compression::Inflate(Compression::Deflate(bytes), size), bytes);
    EXPECT_THROW(Compression::Inflate(Compression::Deflate(bytes + "x"), size), OverflowError);
  }
}

TEST(Compression, RefusesCutAndAlteredData) {
  std::string packed = Compression::GZip("a train, a ramp, a train, a ramp");
  for (std::size_t length = 0; length < packed.size(); ++length)
    EXPECT_THROW(Compression::GUnzip(packed.substr(0, length), 100), FormatError) << length;
  // A gzip stream ends in a four-byte checksum and a four-byte length. The fifth byte from the end
  // belongs to the checksum, so the packed data stays intact and just the comparison can fail.
  packed[packed.size() - 5] ^= 1;
  EXPECT_THROW(Compression::GUnzip(packed, 100), FormatError);
}

TEST(Guid, BytesHoldTheFirstThreeGroupsLittleEndian) {
  // The bytes 33 22 11 00 read as 00112233, 55 44 as 4455 and 77 66 as 6677, while the last eight
  // bytes keep their order.
  const std::string bytes = FromHex("33221100554477668899aabbccddeeff");
  EXPECT_EQ(Guid::FromBytes(bytes).ToString(), "00112233-4455-6677-8899-aabbccddeeff");
  EXPECT_EQ(Guid::FromBytes(bytes).ToBytes(), bytes);
  EXPECT_THROW(Guid::FromBytes("short"), ArgumentError);
}

TEST(Guid, RandomOnesAreVersionFourAndDiffer) {
  // Fourteen characters cover "xxxxxxxx-xxxx-", so the 4 stands at the version digit. The digit
  // after the next hyphen is 8, 9, a or b, which marks the variant.
  EXPECT_THAT(Guid::NewRandom().ToString(), testing::MatchesRegex("[0-9a-f-]{14}4[0-9a-f]{3}-[89ab][0-9a-f-]{16}"));
  EXPECT_NE(Guid::NewRandom(), Guid::NewRandom());
}

}  // namespace
}  // namespace Platform
