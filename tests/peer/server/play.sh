#!/usr/bin/env bash
# Starts the server and the game of a build folder, with a data folder that lasts as long as they do:
#   play.sh FOLDER
set -euo pipefail
export no_proxy='*' # the server is on this machine
data=$(mktemp -d)
"$1/tests/peer/server/peer" --data "$data" &
server=$!
trap 'kill $server 2>/dev/null || true; rm -rf "$data"' EXIT

# The server writes the settings once it listens.
until [[ -e $data/settings ]]; do
    kill -0 $server 2>/dev/null || exit 1 # it has said why
    sleep 0.05
done
"$1/host/doudizhu" --data "$data"
