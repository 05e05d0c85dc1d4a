# One room of the house: a library that holds a folder's C++ and QML side by side.
#
#   room(store
#     SOURCES store_view.cpp store_view.h …
#     QML StoreTile.qml …                       types that templates use by name
#     SINGLETONS Theme.qml                      the same, one object for all
#     TEMPLATES Prefabs/Views/StorePanel=StorePanel.qml …
#                                               views that the code loads by their resource path; a main screen
#                                               appears as soon as there is the one that scene_handler.cpp names
#     RESOURCES foil.frag …                     files that its types read
#     LIBS shell …                              the rooms and libraries it knows
#   )
#
# The QML module is named like the folder, with a capital: "import Store".
function(module_of ROOM RESULT)
  string(SUBSTRING ${ROOM} 0 1 initial)
  string(SUBSTRING ${ROOM} 1 -1 rest)
  string(TOUPPER ${initial} initial)
  set(${RESULT} ${initial}${rest} PARENT_SCOPE)
endfunction()

function(room NAME)
  if(TARGET zkl AND NOT CMAKE_CURRENT_SOURCE_DIR MATCHES "/tests/")
    message(FATAL_ERROR "The program would lack the room ${NAME}: list its folder before app")
  endif()
  cmake_parse_arguments(ROOM "" "" "SOURCES;QML;SINGLETONS;TEMPLATES;RESOURCES;LIBS;IMPORTS" ${ARGN})
  module_of(${NAME} uri)
  # The types of a room can be made of those of the rooms it knows.
  set(known QtQuick)
  foreach(library ${ROOM_LIBS})
    if(NOT library MATCHES "::")
      if(NOT TARGET ${library})
        message(FATAL_ERROR "${NAME} can't know ${library}, which doesn't lie below it: see the topmost CMakeLists.txt")
      endif()
      module_of(${library} other)
      list(APPEND known ${other})
    endif()
  endforeach()
  # Whatever folder it lies in, a type belongs to the whole room.
  foreach(file ${ROOM_QML})
    get_filename_component(name ${file} NAME)
    set_source_files_properties(${file} PROPERTIES QT_RESOURCE_ALIAS ${name})
  endforeach()
  foreach(template ${ROOM_TEMPLATES})
    string(REPLACE "=" ";" pair ${template})
    list(GET pair 0 path)
    list(GET pair 1 file)
    # It is no type of the module, so it may bear the name of the class that it is a view of.
    set_source_files_properties(${file} PROPERTIES QT_RESOURCE_ALIAS ${path}.qml QT_QML_SKIP_QMLDIR_ENTRY TRUE)
    list(APPEND ROOM_QML ${file})
  endforeach()
  set_source_files_properties(${ROOM_SINGLETONS} PROPERTIES QT_QML_SINGLETON_TYPE TRUE)

  qt_add_library(${NAME} STATIC)
  # Most of a file's building time goes into Qt's headers, so eight files of a room read them together.
  set_target_properties(${NAME} PROPERTIES UNITY_BUILD ${UNITY} UNITY_BUILD_BATCH_SIZE 8)
  target_include_directories(${NAME} PUBLIC ${CMAKE_SOURCE_DIR} PRIVATE ${CMAKE_CURRENT_SOURCE_DIR})
  target_link_libraries(${NAME} PUBLIC Qt6::Core Qt6::Gui Qt6::Qml Qt6::Quick ${ROOM_LIBS})
  # Templates compiled ahead start faster and build slower. They are compiled to byte code only: of what Qt 6.4 makes
  # C++ of, some bindings end the program.
  set_target_properties(${NAME} PROPERTIES QT_QMLCACHEGEN_ARGUMENTS --only-bytecode)
  set(ahead)
  if(CMAKE_BUILD_TYPE STREQUAL Debug)
    set(ahead NO_CACHEGEN)
  endif()
  qt_add_qml_module(${NAME}
    URI ${uri}
    VERSION 1.0
    RESOURCE_PREFIX /qml
    ${ahead}
    DEPENDENCIES ${known}
    IMPORTS ${ROOM_IMPORTS}
    SOURCES ${ROOM_SOURCES})
  # The folders of templates are no modules of their own, as newer versions of Qt would have it.
  set_target_properties(${NAME} PROPERTIES QT_QML_MODULE_NO_GENERATE_EXTRA_QMLDIRS TRUE)
  qt_target_qml_sources(${NAME} QML_FILES ${ROOM_QML} ${ROOM_SINGLETONS} RESOURCES ${ROOM_RESOURCES})
  refuse_circles(${NAME} ${ROOM_SOURCES} ${ROOM_QML} ${ROOM_SINGLETONS})
  set_property(GLOBAL APPEND PROPERTY ROOMS ${NAME})
  set_property(GLOBAL APPEND PROPERTY ROOM_URIS ${uri})
endfunction()

# Ends the build where a file of the room names one that lies above it: a linker wouldn't mind.
function(refuse_circles NAME)
  if(NOT above)
    return()
  endif()
  set(uris)
  foreach(folder ${above})
    get_filename_component(room ${folder} NAME)
    module_of(${room} uri)
    list(APPEND uris ${uri})
  endforeach()
  list(JOIN above "|" higher)
  list(JOIN below "|" lower)
  list(JOIN uris "|" uris)
  # A folder may lie in that of a higher room.
  set(circle "^#include .(?!(${lower})/[^/]+$)(${higher})/|^import (${uris})\\b")
  add_custom_command(OUTPUT floor VERBATIM
    COMMAND sh -c "! grep -nP \"$@\" || { echo $0 knows a room above it: see the topmost CMakeLists.txt; exit 1; }"
      ${NAME} ${circle} ${ARGN}
    COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_CURRENT_BINARY_DIR}/floor
    DEPENDS ${ARGN} WORKING_DIRECTORY ${CMAKE_CURRENT_SOURCE_DIR} COMMENT "Looking for what ${NAME} knows above it")
  target_sources(${NAME} PRIVATE ${CMAKE_CURRENT_BINARY_DIR}/floor)
endfunction()

# Links every room into a program and makes its QML known there.
function(use_all_rooms TARGET)
  get_property(rooms GLOBAL PROPERTY ROOMS)
  get_property(uris GLOBAL PROPERTY ROOM_URIS)
  set(code "#include <QtCore/qplugin.h>\n")
  foreach(room uri IN ZIP_LISTS rooms uris)
    target_link_libraries(${TARGET} PUBLIC ${room} ${room}plugin)
    string(REPLACE "." "_" plugin ${uri})
    string(APPEND code "Q_IMPORT_PLUGIN(${plugin}Plugin)\n")
  endforeach()
  file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/${TARGET}_rooms.cpp CONTENT "${code}")
  target_sources(${TARGET} PRIVATE ${CMAKE_CURRENT_BINARY_DIR}/${TARGET}_rooms.cpp)
endfunction()
