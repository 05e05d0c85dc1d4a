#!/usr/bin/env bash
# Types ./run on a machine on which nobody has worked yet: a minimal Debian in a folder, made for that alone. The
# tour that the game plays there must leave pictures; they come to build/pictures/RELEASE.
# Usage, as root: tools/bare.sh [RELEASE], such as trixie or bookworm.
set -eo pipefail
cd "$(dirname "$0")/.."
release=${1:-trixie}
mkdir -p "build/pictures/$release"
. tools/prepare.sh
prepare debootstrap

# Packages come from where this system gets its own.
mirror=$(. /etc/os-release && apt-get indextargets --no-release-info --format '$(REPO_URI)' "Release: $VERSION_CODENAME" \
  'Created-By: Packages' 'Component: main' | sed -n 1p)
[[ $mirror ]] || { echo "This system doesn't say where it gets its packages."; exit 1; }

machine=$(mktemp -d /var/tmp/zkl-XXXXXX)
chmod 755 "$machine"
# The mounts and processes of what runs apart end with it, also when this script is interrupted.
apart() {
  unshare --mount --pid --fork --kill-child "$@" &
  wait $!
}
tidy() {
  kill -KILL $(jobs -p) 2>/dev/null || true
  rm -rf --one-file-system "$machine" || { sleep 2; rm -rf --one-file-system "$machine"; }
}
trap tidy EXIT

echo "Making a bare $release."
apart debootstrap --variant=minbase "$release" "$machine" "$mirror" >build/bare.log ||
  { tail -n 20 build/bare.log; echo "Making it failed; all of it is in build/bare.log."; exit 1; }
# Not every folder has a name as plain as ours.
folder="/My Games (1)/zkl"
mkdir -p "$machine$folder"
git ls-files -z | tar -c --null -T - | tar -x -C "$machine$folder"
apart --root="$machine" --mount-proc env -i HOME=/root PATH=/usr/sbin:/usr/bin:/sbin:/bin "$folder/run"
cp "$machine$folder"/build/pictures/*.png "build/pictures/$release"
