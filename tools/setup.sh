# Sourced by play, check and the linters: installs what is missing, then configures and builds.

install_missing() {  # PACKAGE...
  local missing
  missing=$(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' "$@" 2>/dev/null | sed -n 's/^ii //p' | sort >/tmp/ludo-installed-$$
    printf '%s\n' "$@" | sort | comm -23 - /tmp/ludo-installed-$$; rm -f /tmp/ludo-installed-$$)
  [ -z "$missing" ] && return
  echo "Installing: "$missing
  local root=()
  [ "$(id -u)" = 0 ] || root=(sudo)
  "${root[@]}" apt-get update -qq
  "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -qq -y --no-install-recommends $missing >/dev/null
}

build() {  # PRESET [TARGET...]
  local preset=$1 targets=()
  shift
  for target in "$@"; do targets+=(--target "$target"); done
  export QT_HASH_SEED=0  # Qt's generated code is the same each time, so the compiler's cache knows it
  local log
  log=$(mktemp)
  cmake --preset "$preset" >"$log" 2>&1 || { cat "$log"; return 1; }
  rm "$log"
  cmake --build --preset "$preset" "${targets[@]}"
}

export XDG_RUNTIME_DIR=${XDG_RUNTIME_DIR:-$(mktemp -d)}
install_missing $(cat packages)
