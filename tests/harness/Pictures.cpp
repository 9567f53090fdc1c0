/*
 * Compares drawn pictures with stored ones, pixel by pixel and within a tolerance.
 * MatchesStoredPicture loads the expected picture from the checkout, leaves the judgement to
 * LookAlike, and on failure writes what was drawn to the build folder.
 */
#include "harness/Pictures.h"

#include <cstdlib>

#include "harness/Folders.h"
#include "platform/storage/Files.h"

namespace Harness {

using namespace Platform;

testing::AssertionResult LookAlike(const Pixels& actual, const Pixels& expected, PictureTolerance tolerance) {
  if (actual.Width != expected.Width || actual.Height != expected.Height) {
    return testing::AssertionFailure() << "The picture is " << actual.Width << " by " << actual.Height << " instead of "
                                       << expected.Width << " by " << expected.Height << ".";
  }
  int wrong = 0;
  for (int y = 0; y < actual.Height; ++y) {
    for (int x = 0; x < actual.Width; ++x) {
      const Color32 a = actual.At(x, y), b = expected.At(x, y);
      // The worst of the four channels decides, so a pixel counts once however many of them are
      // off.
      const int off = std::max({std::abs(a.r - b.r), std::abs(a.g - b.g), std::abs(a.b - b.b), std::abs(a.a - b.a)});
      wrong += off > tolerance.Channel;
    }
  }
  const int count = actual.Width * actual.Height;
  // With the default share, a picture of 1000 by 1000 pixels passes with 4000 wrong ones and fails
  // with 6000.
  return testing::AssertionResult(wrong <= count * tolerance.ShareOfWrongPixels)
         << wrong << " of " << count << " pixels differ.";
}

testing::AssertionResult MatchesStoredPicture(const Pixels& actual, const std::string& path,
                                              PictureTolerance tolerance) {
  const std::filesystem::path stored = SourceFolder() / path;
  // Any value of the variable counts, even "0". The comparison still runs, now against the file
  // just written.
  if (std::getenv("UPDATE_PICTURES")) Files::Write(stored, actual.EncodePng(), {.CreateFolders = true});

  const std::optional<Pixels> expected = Pixels::Decode(Files::TryReadBytes(stored).Content);
  // A picture that can't be decoded is a failure like any other, so the drawn one is still saved
  // below.
  testing::AssertionResult result = expected ? LookAlike(actual, *expected, tolerance)
                                             : testing::AssertionFailure() << path << " is no readable picture.";
  if (result) return result;
  const std::filesystem::path seen = BuildFolder() / "pictures" / stored.filename();
  Files::Write(seen, actual.EncodePng(), {.CreateFolders = true});
  return result << " What was drawn is in " << seen.string();
}

}  // namespace Harness
