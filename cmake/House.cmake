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

option(OATHVANE_FUZZ "Build for fuzzing, with clang++" OFF)
option(OATHVANE_SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)

# Another build folder's data folder: the game's data is taken from there instead of being made again. The sanitizers'
# build does so; with them in it, its own tools would draw and play for an hour.
set(OATHVANE_DATA "" CACHE PATH "Take the game's data from here")
if(OATHVANE_DATA)
  file(CREATE_LINK ${OATHVANE_DATA} ${PROJECT_BINARY_DIR}/data SYMBOLIC)
endif()

# The rules compute in single precision, one rounding a step: fused or reordered operations would
# change what players see.
add_compile_options(-Wall -Wextra -Werror -ffp-contract=off -fno-fast-math)
add_compile_definitions(QT_NO_KEYWORDS QT_NO_FOREACH)
if(OATHVANE_SANITIZE)
  string(REPLACE "-O2" "-O1" CMAKE_CXX_FLAGS_RELEASE "${CMAKE_CXX_FLAGS_RELEASE}")
  add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
  add_link_options(-fsanitize=address,undefined)
endif()
if(OATHVANE_FUZZ)
  add_compile_options(-fsanitize=fuzzer-no-link,address,undefined -fno-sanitize=function
                      -fno-sanitize-recover=undefined -Wno-error)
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

# room(NAME [MOC] [USES library…]): all sources of this folder, its subfolders included, as one library. MOC
# is for rooms with Qt objects. A subfolder with a CMakeLists.txt of its own is a room of its own.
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

# quick(ROOM…): for the rooms in which whole battles are played by the thousand. All code ends in one program, so that the
# compiler may join what other rooms keep apart.
function(quick)
  if(NOT OATHVANE_SANITIZE AND NOT OATHVANE_FUZZ)
    foreach(room IN LISTS ARGN)
      target_compile_options(${room} PRIVATE -O3 -fno-semantic-interposition -fvisibility=hidden)
    endforeach()
  endif()
endfunction()

# quick_memory(PROGRAM…): for whoever plays thousands of battles a second. The usual allocator would take a tenth of it.
find_library(TCMALLOC libtcmalloc_minimal.a)
function(quick_memory)
  if(TCMALLOC AND NOT OATHVANE_SANITIZE AND NOT OATHVANE_FUZZ)
    foreach(program IN LISTS ARGN)
      target_link_libraries(${program} PRIVATE ${TCMALLOC})
    endforeach()
  endif()
endfunction()

# tests(NAME [MOC] [USES library…]): the sources of this folder as one GoogleTest program that CTest runs.
function(tests name)
  program(${name} ${ARGN})
  target_link_libraries(${name} PRIVATE GTest::gtest_main GTest::gmock)
  add_test(NAME ${name} COMMAND ${name} WORKING_DIRECTORY ${PROJECT_BINARY_DIR})
  set_tests_properties(${name} PROPERTIES TIMEOUT 600)
endfunction()

# drawn(TEST…): these tests show pictures. Leaks aren't looked for in them: what draws, and Qt's scripts, leak by themselves.
function(drawn)
  set_tests_properties(${ARGN} PROPERTIES ENVIRONMENT ASAN_OPTIONS=detect_leaks=0)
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

# roster(OUT FILE…): a file that names these, and changes when one of them comes or goes. What is made of a whole folder
# depends on it as well: a file that has gone is never newer than what was made of it.
function(roster out)
  set(list ${CMAKE_CURRENT_BINARY_DIR}/roster.txt)
  file(CONFIGURE OUTPUT ${list} CONTENT "${ARGN}" @ONLY)
  set(${out} ${list} PARENT_SCOPE)
endfunction()

