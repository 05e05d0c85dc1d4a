# Installs what the build needs and this machine lacks; asks for rights only then. Sourced by run and test.
# Usage: prepare PACKAGE…
prepare() {
  local missing=() package
  local other=$(find build ! -user "$EUID" ! -writable -printf %u -quit 2>/dev/null)
  if [[ $other ]]; then
    echo "$other has built here, so you can't. As $other, remove the folder $PWD/build, then start again."
    return 1
  fi
  if ! command -v dpkg-query >/dev/null; then
    echo "This is not a Debian system; if the build misses a library, the list is in tools/packages.txt."
    return 0
  fi
  local present=" $(dpkg-query -W -f '${Package}:${db:Status-Status} ' "$@" 2>/dev/null)"
  for package in "$@"; do
    [[ $present == *" $package:installed "* ]] || missing+=("$package")
  done
  ((${#missing[@]})) || return 0
  echo "Installing ${#missing[@]} packages: ${missing[*]}"
  local rights=(env DEBIAN_FRONTEND=noninteractive)
  if ((EUID != 0)); then
    command -v sudo >/dev/null && sudo true || {
      echo "Please type this as root, then start again as yourself:"
      echo "apt-get update; apt-get install --no-install-recommends ${missing[*]}"
      return 1
    }
    rights=(sudo "${rights[@]}")
  fi
  # A package source that is gone needn't matter, and on a fresh desktop another program may still be installing.
  "${rights[@]}" apt-get update -qq >build/install.log 2>&1 || true
  "${rights[@]}" apt-get install -y -qq --no-install-recommends -o DPkg::Lock::Timeout=600 "${missing[@]}" \
    >>build/install.log 2>&1 ||
    { tail -n 20 build/install.log; echo "Installing failed; all of it is in build/install.log."; return 1; }
}

# The names in a section of packages.txt: "play" for building and playing, "test" and "ci" for what those add.
packages() { sed -n "/^# $1/,/^$/{/^#/d;/^$/d;p}" tools/packages.txt; }

# Configures once, then builds with a line that moves on; the whole log stays in a file.
build() {
  local preset=$1 log=build/$1.log
  # What was configured in another folder, before this one was moved or copied, would build there.
  [[ $(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "build/$preset/CMakeCache.txt" 2>/dev/null) -ef . ]] ||
    rm -rf "build/$preset"
  [[ -f build/$preset/build.ninja ]] ||
    cmake --preset "$preset" >"$log" 2>&1 || { tail -n 30 "$log"; return 1; }
  cmake --build "build/$preset" 2>&1 | tee "$log" | progress && return 0
  grep -E -A5 'error|FAILED' "$log" | head -n 60 || tail -n 20 "$log"
  echo "The build failed; all of it is in $log."
  return 1
}

# One line that is written over on a terminal, one in fifty elsewhere.
progress() {
  local line count=0
  while IFS= read -r line; do
    [[ $line == \[*/*\]* ]] || continue
    if [[ -t 1 ]]; then
      printf '\r\033[K%.78s' "$line"
    elif ((count++ % 50 == 0)); then
      printf '%.78s\n' "$line"
    fi
  done
  [[ -t 1 ]] && printf '\r\033[K'
  return 0
}
