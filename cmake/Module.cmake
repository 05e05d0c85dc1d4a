# Defines a module of the app: a library with all C++ and QML files of one folder.
#
#   add_app_module(store
#     FOLDERS navigation …                      subfolders whose files belong to the module, too
#     TEMPLATES Prefabs/Store/Box Prefabs/Views/StorePanel=StoreView.qml …
#                                               views that C++ code loads by their resource path, and the file if it
#                                               has another name or is in a subfolder; a main screen becomes available
#                                               with the template that main_screens.h names
#     SINGLETONS Theme.qml                      QML types with a single object
#     RESOURCES foil.frag …                     other files that the QML types read
#     LIBS shell …                              the modules and libraries it depends on
#   )
#
# The QML module has the name of the folder with a capital letter: "import Store". All QML files but the templates are
# types that other QML files use by name.
function(get_qml_uri MODULE RESULT)
  string(SUBSTRING ${MODULE} 0 1 initial)
  string(SUBSTRING ${MODULE} 1 -1 rest)
  string(TOUPPER ${initial} initial)
  set(${RESULT} ${initial}${rest} PARENT_SCOPE)
endfunction()

# Finds files of the current folder, and updates the build when files are added or removed. The patterns should skip
# hidden files, because some editors use them as locks.
function(find_files RESULT)
  # Brackets in the project's own path aren't part of the pattern.
  string(REGEX REPLACE "([][])" "[\\1]" folder ${CMAKE_CURRENT_SOURCE_DIR})
  list(TRANSFORM ARGN PREPEND ${folder}/)
  file(GLOB files RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} CONFIGURE_DEPENDS ${ARGN})
  set(${RESULT} ${files} PARENT_SCOPE)
endfunction()

function(add_app_module NAME)
  if(TARGET zkl AND NOT CMAKE_CURRENT_SOURCE_DIR MATCHES "/tests/")
    message(FATAL_ERROR "The app wouldn't contain the module ${NAME}: list its folder before app")
  endif()
  cmake_parse_arguments(MODULE "" "" "FOLDERS;TEMPLATES;SINGLETONS;RESOURCES;LIBS;IMPORTS" ${ARGN})
  get_qml_uri(${NAME} uri)
  # QML types can use the types of all modules that this one depends on.
  set(dependencies QtQuick)
  foreach(library ${MODULE_LIBS})
    if(NOT library MATCHES "::")
      if(NOT TARGET ${library})
        message(FATAL_ERROR
          "${NAME} can't depend on ${library}, which isn't in a lower layer: see the top-level CMakeLists.txt")
      endif()
      get_qml_uri(${library} other)
      list(APPEND dependencies ${other})
    endif()
  endforeach()
  set(sources [!.]*.cpp [!.]*.h)
  set(qml [!.]*.qml)
  foreach(folder ${MODULE_FOLDERS})
    list(APPEND sources ${folder}/[!.]*.cpp ${folder}/[!.]*.h)
    list(APPEND qml ${folder}/[!.]*.qml)
  endforeach()
  find_files(sources ${sources})
  find_files(qml ${qml})
  # Types in subfolders belong to the same QML module.
  foreach(file ${qml})
    get_filename_component(name ${file} NAME)
    set_source_files_properties(${file} PROPERTIES QT_RESOURCE_ALIAS ${name})
  endforeach()
  foreach(template ${MODULE_TEMPLATES})
    string(REGEX REPLACE "=.*" "" path ${template})
    get_filename_component(file ${path}.qml NAME)
    if(template MATCHES "=(.*)")
      set(file ${CMAKE_MATCH_1})
    endif()
    if(NOT file IN_LIST qml)
      message(FATAL_ERROR "${NAME} has no file ${file}")
    endif()
    # A template isn't a type of the QML module, so it can have the same name as its C++ class.
    set_source_files_properties(${file} PROPERTIES QT_RESOURCE_ALIAS ${path}.qml QT_QML_SKIP_QMLDIR_ENTRY TRUE)
  endforeach()
  set_source_files_properties(${MODULE_SINGLETONS} PROPERTIES QT_QML_SINGLETON_TYPE TRUE)

  qt_add_library(${NAME} STATIC)
  # Most of the build time is spent on parsing Qt's headers, so eight source files are compiled together.
  set_target_properties(${NAME} PROPERTIES UNITY_BUILD ${UNITY} UNITY_BUILD_BATCH_SIZE 8)
  target_include_directories(${NAME} PUBLIC ${CMAKE_SOURCE_DIR} PRIVATE ${CMAKE_CURRENT_SOURCE_DIR})
  target_link_libraries(${NAME} PUBLIC Qt6::Core Qt6::Gui Qt6::Qml Qt6::Quick ${MODULE_LIBS})
  # Precompiled templates load faster but take longer to build. They are compiled to byte code only, because Qt 6.4
  # generates C++ code that crashes for some bindings.
  set_target_properties(${NAME} PROPERTIES QT_QMLCACHEGEN_ARGUMENTS --only-bytecode)
  set(cachegen)
  if(CMAKE_BUILD_TYPE STREQUAL Debug)
    set(cachegen NO_CACHEGEN)
  endif()
  qt_add_qml_module(${NAME}
    URI ${uri}
    VERSION 1.0
    RESOURCE_PREFIX /qml
    ${cachegen}
    DEPENDENCIES ${dependencies}
    IMPORTS ${MODULE_IMPORTS}
    SOURCES ${sources})
  # Newer versions of Qt would turn each folder of templates into a QML module of its own.
  set_target_properties(${NAME} PROPERTIES QT_QML_MODULE_NO_GENERATE_EXTRA_QMLDIRS TRUE)
  qt_target_qml_sources(${NAME} QML_FILES ${qml} RESOURCES ${MODULE_RESOURCES})
  # moc notices a new header only when a file that it already knows changes, so generate one that lists all sources.
  file(CONFIGURE OUTPUT sources.h CONTENT "// ${sources}\n")
  target_sources(${NAME} PRIVATE ${CMAKE_CURRENT_BINARY_DIR}/sources.h)
  check_layers(${NAME} ${sources} ${qml})
  set_property(GLOBAL APPEND PROPERTY APP_MODULES ${NAME})
  set_property(GLOBAL APPEND PROPERTY APP_MODULE_URIS ${uri})
