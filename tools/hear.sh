#!/usr/bin/env bash
# Runs a command with its own sound server and records all sound to FILE: raw 16-bit mono samples at 11025 Hz.
# Usage: tools/hear.sh FILE COMMAND…
set -e
file=$1
shift
folder=$(mktemp -d)
trap 'kill $(jobs -p) 2>/dev/null && wait || true; rm -rf "$folder"' EXIT
export PULSE_SERVER=unix:$folder/server
pulseaudio -n --daemonize=no --use-pid-file=no --exit-idle-time=-1 --load=module-null-sink \
  --load="module-native-protocol-unix socket=$folder/server" &>/dev/null &
timeout 60 bash -c 'until pactl info; do sleep 0.2; done' &>/dev/null ||
  { echo "The sound server didn't start." >&2; exit 1; }
parec --device=@DEFAULT_MONITOR@ --raw --format=s16le --channels=1 --rate=11025 >"$file" 2>/dev/null &
"$@"
