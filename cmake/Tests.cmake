# One test program for each folder of tests/ and of tests/platform/: core_tests, platform_physics_tests and so on.
find_package(GTest REQUIRED)
include(GoogleTest)
enable_testing()
add_precompiled_headers(test_headers ${COMMON_HEADERS} <gtest/gtest.h> <gmock/gmock.h>)
target_compile_options(test_headers PRIVATE -O0)
target_link_libraries(test_headers PRIVATE GTest::gmock)

file(GLOB sources CONFIGURE_DEPENDS tests/harness/*.cpp)
add_library(harness STATIC EXCLUDE_FROM_ALL ${sources})
target_include_directories(harness PUBLIC tests)
target_link_libraries(harness PUBLIC platform_lib GTest::gmock)
use_precompiled_headers(harness common_headers)

# The fixture that starts the whole game. The test programs from startup upwards may use it.
file(GLOB sources CONFIGURE_DEPENDS tests/harness/game/*.cpp tests/harness/bot/*.cpp)
add_library(game_harness STATIC EXCLUDE_FROM_ALL ${sources})
target_link_libraries(game_harness PUBLIC harness app_lib backend_lib)
use_precompiled_headers(game_harness common_headers)

function(add_test_program name library)
  add_executable(${name} EXCLUDE_FROM_ALL ${ARGN})
  target_compile_options(${name} PRIVATE -O0)
  if(library MATCHES "^(reporting|startup|offers|run|migration|screens|debug|app)_lib$")
    target_link_libraries(${name} PRIVATE game_harness)
  endif()
  target_link_libraries(${name} PRIVATE ${library} harness GTest::gmock_main)
  use_precompiled_headers(${name} test_headers)
  if(library MATCHES "^(net|account|controllers|startup|migration|screens|debug|app)_lib$")
    target_link_libraries(${name} PRIVATE backend_lib)  # For harness/LocalBackend.h.
  endif()
endfunction()

add_custom_target(tests)
add_custom_target(thread_tests)
function(add_test_folder path library)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS tests/${path}/*.cpp)
  if(NOT sources)
    return()
  endif()
  string(REPLACE "/" "_" name ${path}_tests)
  add_test_program(${name} ${library} ${sources})
  add_dependencies(tests ${name})

  # Programs that start the game over and over run in shards, side by side, and before the quick ones.
  if(FLAVOUR STREQUAL "check" AND path MATCHES "^(controllers|run|screens|debug|app)$")
    foreach(shard RANGE 5)
      add_test(NAME ${name}.${shard} COMMAND ${name} --gtest_brief=1)
      set_tests_properties(${name}.${shard} PROPERTIES COST 100 ENVIRONMENT "GTEST_TOTAL_SHARDS=6;GTEST_SHARD_INDEX=${shard}")
    endforeach()
    return()
  endif()
  add_test(NAME ${name} COMMAND ${name} --gtest_brief=1)

  # Tests with "Thread" in their name also run under the thread sanitizer.
  foreach(source IN LISTS sources)
    file(STRINGS ${source} crossing REGEX "^TEST.*Thread")
    if(crossing)
      add_dependencies(thread_tests ${name})
      set_tests_properties(${name} PROPERTIES LABELS threads)
    endif()
  endforeach()
endfunction()

file(GLOB modules CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/tests tests/platform/*)
foreach(module IN LISTS modules)
  if(module STREQUAL "platform/content")
    add_test_folder(${module} json_lib)  # Authored text is read by the game's parser.
  else()
    add_test_folder(${module} platform_lib)
  endif()
endforeach()
foreach(folder IN LISTS FOLDERS)
  if(NOT folder STREQUAL "platform")
    add_test_folder(${folder} ${folder}_lib)
  endif()
endforeach()

# tests/game plays the whole game for minutes on end, which only an optimised build does in good time.
# Other flavours can still build it, to run single tests.
file(GLOB sources CONFIGURE_DEPENDS tests/game/*.cpp)
add_test_program(game_tests app_lib ${sources})
target_compile_options(game_tests PRIVATE -Werror)  # As in `check`, with which nobody builds them.
add_dependencies(game_tests backend)
if(FLAVOUR STREQUAL "release")
  gtest_discover_tests(game_tests DISCOVERY_MODE PRE_TEST PROPERTIES LABELS game)
endif()

# A reader of outside bytes has tests/fuzz/<Name>Fuzz.cpp and stored cases in tests/fuzz/cases/<Name>Fuzz/.
# The fuzz flavour searches for new cases; the others replay the stored ones.
add_custom_target(fuzzers)
file(GLOB fuzzers CONFIGURE_DEPENDS tests/fuzz/*Fuzz.cpp)
foreach(source IN LISTS fuzzers)
  cmake_path(GET source STEM name)
  if(FLAVOUR STREQUAL "fuzz")
    add_program(${name} EXCLUDE_FROM_ALL ${source})
    target_link_options(${name} PRIVATE -fsanitize=fuzzer)
  else()
    add_program(${name} EXCLUDE_FROM_ALL ${source} tests/fuzz/Replay.cpp)
    add_test(NAME ${name} COMMAND ${name} ${CMAKE_SOURCE_DIR}/tests/fuzz/cases/${name})
    add_dependencies(tests ${name})
  endif()
  add_dependencies(fuzzers ${name})
endforeach()