# qml(FOLDER): the looks of this folder and those below it (.qml, .js, qmldir, and shaders, baked) go to data/qml/FOLDER beside the game,
# where the game reads them at run time: a look can be changed without compiling. A file whose first line names an
# address ("// StoreUI.prefab", "// World.scene") is an asset and is listed.
function(qml folder)
  if(OATHVANE_DATA)
    return()
  endif()
  file(GLOB_RECURSE looks CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.qml ${CMAKE_CURRENT_SOURCE_DIR}/*.js
       ${CMAKE_CURRENT_SOURCE_DIR}/qmldir)
  file(GLOB shaders CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.frag ${CMAKE_CURRENT_SOURCE_DIR}/*.vert)
  string(REPLACE "/" "-" name ${folder})
  set(home ${PROJECT_BINARY_DIR}/data/qml/${folder})
  set(baked "")
  foreach(shader IN LISTS shaders)
    get_filename_component(file ${shader} NAME)
    add_custom_command(OUTPUT ${home}/${file}.qsb DEPENDS ${shader}
      COMMAND ${CMAKE_COMMAND} -E make_directory ${home}
      COMMAND Qt6::qsb --glsl "100 es,120,150" --hlsl 50 --msl 12 -o ${home}/${file}.qsb ${shader})
    list(APPEND baked ${home}/${file}.qsb)
  endforeach()
  set(stamp ${PROJECT_BINARY_DIR}/data/assets.d/qml-${name}.txt)
  add_custom_command(OUTPUT ${stamp} DEPENDS ${looks} ${PROJECT_SOURCE_DIR}/cmake/PublishQml.cmake
    COMMAND ${CMAKE_COMMAND} -DHOME=${home} -DFOLDER=qml/${folder} -DSTAMP=${stamp} "-DLOOKS=${looks}"
            -P ${PROJECT_SOURCE_DIR}/cmake/PublishQml.cmake VERBATIM)
  game_data(qml-${name} ${stamp} ${baked})
  lists_assets(${stamp})
endfunction()

# game_data(NAME FILE…): a target for files that the game reads. `assets` makes them all.
function(game_data name)
  add_custom_target(${name} ALL DEPENDS ${ARGN})
  set_property(GLOBAL APPEND PROPERTY GAME_DATA ${name})
endfunction()

# lists_assets(FILE): a file that the build makes, data/assets.d/NAME.txt by custom, names assets of the game: address,
# kind and file (relative to data/), separated by tabs. The game reads them all as data/assets.txt.
function(lists_assets file)
  set_property(GLOBAL APPEND PROPERTY ASSET_LISTS ${file})
endfunction()

# Called once, after all folders.
function(join_assets)
  if(OATHVANE_DATA)
    return()
  endif()
  get_property(parts GLOBAL PROPERTY ASSET_LISTS)
  set(list ${PROJECT_BINARY_DIR}/data/assets.txt)
  add_custom_command(OUTPUT ${list} DEPENDS ${parts} ${PROJECT_SOURCE_DIR}/cmake/JoinAssets.cmake
    COMMAND ${CMAKE_COMMAND} -DLIST=${list} "-DPARTS=${parts}" -P ${PROJECT_SOURCE_DIR}/cmake/JoinAssets.cmake VERBATIM
    COMMENT "Listing the game's assets")
  add_custom_target(assets ALL DEPENDS ${list})
  get_property(data GLOBAL PROPERTY GAME_DATA)
  add_dependencies(assets ${data})

  # Everything that code and looks ask for by name must be in it.
  set(checked ${PROJECT_BINARY_DIR}/names.checked)
  add_custom_command(OUTPUT ${checked}
    DEPENDS names oathvane ${list} ${PROJECT_SOURCE_DIR}/tools/names/filled-in.yaml
    COMMAND names ${PROJECT_SOURCE_DIR} ${PROJECT_BINARY_DIR}/data
    COMMAND ${CMAKE_COMMAND} -E touch ${checked}
    COMMENT "Looking for every name")
  add_custom_target(names_checked ALL DEPENDS ${checked})
endfunction()
