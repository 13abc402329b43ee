# Turns a text file of term keys into a header: one constant a key, in the namespaces of its category and sub-category.
# term_key_table(NAME) reads Scripts/Base/Localization/NAME.txt, whose first lines tell its form, and makes
# "Scripts/Base/Localization/NAME.h" in the folder that every target may include from.
function(term_key_table name)
  set(keys ${CMAKE_SOURCE_DIR}/Scripts/Base/Localization/${name}.txt)
  set(header ${CMAKE_BINARY_DIR}/Generated/Scripts/Base/Localization/${name}.h)
  add_custom_command(OUTPUT ${header} DEPENDS ${keys} ${CMAKE_SOURCE_DIR}/Tools/TermKeys.cmake
    COMMAND ${CMAKE_COMMAND} -DNAME=${name} -DKEYS=${keys} -DHEADER=${header} -P ${CMAKE_SOURCE_DIR}/Tools/TermKeys.cmake VERBATIM)
  add_custom_target(${name} DEPENDS ${header})
endfunction()

if(NOT CMAKE_SCRIPT_MODE_FILE STREQUAL CMAKE_CURRENT_LIST_FILE)
  return()
endif()

file(STRINGS ${KEYS} lines REGEX "^[^#]")
set(body "")
set(close "")
foreach(line IN LISTS lines)
  if(line MATCHES "^([A-Z][A-Z0-9_]*)-([A-Z][A-Z0-9_]*)$")
    set(prefix ${line})
    string(APPEND body "${close}namespace ${CMAKE_MATCH_1}::${CMAKE_MATCH_2} {\n")
    set(close "}\n")
  elseif(line MATCHES "^ +([A-Z][A-Z0-9_=]* ?)+$")
    separate_arguments(names UNIX_COMMAND "${line}")
    foreach(name IN LISTS names)
      string(REGEX REPLACE "=.*" "" constant ${name})
      string(REGEX REPLACE ".*=" "" key ${name})
      string(APPEND body "inline constexpr TermKey ${constant} {\"${prefix}-${key}\"};\n")
    endforeach()
  else()
    message(FATAL_ERROR "${KEYS}: neither a category and sub-category nor names of keys: ${line}")
  endif()
endforeach()
file(WRITE ${HEADER} "#pragma once\n\n#include \"Scripts/Base/Localization/TermKey.h\"\n
namespace Morvek::${NAME} {\n${body}${close}}\n")
