#!/usr/bin/env bash
# The sources are laid out as the formatters would, and keep to the layers.
#   tests/style.sh --mend   lays them out so
set -euo pipefail
cd "$(dirname "$0")/.."
folders=(Classes cmake engine host tests)
sources() { find "${folders[@]}" \( -name '*.cpp' -o -name '*.h' \) -print0; }

if [[ ${1-} == --mend ]]; then
    sources | xargs -0 -P "$(nproc)" -n 50 clang-format-19 -i
    exec black --quiet art sound texts
fi

sources | xargs -0 clang-format-19 --dry-run -Werror
black --quiet --check --diff art sound texts
if grep -rnE --include='*.cpp' --include='*.h' '#include ["<]([^">]*/)?\.\./' "${folders[@]}"; then
    echo "An include with ../ gets around the order of the folders." >&2
    exit 1
fi
