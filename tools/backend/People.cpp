/*
 * Works out what the made-up players did from the date and their names alone, so the same moment
 * gives the same answer and nothing is stored. The chance in it comes from Luck, which turns words
 * into a fraction. For a tournament, the country picks a list of names, one shuffle ranks them by
 * skill, a second one picks who plays that week, and each score is the best of the simulated runs
 * that are over by then.
 */
#include "People.h"

#include <algorithm>
#include <vector>

#include "platform/crypto/Digest.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Backend::People {
namespace {

// Must not exceed the number of names in a team, because RivalsIn steps this far into the shuffled
// list. Each team has 14 names, so three sit out each week.
constexpr std::size_t RivalsInGroup = 11;

struct Team {
  const char* Countries;
  const char* Names;
};

constexpr Team Teams[] = {
    {"us gb ca au", "Zoe Harvey Grace Mason Ruby Elliot Hazel Jude Piper Theo Daisy Rory Maeve Finley"},
    {"de at ch", "Lotte Emil Frieda Anton Mila Jonas Greta Moritz Ida Oskar Paula Henri Leni Bruno"},
    {"dk", "Freja Alfred Karla Viggo Alma Malthe Ellen Storm Asta Villads Signe Aksel Liva Bertram"},
    {"fr", "Louise Gaspard Jade Hugo Manon Basile Romane Marius Capucine Léon Inès Achille Margaux Côme"},
    {"it", "Giulia Tommaso Ginevra Matteo Bea Pietro Chiara Elio Viola Nico Aurora Dario Marta Sandro"},
    {"es ar mx", "Lucía Diego Valentina Mateo Inés Bruno Camila Joaquín Alma Iker Renata Tadeo Elena Gael"},
    {"pt br", "Beatriz Caio Helena Davi Lívia Murilo Clara Téo Marina Enzo Iara Otávio Luana Rui"},
    {"ma eg sa", "Layla Amir Salma Omar Nour Karim Yasmin Ziad Hana Tarek Mariam Idris Dunya Sami"},
    {"ke", "Wanjiru Otieno Akinyi Kamau Njeri Kiprop Achieng Mwangi Makena Baraka Zawadi Jabali Neema Juma"},
    {"za", "Thandi Pieter Lerato Sipho Anika Bongani Naledi Ruan Zanele Kagiso Mieke Tumelo Ayanda Johan"},
    {"tr", "Elif Kerem Defne Emre Zeynep Kaan Asya Deniz Nehir Mert Ela Baran Selin Ozan"},
    {"in", "Priya Arjun Ananya Kabir Diya Rohan Meera Ishaan Kavya Dev Saanvi Vikram Tara Neel"},
    {"kr", "Jiwoo Minjun Seoyeon Dohyun Haeun Jihoon Sua Taeyang Nari Hyunwoo Yejin Siwoo Dasom Kangmin"},
    {"jp", "Aoi Kenji Hina Sota Yui Haruto Sakura Riku Mei Daiki Akari Ren Honoka Takumi"},
    {"cz", "Eliška Vojta Anežka Matěj Tereza Kuba Rozálie Ondra Klára Filip Běta Honza Žofie Štěpán"}};

// A country in no team gets the first one, so that its group has rivals too.
std::vector<std::string> TeamOf(const std::string& country) {
  for (const Team& team : Teams)
    if (Contains(team.Countries, country)) return Split(team.Names, ' ');
  return Split(Teams[0].Names, ' ');
}

/// The same names in another order for each occasion.
std::vector<std::string> Shuffled(std::vector<std::string> names, const std::string& occasion) {
  // Luck gives a name the same number at each comparison; a truly random one would break the order
  // that the sort relies on.
  std::ranges::sort(names, {}, [&](const std::string& name) { return Luck(occasion + name); });
  return names;
}

/// The best run so far of those that a rival does in that week, one in each twelfth of it. He gets better from Monday
/// on, so that the ranks stay open until the end.
std::int64_t BestOfWeek(const std::string& rival, double skill, DateTime weekEnd, DateTime now) {
  constexpr int runs = 12;
  std::int64_t best = 0;
  for (int run = 0; run < runs; ++run) {
    const std::string words = Format("{0} {1} {2}", rival, DateText(weekEnd), run);
    // Places the run within its own twelfth: run 5 with a luck of 0.5 gives 5.5 / 12, about 0.46
    // of the week, which is 3.8 days before its end.
    const double partOfWeek = (run + Luck(words + " moment")) / runs;
    const bool isOver = weekEnd.AddDays(7 * (partOfWeek - 1)) <= now;
    if (isOver) best = std::max(best, static_cast<std::int64_t>(skill * partOfWeek * (0.9 + 0.3 * Luck(words))));
  }
  return best;
}

/// Since a Monday before any day that the game can show.
double DaysUntil(DateTime now) { return std::max(0.0, (now - DateTime(2026, 1, 5)).TotalDays()); }

}  // namespace

double Luck(const std::string& words) {
  return Digest::StableHash(Digest::Sha1(words)) / 2147483648.0;  // Of similar words the plain hashes are similar.
}

const Friend* Find(std::string_view id) {
  const auto found = std::ranges::find(Friends, id, [](const Friend& person) { return std::string_view(person.Id); });
  return found == Friends.end() ? nullptr : &*found;
}

std::int64_t RunsOf(const Friend& person, DateTime now) {
  return static_cast<std::int64_t>(DaysUntil(now) * person.RunsPerDay);
}

std::int64_t HighscoreOf(const Friend& person, DateTime now) {
  // A record in each week, by more or by less, so that it never falls.
  const auto week = static_cast<std::int64_t>(DaysUntil(now) / 7);
  // With a WeeklyGain of 3100, week 1 gives from 6200 up to 9300 and week 2 starts at 9300, so the
  // ranges do not overlap.
  return static_cast<std::int64_t>(person.WeeklyGain * (week + 1 + Luck(Format("{0} {1}", person.Id, week))));
}

JsonList RivalsIn(const std::string& country, DateTime weekEnd, DateTime now) {
  constexpr double bestSkill = 400'000, skillOfTheNext = 0.7;
  const std::vector<std::string> team = Shuffled(TeamOf(country), country);  // The best first.
  // Tied to the end of the week, so the line-up changes weekly while the ranking within a country
  // stays.
  const std::vector<std::string> group = Shuffled(team, country + DateText(weekEnd));
  JsonList rivals;
  double skill = bestSkill;
  for (const std::string& name : team) {
    const std::string id = country + '-' + name;
    if (std::ranges::find(group, name) < group.begin() + RivalsInGroup) {
      // The past week is judged at its own end, so all twelve of its runs count.
      const DateTime lastWeekEnd = weekEnd.AddDays(-7);
      const JsonDict scores{{"current", BestOfWeek(id, skill, weekEnd, now)},
                            {"past", BestOfWeek(id, skill, lastWeekEnd, lastWeekEnd)}};
      rivals.push_back(JsonDict{{"uid", id}, {"socialIds", JsonList()}, {"name", name}, {"scores", scores}});
    }
    // Also for names that sit out, so that a rival keeps his skill from week to week: the third
    // has 400,000 * 0.7 * 0.7 = 196,000 whether or not the first two play.
    skill *= skillOfTheNext;
  }
  return rivals;
}

}  // namespace Backend::People