endfunction()

# Makes the build fail if a file includes or imports a module from a higher layer. The linker wouldn't notice.
function(check_layers NAME)
  if(NOT above)
    return()
  endif()
  set(uris)
  foreach(folder ${above})
    get_filename_component(module ${folder} NAME)
    get_qml_uri(${module} uri)
    list(APPEND uris ${uri})
  endforeach()
  list(JOIN above "|" higher)
  list(JOIN below "|" lower)
  list(JOIN uris "|" uris)
  # A module's folder can be inside the folder of a higher module.
  set(forbidden "^#include .(?!(${lower})/[^/]+$)(${higher})/|^import (${uris})\\b")
  add_custom_command(OUTPUT layers_checked VERBATIM
    COMMAND sh -c "! grep -nP \"$@\" || { echo $0 uses a module from a higher layer: see the top-level CMakeLists.txt; exit 1; }"
      ${NAME} ${forbidden} ${ARGN}
    COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_CURRENT_BINARY_DIR}/layers_checked
    DEPENDS ${ARGN} WORKING_DIRECTORY ${CMAKE_CURRENT_SOURCE_DIR} COMMENT "Checking the layers that ${NAME} uses")
  target_sources(${NAME} PRIVATE ${CMAKE_CURRENT_BINARY_DIR}/layers_checked)
endfunction()

# Links all modules into a program and registers their QML types.
function(link_all_modules TARGET)
  get_property(modules GLOBAL PROPERTY APP_MODULES)
  get_property(uris GLOBAL PROPERTY APP_MODULE_URIS)
  set(code "#include <QtCore/qplugin.h>\n")
  foreach(module uri IN ZIP_LISTS modules uris)
    target_link_libraries(${TARGET} PUBLIC ${module} ${module}plugin)
    string(REPLACE "." "_" plugin ${uri})
    string(APPEND code "Q_IMPORT_PLUGIN(${plugin}Plugin)\n")
  endforeach()
  file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/${TARGET}_modules.cpp CONTENT "${code}")
  target_sources(${TARGET} PRIVATE ${CMAKE_CURRENT_BINARY_DIR}/${TARGET}_modules.cpp)
endfunction()
