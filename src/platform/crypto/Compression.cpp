/*
 * Packs and unpacks bytes with zlib. The public functions only choose the framing and share Pack
 * and Unpack. Pack asks for the largest possible size beforehand and compresses in a single step,
 * while Unpack grows its output until the stream ends or the limit is passed.
 */
#include "platform/crypto/Compression.h"

#define ZLIB_CONST
#include <zlib.h>

#include <algorithm>
#include <limits>

#include "platform/base/Errors.h"
#include "platform/base/ScopeExit.h"

namespace Platform::Compression {
namespace {

/// zlib takes the framing as a variation of the window size.
enum Framing { Bare = -MAX_WBITS, WithGZipHeader = MAX_WBITS + 16 };

constexpr std::size_t LargestSize = std::numeric_limits<int>::max();

// The stream only points at the input, which must outlive it. It is returned before zlib sets it
// up, since zlib's state then points back at the stream and a later copy would not work.
z_stream StreamOver(std::string_view input) {
  if (input.size() > LargestSize) throw ArgumentError("The data is too long.");
  z_stream stream{};
  stream.next_in = reinterpret_cast<const Bytef*>(input.data());
  stream.avail_in = static_cast<uInt>(input.size());
  return stream;
}

void GrowOutput(z_stream& stream, std::string& output, std::size_t size) {
  // Resizing may move the buffer, so the write position is worked out anew from the count of bytes
  // written so far.
  output.resize(size);
  stream.next_out = reinterpret_cast<Bytef*>(output.data()) + stream.total_out;
  stream.avail_out = static_cast<uInt>(size - stream.total_out);
}

std::string Pack(std::string_view bytes, Framing framing) {
  constexpr int MemoryLevel = 8;
  z_stream stream = StreamOver(bytes);
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, framing, MemoryLevel, Z_DEFAULT_STRATEGY) != Z_OK)
    throw std::bad_alloc();
  const ScopeExit release([&] { deflateEnd(&stream); });

  std::string packed;
  GrowOutput(stream, packed, deflateBound(&stream, bytes.size()));
  if (deflate(&stream, Z_FINISH) != Z_STREAM_END) throw Error("The data could not be compressed.");
  packed.resize(stream.total_out);
  return packed;
}

std::string Unpack(std::string_view packed, Framing framing, std::size_t maxSize) {
  z_stream stream = StreamOver(packed);
  if (inflateInit2(&stream, framing) != Z_OK) throw std::bad_alloc();
  const ScopeExit release([&] { inflateEnd(&stream); });

  maxSize = std::min(maxSize, LargestSize);
  // With 100 packed bytes and a limit of 1000, the buffer has 656 bytes at first and 1001 next. A
  // result of 1000 bytes leaves one to spare; a 1001st byte passes the limit and throws.
  const std::size_t firstGuess = packed.size() * 4 + 256;
  std::string bytes;
  for (int status = Z_OK; status != Z_STREAM_END;) {
    // Room for one byte too many tells a result of exactly the limit from a larger one.
    if (stream.avail_out == 0) GrowOutput(stream, bytes, std::min(std::max(bytes.size() * 2, firstGuess), maxSize + 1));
    status = inflate(&stream, Z_NO_FLUSH);
    if (stream.total_out > maxSize)
      throw OverflowError("The data unpacks to more than " + std::to_string(maxSize) + " bytes.");
    // With room for output but no input left, inflate returns Z_BUF_ERROR, which is how cut data
    // shows.
    if (status != Z_OK && status != Z_STREAM_END) throw FormatError("The compressed data is damaged or cut.");
  }
  bytes.resize(stream.total_out);
  return bytes;
}

}  // namespace

std::string GZip(std::string_view bytes) { return Pack(bytes, WithGZipHeader); }
std::string GUnzip(std::string_view packed, std::size_t maxSize) { return Unpack(packed, WithGZipHeader, maxSize); }
std::string Deflate(std::string_view bytes) { return Pack(bytes, Bare); }
std::string Inflate(std::string_view packed, std::size_t maxSize) { return Unpack(packed, Bare, maxSize); }

}  // namespace Platform::Compression
