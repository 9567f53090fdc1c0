# Outside libraries. Only src/platform sees their headers.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
pkg_check_modules(OUTSIDE REQUIRED sdl2 glesv2 freetype2 harfbuzz fribidi icu-i18n icu-uc libcurl libcrypto zlib stb bullet)

execute_process(COMMAND g++ -print-file-name=libbacktrace.a OUTPUT_VARIABLE BACKTRACE_LIBRARY OUTPUT_STRIP_TRAILING_WHITESPACE)
execute_process(COMMAND g++ -print-file-name=include/backtrace.h OUTPUT_VARIABLE BACKTRACE_HEADER OUTPUT_STRIP_TRAILING_WHITESPACE)
# The header lies among g++'s own, which another compiler must not see.
configure_file(${BACKTRACE_HEADER} ${CMAKE_BINARY_DIR}/outside/backtrace.h COPYONLY)

function(use_outside_libraries target)
  target_include_directories(${target} SYSTEM PRIVATE ${OUTSIDE_INCLUDE_DIRS} ${CMAKE_BINARY_DIR}/outside)
  target_link_libraries(${target} PRIVATE ${OUTSIDE_LINK_LIBRARIES} ${BACKTRACE_LIBRARY} atomic Threads::Threads)
endfunction()
