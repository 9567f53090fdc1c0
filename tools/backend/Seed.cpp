/*
 * Builds the data that the backend starts with as JSON: the friends' accounts, a promo code, a new
 * user's mails and the rivals of a group. Nothing is kept here, so each call builds it afresh.
 */
#include "Seed.h"

#include "platform/text/Clock.h"
#include "platform/text/Format.h"

namespace Backend::Seed {
namespace {

JsonDict Currency(const char* id, int value) { return {{"type", "Currency"}, {"id", id}, {"value", value}}; }

JsonDict Metric(int id, std::int64_t value) { return {{"id", id}, {"value", value}}; }

}  // namespace

JsonDict State() {
  JsonDict users;
  // The key of a metric repeats its id: 0 holds the high score and 1 the runs.
  for (const Friend& person : Friends)
    users[person.Id] =
        JsonDict{{"socialIds", JsonDict{{"1", person.Id}}},
                 {"metrics", JsonDict{{"0", Metric(0, person.Highscore)}, {"1", Metric(1, person.Runs)}}}};
  return {{"users", users},
          {"promoCodes", JsonDict{{"WELCOME", JsonList{Currency("Coins", 2500), Currency("Keys", 3)}}}}};
}

JsonDict NewUser(const std::string& id) {
  const auto mail = [&](const char* mailId, const char* header, const char* body) {
    return JsonDict{{"id", mailId},
                    {"sent", DateText(Clock::UtcNow())},
                    {"sender", JsonDict{{"uid", "crew"}, {"name", "The crew"}}},
                    {"receiver", JsonDict{{"uid", id}, {"name", ""}}},
                    {"header", header},
                    {"body", body}};
  };
  JsonDict welcome = mail("welcome", "Welcome aboard!", "Here is a little something for your first runs.");
  welcome["attachments"] = JsonList{Currency("Coins", 500), Currency("Keys", 1)};
  // The code named here must be one of the promo codes in State.
  const JsonDict tip = mail("tip", "Psst...", "Try the promo code WELCOME in the settings.");
  return {{"mail", JsonDict{{"welcome", welcome}, {"tip", tip}}}};
}

JsonList Rivals() {
  JsonList rivals;
  std::int64_t score = 264'310;
  for (const char* name :
       {"Zara", "Kenji", "Lotte", "Amir", "Bea", "Oskar", "Priya", "Diego", "Freja", "Sam", "Ines"}) {
    // Counted before the rival is added, so the ids run from "rival-1" to "rival-11".
    rivals.push_back(JsonDict{{"uid", Format("rival-{0}", rivals.size() + 1)},
                              {"socialIds", JsonList()},
                              {"name", name},
                              {"scores", JsonDict{{"current", score}, {"past", score * 4 / 5}}}});
    // In whole numbers, rounded down: 264,310 is followed by 166,515 and 104,904, and the last of
    // the eleven gets 2,602.
    score = score * 63 / 100;
  }
  return rivals;
}

}  // namespace Backend::Seed
