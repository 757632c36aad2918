# How every part of the game is compiled, and the few words with which a folder says what it is.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR})
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)

if(NOT CMAKE_BUILD_TYPE)
  set(CMAKE_BUILD_TYPE Release CACHE STRING "" FORCE)
endif()
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -g1")

option(OATHVANE_SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)

# The rules compute in single precision, one rounding a step: fused or reordered operations would
# change what players see.
add_compile_options(-Wall -Wextra -Werror -ffp-contract=off -fno-fast-math)
add_compile_definitions(QT_NO_KEYWORDS QT_NO_FOREACH)
if(OATHVANE_SANITIZE)
  add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
  add_link_options(-fsanitize=address,undefined)
endif()

find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER ${CCACHE})
endif()
find_program(LLD ld.lld)
if(LLD)
  add_link_options(-fuse-ld=lld)
endif()

# room(NAME [MOC] [USES library…]): all sources of this folder, its subfolders included, as one library.
# MOC is for rooms with Qt objects. A subfolder with a CMakeLists.txt of its own is a room of its own.
function(room name)
  cmake_parse_arguments(ROOM "MOC" "" "USES" ${ARGN})
  house_sources(sources)
  if(NOT sources)
    add_library(${name} INTERFACE)
    target_link_libraries(${name} INTERFACE ${ROOM_USES})
    target_include_directories(${name} INTERFACE ${PROJECT_SOURCE_DIR} ${PROJECT_BINARY_DIR})
    return()
  endif()
  add_library(${name} STATIC ${sources})
  target_link_libraries(${name} PUBLIC ${ROOM_USES})
  target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR} ${PROJECT_BINARY_DIR})
  if(ROOM_MOC)
    set_target_properties(${name} PROPERTIES AUTOMOC ON)
  endif()
endfunction()

# program(NAME [MOC] [USES library…]): the sources of this folder as one program in the build folder.
function(program name)
  cmake_parse_arguments(ROOM "MOC" "" "USES" ${ARGN})
  house_sources(sources)
  add_executable(${name} ${sources})
  target_link_libraries(${name} PRIVATE ${ROOM_USES})
  target_include_directories(${name} PRIVATE ${PROJECT_SOURCE_DIR} ${PROJECT_BINARY_DIR})
  if(ROOM_MOC)
    set_target_properties(${name} PROPERTIES AUTOMOC ON)
  endif()
endfunction()

# tests(NAME [MOC] [USES library…]): the sources of this folder as one GoogleTest program that CTest runs.
function(tests name)
  program(${name} ${ARGN})
  target_link_libraries(${name} PRIVATE GTest::gtest_main GTest::gmock)
  add_test(NAME ${name} COMMAND ${name} WORKING_DIRECTORY ${PROJECT_BINARY_DIR})
  set_tests_properties(${name} PROPERTIES TIMEOUT 600)
endfunction()

function(house_sources out)
  file(GLOB_RECURSE found CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp ${CMAKE_CURRENT_SOURCE_DIR}/*.h)
  file(GLOB_RECURSE inner CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*/CMakeLists.txt)
  foreach(list IN LISTS inner)
    get_filename_component(folder ${list} DIRECTORY)
    list(FILTER found EXCLUDE REGEX "^${folder}/")
  endforeach()
  if(NOT found MATCHES "\\.cpp")
    set(found "")
  endif()
  set(${out} ${found} PARENT_SCOPE)
endfunction()
