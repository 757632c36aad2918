# Fails when a word of a screen has no Chinese.
configure_file(${WORDS} ${COPY} COPYONLY)
execute_process(COMMAND ${LUPDATE} -silent -no-obsolete -locations none -extensions qml,cpp,h ${SPOKEN} -ts ${COPY}
  COMMAND_ERROR_IS_FATAL ANY)
file(READ ${COPY} found)
string(REGEX MATCHALL "<source>[^<]*</source>[^<]*<translation type=\"unfinished\"" missing "${found}")
if(missing)
  string(REGEX REPLACE "<[^>]*>?|translation type=\"unfinished\"" "" missing "${missing}")
  message(FATAL_ERROR "not translated yet: ${missing}")
endif()
