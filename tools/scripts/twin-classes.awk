# Prints each class or enumeration that is defined twice under one full name within one program. The linker takes
# such twins for one class, keeps the inline functions of either, and says nothing.
# It leans on clang-format: what belongs to a namespace starts in the first column.

# Empty for a file that may be linked into any program.
function programOf(file, steps) {
  if (file ~ /^(src|tests\/harness)\//) return ""
  if (file ~ /^(bench|tests\/fuzz)\/.*\.cpp$/) return file
  split(file, steps, "/")
  return steps[1] "/" steps[2] (steps[2] == "platform" ? "/" steps[3] : "")
}

function note(name, i, program) {
  for (i = depth; i > 0; --i) {
    if (namespaces[i] == "") return # An unnamed namespace keeps its classes to its file.
    name = namespaces[i] "::" name
  }
  program = programOf(FILENAME)
  for (i = 1; i <= count[name]; ++i)
    if (program == "" || programs[name, i] == "" || programs[name, i] == program)
      print name ": " places[name, i] " and " FILENAME ":" FNR
  count[name] = i
  programs[name, i] = program
  places[name, i] = FILENAME ":" FNR
}

# The line without its comment, texts and characters.
function codeOf(line, code, token) {
  while (1) {
    if (closer != "") {
      if (!index(line, closer)) return code
      line = substr(line, index(line, closer) + length(closer))
      closer = ""
    }
    if (!match(line, /R"[A-Za-z]*\(|"([^"\\]|\\.)*"|'([^'\\]|\\.)'|\/\/|\/\*/)) return code line
    token = substr(line, RSTART, RLENGTH)
    code = code substr(line, 1, RSTART - 1)
    line = substr(line, RSTART + RLENGTH)
    if (token == "//") return code
    if (token == "/*") closer = "*/"
    if (token ~ /^R/) closer = ")" substr(token, 3, length(token) - 3) "\""
  }
}

function checkBalance() {
  if (openBraces != 0 || closer != "") print lastFile ": its braces do not add up, so its classes were not checked"
}

FNR == 1 {
  checkBalance()
  lastFile = FILENAME
  openBraces = depth = 0
  closer = ""
}

{
  code = codeOf($0)
  gsub(/\[\[[^]]*\]\] |alignas\([^)]*\) | +$/, "", code)
  if (code ~ /^(inline )?namespace( [A-Za-z0-9_:]+)? \{$/) {
    namespaces[++depth] = code
    gsub(/^(inline )?namespace | ?\{$/, "", namespaces[depth])
  } else if (code ~ /^(class|struct|union|enum|enum class) [A-Za-z0-9_:]+( final)?($| \{| : [^;]*($|\{))/) {
    # A declaration or a specialisation does not match.
    split(code, words, " ")
    note(words[words[2] == "class" ? 3 : 2])
  }
  openBraces += gsub(/\{/, "", code) - gsub(/\}/, "", code)
  if (depth > openBraces) depth = openBraces
}

END { checkBalance() }
