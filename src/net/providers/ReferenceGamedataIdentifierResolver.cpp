/*
 * Replaces the key of a gamedata identifier, when it is a named reference, with the text that the
 * host returns for it. A key that already holds a hash passes straight through; otherwise the
 * cache is tried before a download. The cache is read and written without a lock, so calls on one
 * resolver belong on one thread.
 */
#include "net/providers/ReferenceGamedataIdentifierResolver.h"

#include "platform/text/Text.h"

namespace Tevo::Components::Quarn {
namespace {

/// Whether one of its words is 40 lower-case hexadecimal digits.
bool HoldsHash(std::string text) {
  // Other characters become spaces, so quotes, slashes or a line end next to a hash do not hide
  // it. An underscore stays part of the word, and a run of 39 or 41 digits does not count.
  for (char& letter : text)
    if (!IsAsciiLetter(letter) && !IsAsciiDigit(letter) && letter != '_') letter = ' ';
  for (const std::string& word : Split(text, ' ', EmptyPieces::Drop))
    if (word.size() == 40 && word.find_first_not_of("0123456789abcdef") == word.npos) return true;
  return false;
}

}  // namespace

Task<ResolveGamedataIdentifierResult> ReferenceGamedataIdentifierResolver::ResolveGamedataIdentifier(
    GamedataIdentifier identifier) {
  using enum ResolveGamedataIdentifierError;
  if (HoldsHash(identifier.Key)) co_return identifier;
  _logger.LogFormat(1, "Attempting to resolved gamedata reference: {0}", identifier);
  const std::string reference = identifier.Key;
  if (const std::string* known = _cache.Find(reference)) {
    _logger.LogFormat(1, "Resolved gamedata reference from cache: {0} to {1}", reference, *known);
    identifier.Key = *known;
    co_return identifier;
  }

  const std::string address = DownloadURL::ForGamedataReference(_config.Hostname, identifier.Game, reference);
  _logger.LogFormat(1, "Downloading hash for gamedata reference: {0}", address);
  const DownloadResult body = co_await Download("gamedata reference", address);
  if (body.Rejected()) co_return ResolveGamedataIdentifierResult(NotFound, body.Message());
  if (!HoldsHash(body.Value())) {
    // The body may be anything the host sent, such as a whole error page, so the log gets only its
    // start.
    constexpr std::size_t longestQuote = 200;
    _logger.LogErrorFormat("Downloaded reference was invalid: {0}", body.Value().substr(0, longestQuote));
    co_return ResolveGamedataIdentifierResult(Invalid, "Failed to resolved reference from: {0} to a valid hash",
                                              reference);
  }
  _logger.LogFormat(1, "Resolved gamedata reference from: {0} to {1}", reference, body.Value());
  // Only an accepted answer is cached, so a failed reference is asked for again. An accepted one
  // stays for the resolver's lifetime, even if the name later points elsewhere on the host.
  identifier.Key = _cache[reference] = body.Value();
  co_return identifier;
}

}  // namespace Tevo::Components::Quarn
