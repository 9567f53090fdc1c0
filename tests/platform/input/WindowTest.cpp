/*
 * Checks the window from both ends. A process without a display must end with one plain sentence,
 * and events pushed into SDL's own queue must come out as touches, keys, focus and a quit request.
 * Input and Application are read only after a Step, which carries the queued events over to them.
 */
#include <SDL2/SDL.h>
#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "platform/input/Input.h"
#include "platform/input/Window.h"
#include "platform/loop/Application.h"
#include "platform/rendering/Screen.h"
#include "platform/rendering/gl/Surface.h"

namespace Platform {
namespace {

using WindowTest = Harness::EngineTest;

TEST(WindowDeathTest, WithoutADisplayThereIsOnePlainSentence) {
  // This style starts the death test in a fresh process, so changing the environment there does
  // not touch the tests that follow.
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  const auto open = [] {
    setenv("SDL_VIDEODRIVER", "x11", true);
    unsetenv("DISPLAY");
    try {
      Window::Open("Test");
    } catch (const std::exception& error) {
      std::fputs(error.what(), stderr);
      std::_Exit(1);
    }
  };
  EXPECT_EXIT(open(), testing::ExitedWithCode(1), "^There is no display to open the game's window on");
}

TEST_F(WindowTest, PassesOnMouseKeysFocusAndClosing) {
  Gl::Surface::Offscreen();  // Chooses the video driver that needs no display.
  Window::Open("Test");
  EXPECT_EQ(Screen::Width() * 16, Screen::Height() * 9);
  const auto send = [](SDL_Event event) { SDL_PushEvent(&event); };

  send({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .state = SDL_PRESSED, .x = 10, .y = 20}});
  // SDL gives finger positions as fractions counted from the top left, so (1, 1) is the bottom
  // right corner. Engine heights count upwards, which makes it (Width, 0) below, and the large
  // finger id is replaced by a small one.
  send({.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 987654321, .x = 1, .y = 1}});
  send({.key = {.type = SDL_KEYDOWN, .state = SDL_PRESSED, .keysym = {.sym = SDLK_w}}});
  send({.key = {.type = SDL_KEYDOWN, .state = SDL_PRESSED, .keysym = {.sym = SDLK_UP}}});
  Step();
  ASSERT_EQ(Input::TouchCount(), 2);
  // The mouse stands for the middle of its pixel: 10 becomes 10.5, and 20 from the top becomes
  // Height - 20.5 from the bottom.
  EXPECT_LT(glm::distance(Input::PointerPosition(), Vector2(10.5f, Screen::Height() - 20.5f)), .01f);
  EXPECT_EQ(Input::Touches()[1].FingerId, 1);
  EXPECT_EQ(Input::Touches()[1].Position, Vector2(Screen::Width(), 0));
  EXPECT_TRUE(Input::KeyWentDown(Key('W')) && Input::KeyWentDown(Key::Up));

  send({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
  send({.type = SDL_QUIT});
  Step();
  EXPECT_EQ(Input::Touches()[0].Phase, TouchPhase::Cancelled);
  EXPECT_FALSE(Application::Current().HasFocus());
  EXPECT_TRUE(Application::Current().IsQuitRequested());
}

}  // namespace
}  // namespace Platform
