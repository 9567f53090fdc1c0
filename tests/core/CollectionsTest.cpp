/*
 * Pins down how the collection helpers behave at their edges: an intrusive linked list, list
 * helpers, queries on optional lists, a read-only view and a dictionary that is stored as two
 * lists. The linked list tests share a few wagons and two trains, and read a train through one
 * helper that also verifies its links. Elsewhere each test builds its own data.
 */
#include "CoreTest.h"
#include "core/collections/DoubleLinkedList.h"
#include "core/collections/IListExtensions.h"
#include "core/collections/ListExtensions.h"
#include "core/collections/ReadOnlyDictionary.h"
#include "core/collections/SerializableDictionary.h"
#include "platform/types/FieldCopier.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities {
namespace {

// The links sit in the wagon itself, so a wagon can be in one list at a time and the list holds
// pointers to it.
struct Wagon : ILink<Wagon> {
  Wagon(char name) : Name(name) {}
  char Name;
};

class LinkedLists : public CoreTest {
 protected:
  /// Also checks the links backwards and the count.
  static std::string Names(const DoubleLinkedList<Wagon>& list) {
    // The backward walk puts each name in front, so both strings are equal exactly when the two
    // directions visit the same wagons in the same order.
    std::string forward, backward;
    for (const Wagon* wagon : list) forward += wagon->Name;
    for (const Wagon* wagon = list.PeekLast(); wagon; wagon = wagon->Previous) backward.insert(0, 1, wagon->Name);
    EXPECT_EQ(forward, backward);
    EXPECT_EQ(list.Count(), std::ssize(forward));
    return forward;
  }

