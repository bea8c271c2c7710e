#!/usr/bin/env bash
# Builds a target in a folder, after installing the packages that are missing:
#   cmake/build.sh FOLDER TARGET [cmake option...]
set -euo pipefail
cd "$(dirname "$0")/.."
folder=$1 target=$2

fail() {
    printf '%s\n' "$@" >&2
    exit 1
}

# What stands under "Tests" is for building these alone.
skip='/^#/d'
[[ " $* " != *" -DBUILD_TESTING=OFF "* ]] || skip='/^# Tests/,$d; /^#/d'
packages=$(sed "$skip; /^$/d" cmake/packages.txt)
installed=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' $packages 2>/dev/null | sed -n 's/^installed //p') || true
missing=$(grep -vxF "$installed" <<<"$packages" | xargs) || true

if [[ $missing ]]; then
    echo "Installing $missing"
    root=
    if ((EUID != 0)); then
        root=sudo
        sudo -v 2>/dev/null || fail "Installing packages needs the rights of root. Please run this as root, then start again:" \
            "  apt-get install $missing"
    fi
    apt="$root env DEBIAN_FRONTEND=noninteractive apt-get -q -y"
    $apt update || true
    $apt install --no-install-recommends $missing ||
        fail "The packages could not be installed; what is above says why. This needs a network," \
            "and is known to work on Debian 12 and 13."
fi

# An update of the system brings headers with dates older than what was built from them, so the build can't notice.
# And in a copy of this folder it would go on building the original. A package that is new here changes nothing.
headers=$PWD$'\n'$(dpkg-query -W -f '${db:Status-Abbrev}${Package} ${Version}\n' '*-dev' | grep ^ii)
if [[ -e $folder && (! -e $folder/headers || $(grep -vxF "$headers" "$folder/headers")) ]]; then
    echo "This folder or the system's headers have changed, so all is built anew"
    rm -rf "$folder"
fi
mkdir -p "$folder"
echo "$headers" >"$folder/headers"

if [[ ! -e $folder/build.ninja || $(find play check cmake/build.sh -newer "$folder/build.ninja") ]]; then
    # With the headers precompiled, this compiler takes a third of the time that the system's own one does.
    cmake --fresh -S . -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER=clang++-19 \
        -DCMAKE_CXX_COMPILER_LAUNCHER="$(command -v ccache || true)" "${@:3}"
fi
cmake --build "$folder" --target "$target"
