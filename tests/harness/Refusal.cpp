/*
 * Keeps the reason of the latest refusal and prints it when gtest reports a failure that says no
 * more than "Actual: false".
 */
#include "harness/Refusal.h"

#include <iostream>

namespace Harness {

namespace {

struct ReasonPrinter : testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override { Reason.clear(); }
  void OnTestPartResult(const testing::TestPartResult& result) override {
    const bool isUnexplained = std::string_view(result.message()).find("Actual: false\n") != std::string_view::npos;
    if (isUnexplained && !Reason.empty()) std::cout << "Last refusal: " << Reason << std::endl;
    // Dropped after any reported result, so that an old reason can't be printed for a later
    // failure.
    Reason.clear();
  }
  std::string Reason;
};

// Runs before main, so the listener is in place when the first test starts.
ReasonPrinter& Printer = []() -> ReasonPrinter& {
  auto* printer = new ReasonPrinter;  // gtest deletes it.
  testing::UnitTest::GetInstance()->listeners().Append(printer);
  return *printer;
}();

}  // namespace

testing::AssertionResult Refusal(const std::string& reason) {
  Printer.Reason = reason;
  return testing::AssertionFailure() << reason;
}

}  // namespace Harness
