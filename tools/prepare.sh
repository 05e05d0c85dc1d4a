# Functions for the scripts run and test.

# Installs those of the packages that are missing. Asks for root access only if there are any.
# Usage: prepare PACKAGE…
prepare() {
  local missing=() package
  local other=$(find build ! -user "$EUID" ! -writable -printf %u -quit 2>/dev/null)
  if [[ $other ]]; then
    echo "The folder $PWD/build belongs to $other, so you can't build here. Delete it as $other, then try again."
    return 1
  fi
  if ! command -v dpkg-query >/dev/null; then
    echo "This isn't a Debian system. If the build fails, install the packages that are listed in tools/packages.txt."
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
      echo "Run this command as root, then try again as yourself:"
      echo "apt-get update; apt-get install --no-install-recommends ${missing[*]}"
      return 1
    }
    rights=(sudo "${rights[@]}")
  fi
  # Ignore package sources that are unavailable. On a new desktop, another program may still be installing packages, so wait
  # for it.
  "${rights[@]}" apt-get update -qq >build/install.log 2>&1 || true
  "${rights[@]}" apt-get install -y -qq --no-install-recommends -o DPkg::Lock::Timeout=600 "${missing[@]}" \
    >>build/install.log 2>&1 ||
    { tail -n 20 build/install.log; echo "The installation failed. The full log is in build/install.log."; return 1; }
}

# Prints the packages in a section of packages.txt: "play" has those for building and playing, "test" and "ci" have
# additional ones.
packages() { sed -n "/^# $1/,/^$/{/^#/d;/^$/d;p}" tools/packages.txt; }

# Builds a preset. Shows only the progress, and writes the full log to build/PRESET.log.
build() {
  local preset=$1 log=build/$1.log
  # If this folder has been moved or copied, the old configuration would build in the original folder.
  [[ $(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "build/$preset/CMakeCache.txt" 2>/dev/null) -ef . ]] ||
    rm -rf "build/$preset"
  [[ -f build/$preset/build.ninja ]] ||
    cmake --preset "$preset" >"$log" 2>&1 || { tail -n 30 "$log"; return 1; }
  cmake --build "build/$preset" 2>&1 | tee "$log" | progress && return 0
  grep -E -A5 'error|FAILED' "$log" | head -n 60 || tail -n 20 "$log"
  echo "The build failed. The full log is in $log."
  return 1
}

# On a terminal, shows the progress in a single line. Otherwise prints every fiftieth line.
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