  // Declared before the trains and therefore destroyed after them, so the trains never outlive the
  // wagons they point to.
  Wagon _a{'a'}, _b{'b'}, _c{'c'}, _x{'x'};
  DoubleLinkedList<Wagon> _train, _other;
};

TEST_F(LinkedLists, AppendPutsTheOtherListInFront) {
  _train.AddLast(&_x);
  _other.AddLast(&_b);
  _other.AddLast(&_c);
  _other.AddFirst(&_a);
  // The wagons are moved, not copied: abc goes in front of x and the other train is left empty.
  _train.Append(&_other);
  EXPECT_EQ(Names(_train), "abcx");
  EXPECT_EQ(Names(_other), "");
  _train.Remove(&_b);
  EXPECT_EQ(_train.RemoveLast(), &_x);
  EXPECT_EQ(Names(_train), "ac");
  EXPECT_FALSE(_train.Contains(&_b));
}

TEST_F(LinkedLists, RefuseWhatWouldCorruptThem) {
  EXPECT_THROW(_train.RemoveFirst(), InvalidOperationError);
  _train.AddLast(&_x);
  _other.AddLast(&_a);
  _other.AddLast(&_b);
  // One wagon belongs to the other train and one to none; neither may be unlinked here, as that
  // would spoil a count or the other train's links.
  for (Wagon* stranger : {&_a, &_c}) EXPECT_THROW(_train.Remove(stranger), InvalidOperationError);
  // A wagon that is already linked is refused, even when it is in this very list.
  for (Wagon* taken : {&_a, &_x}) EXPECT_THROW(_train.AddLast(taken), InvalidOperationError);
  EXPECT_THROW(_train.Append(&_train), InvalidOperationError);
  EXPECT_EQ(Names(_train), "x");
  EXPECT_EQ(Names(_other), "ab");
}

using Lists = CoreTest;

TEST_F(Lists, UnorderedRemovalFillsTheHoleFromTheEnd) {
  std::vector<std::string> list{"a", "b", "c", "d"};
  // The last element takes the freed place: a, b, c, d becomes d, b, c. Index 2 is then the end
  // itself, so c simply goes.
  EXPECT_TRUE(ListExtensions::RemoveUnordered(list, "a"));
  ListExtensions::RemoveUnorderedAt(list, 2);
  EXPECT_THAT(list, ElementsAre("d", "b"));
  EXPECT_THROW(ListExtensions::RemoveUnorderedAt(list, 2), OutOfRangeError);
  EXPECT_EQ(ListExtensions::ElementAtOrDefault(list, -1, "none"), "none");
}

TEST_F(Lists, AShuffleReachesEveryOrder) {
  std::map<std::string, int> orders;
  // Three letters have 6 orders. A fair shuffle misses a given one in 200 tries with a chance of
  // (5/6)^200, about 1 in 10^16, so the test does not fail by luck.
  for (int i = 0; i < 200; ++i) {
    std::string letters = "abc";
    ListExtensions::Shuffle(letters);
    ++orders[letters];
  }
  EXPECT_EQ(orders.size(), 6u);
}

TEST_F(Lists, AFailedDisposalStopsAndKeepsTheList) {
  struct Lease {
    // A throw in the conditional leaves before the assignment, so a failing lease stays
    // undisposed.
    void Dispose() { IsDisposed = Fails ? throw Error("stuck") : true; }
    bool Fails = false, IsDisposed = false;
  };
  std::vector<Lease> leases{{}, {.Fails = true}, {}};
  // The second lease throws: the first is done, the third is untouched, and the vector still has
  // its elements.
  EXPECT_THROW(ListExtensions::Dispose(leases), Error);
  EXPECT_TRUE(leases.at(0).IsDisposed && !leases.at(2).IsDisposed);
}

TEST_F(Lists, QueriesTakeOptionalListsAndRefuseMissingOnes) {
  using namespace IListExtensions;
  using Reward = std::pair<int, float>;
  std::optional<std::vector<Reward>> rewards;
  const std::function<bool(const Reward&)> noPredicate;
  EXPECT_EQ(FirstOrDefault(rewards), Reward());
  // Both arguments are missing here, and the list is the one reported, so it is checked first.
  EXPECT_THAT([&] { All(rewards, noPredicate); }, testing::ThrowsMessage<ArgumentNullError>("supplied list is null"));

  rewards = {{2, 0.5f}, {INT32_MAX, 1}, {2, 2}};
  EXPECT_THAT([&] { All(rewards, noPredicate); },
              testing::ThrowsMessage<ArgumentNullError>("supplied predicate is null"));
  // Two entries have the key 2; the first in list order wins.
  EXPECT_EQ(FindOrDefault(rewards, 2, &Reward::first).second, 0.5f);
  EXPECT_EQ(CountElements(*rewards, [](const Reward& reward) { return reward.first == 2; }), 2);
  // The sum wraps around: INT32_MAX + 4 is INT32_MIN + 3.
  EXPECT_EQ(Sum(rewards, &Reward::first), INT32_MIN + 3);
  // Swapping a and b in the difference sorts in descending order.
  Sort(rewards, [](const Reward& a, const Reward& b) { return b.second - a.second; });
  EXPECT_EQ(FirstOrDefault(rewards).second, 2);
}

using Dictionaries = CoreTest;

TEST_F(Dictionaries, AViewShowsItsOwnersChanges) {
  Dictionary<std::string, int> wallet;
  const ReadOnlyDictionary view(wallet);
  wallet["keys"] = 2;
  wallet["coins"] = 5;
  // Keys come in the order of insertion, not of the alphabet.
  EXPECT_THAT(view.Keys(), ElementsAre("keys", "coins"));
  EXPECT_EQ(view["coins"], 5);
  // Reading a missing key throws instead of adding an entry, as a view must not change its owner.
  EXPECT_THROW(view["gems"], KeyNotFoundError);
}

TEST_F(Dictionaries, AStoredOneTravelsAsTwoListsOfOneLength) {
  using Prices = SerializableDictionary<int, std::string>;
  Prices prices{{7, "seven"}, {3, "three"}}, copy{{1, "old"}};
  // The old entry of the target has to vanish; the copy replaces the content and does not merge
  // it.
  FieldCopier().CopyRecord(Register<Prices>(), &prices, &copy);
  EXPECT_TRUE(copy == prices);

  // Three keys now face two values. The mismatch is reported, and the dictionary is left empty
  // rather than half filled.
  Field<std::vector<int>>(copy, "_keys").push_back(9);
  EXPECT_THAT([&] { copy.OnAfterDeserialize(); }, testing::ThrowsMessage<Error>(HasSubstr("3 keys and 2 values")));
  EXPECT_TRUE(copy.empty());
}

}  // namespace
}  // namespace Tevo::Components::Utilities
