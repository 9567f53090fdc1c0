# What ./play, ./test and ./bench/run share: installing what is missing, and building. Sourced from the checkout's root.

PLAY_PACKAGES=(g++ cmake ninja-build ccache mold pkg-config
  libsdl2-dev libgles-dev libegl-dev libegl-mesa0 libgl1-mesa-dri libfreetype-dev libharfbuzz-dev libfribidi-dev
  libicu-dev libcurl4-openssl-dev libssl-dev zlib1g-dev libstb-dev libglm-dev libbullet-dev libcpp-httplib-dev
  libgtest-dev libgmock-dev libbenchmark-dev
  ca-certificates fonts-comfortaa fonts-manrope fonts-noto-core)
TEST_PACKAGES=(git clang-format python3-pyftpdlib)
FUZZ_PACKAGES=(clang libclang-rt-dev)
BENCH_PACKAGES=(rapidjson-dev nlohmann-json3-dev)

say() { printf '\033[1m%s\033[0m\n' "$*"; }

fail() {
  printf '%s\n' "$*" >&2
  exit 1
}

need_disk() {
  local gigabytes=$1 free
  free=$(df --output=avail --block-size=1G . | tail -n 1)
  ((free >= gigabytes)) || fail "There is not enough room on this disk: the build needs about $gigabytes GB."
}

need_packages() {
  command -v dpkg-query >/dev/null || {
    echo "This is not Debian, so I trust that you have installed the likes of: $*"
    return
  }
  local installed missing=() package as_root=()
  installed=$(dpkg-query --show --showformat='${db:Status-Abbrev}${Package}\n' | sed -n 's/^ii //p')
  for package in "$@"; do
    [[ $'\n'$installed$'\n' == *$'\n'$package$'\n'* ]] || missing+=("$package")
  done
  ((${#missing[@]})) || return 0

  say "Installing ${missing[*]}"
  need_disk 2
  if ((EUID != 0)); then
    command -v sudo >/dev/null || fail "Installing needs root, and there is no sudo: install those packages, then try again."
    as_root=(sudo)
  fi
  "${as_root[@]}" apt-get update -qq || true # Old lists may still do.
  "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -q --no-install-recommends "${missing[@]}" ||
    fail "The packages could not be installed: is the network up?"
}

# build FLAVOUR TARGET...
build() {
  local flavour=$1 log
  shift
  if [[ ! -f build/$flavour/build.ninja ]]; then
    need_disk 4
    log=$(cmake --preset "$flavour" 2>&1) || fail "$log"$'\n'"The build could not be set up; the lines above say why."
  fi
  (cd "build/$flavour" && ninja -j "$(nproc)" "$@") && return
  need_disk 1
  fail "The build failed; the lines above say why."
}
