#!/usr/bin/env bash
# Tests ./run on a new, minimal Debian installation, which is created in a temporary folder. The screenshots of the tour
# are saved in build/pictures/RELEASE.
# Usage, as root: tools/bare.sh [RELEASE], for example "trixie" or "bookworm".
set -eo pipefail
cd "$(dirname "$0")/.."
release=${1:-trixie}
mkdir -p "build/pictures/$release"
. tools/prepare.sh
prepare debootstrap

# Use the same package source as this system.
mirror=$(. /etc/os-release && apt-get indextargets --no-release-info --format '$(REPO_URI)' "Release: $VERSION_CODENAME" \
  'Created-By: Packages' 'Component: main' | sed -n 1p)
[[ $mirror ]] || { echo "Can't find this system's package source."; exit 1; }

root=$(mktemp -d /var/tmp/zkl-XXXXXX)
chmod 755 "$root"
# Runs a command with separate mounts and processes, which end with it, even if this script is interrupted.
isolated() {
  unshare --mount --pid --fork --kill-child "$@" &
  wait $!
}
clean_up() {
  kill -KILL $(jobs -p) 2>/dev/null || true
  rm -rf --one-file-system "$root" || { sleep 2; rm -rf --one-file-system "$root"; }
}
trap clean_up EXIT

echo "Installing a minimal $release."
isolated debootstrap --variant=minbase "$release" "$root" "$mirror" >build/bare.log ||
  { tail -n 20 build/bare.log; echo "The installation failed. The full log is in build/bare.log."; exit 1; }
# Check that the scripts can handle special characters in the path.
folder="/My [Old] Games (1)/zkl"
mkdir -p "$root$folder"
git ls-files -z | tar -c --null -T - | tar -x -C "$root$folder"
isolated --root="$root" --mount-proc env -i HOME=/root PATH=/usr/sbin:/usr/bin:/sbin:/bin "$folder/run"
cp "$root$folder"/build/pictures/*.png "build/pictures/$release"
