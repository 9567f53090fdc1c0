# The target `content` checks everything in content/ and packs it into package/, beside the folder of the programs.
file(GLOB_RECURSE content_files CONFIGURE_DEPENDS content/*)
# The list itself is a dependency too, so that deleting a file packs again.
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/content.list CONTENT "${content_files}" @ONLY)
add_custom_command(
  OUTPUT ${CMAKE_BINARY_DIR}/content.stamp
  COMMAND packer ${CMAKE_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/package
  COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/content.stamp
  DEPENDS packer ${content_files} ${CMAKE_BINARY_DIR}/content.list
  COMMENT "Checking and packing the content")
add_custom_target(content ALL DEPENDS ${CMAKE_BINARY_DIR}/content.stamp)

add_dependencies(tests content)
if(TARGET sundash)
  add_dependencies(sundash content)
endif()
