# Makes one list of all assets from what each part of the build has listed.
set(all "")
foreach(part IN LISTS PARTS)
  file(READ ${part} lines)
  string(APPEND all "${lines}")
endforeach()
file(WRITE ${LIST} "${all}")
