# Prints every statement that awaits inside a condition or a larger expression, or that builds a lambda, a braced value
# or a choice after the await. Statements are read whole, however the formatter has wrapped them.
function awaitsInCondition(text,    depth, at) {
  while (match(text, /(if|while|switch) \(/)) {
    text = substr(text, RSTART + RLENGTH)
    for (depth = at = 1; depth > 0 && at <= length(text); ++at)
      depth += (substr(text, at, 1) == "(") - (substr(text, at, 1) == ")")
    if (substr(text, 1, at - 1) ~ /co_await/) return 1
  }
  return 0
}

FNR == 1 { statement = "" }
{
  line = $0
  gsub(/"([^"\\]|\\.)*"/, "\"\"", line)
  sub(/\/\/.*/, "", line)
  if (statement == "") first = FNR
  statement = statement " " line
  if (line ~ /^[ \t]*(#|$)/ && statement !~ /co_await/) statement = ""
  if (line !~ /[;{}][ \t]*$/) next
  if (statement ~ /operator co_await/) statement = ""
  if (statement ~ /[(,?&|+] *co_await|co_await +[^;]*[{[?]/ || (statement ~ /co_await/ && awaitsInCondition(statement)))
    print FILENAME ":" first ":" statement
  statement = ""
}
