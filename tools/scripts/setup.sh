# What ./play, ./test and ./bench/run share: installing what is missing, and building. Sourced from the checkout's root.

PLAY_PACKAGES=(g++ cmake ninja-build ccache mold pkg-config
  libsdl2-dev libgles-dev libegl-dev libegl-mesa0 libgl1-mesa-dri libfreetype-dev libharfbuzz-dev libfribidi-dev
  libicu-dev libcurl4-openssl-dev libssl-dev zlib1g-dev libstb-dev libglm-dev libbullet-dev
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

  if ((EUID != 0)); then
    command -v sudo >/dev/null || fail "There is no sudo, so run this as root: apt-get install ${missing[*]}"
    as_root=(sudo)
  fi
  say "Installing ${missing[*]}"
  need_disk 2
  # Old lists may still do. A new system may be installing updates at this moment.
  "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive sh -c 'apt-get update -qq
    apt-get install -y -qq --no-install-recommends -o DPkg::Lock::Timeout=600 "$@" >/dev/null' - "${missing[@]}" ||
    fail "The packages could not be installed; the lines above say why."
}

# build FLAVOUR TARGET...
build() {
  local flavour=$1 log configured_in status=0
  shift
  configured_in=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "build/$flavour/CMakeCache.txt" 2>/dev/null || true)
  if [[ ! -f build/$flavour/build.ninja || ! $configured_in -ef . ]]; then
    need_disk 4
    rm -rf "build/$flavour" # It may come from before the checkout was moved.
    log=$(cmake --preset "$flavour" 2>&1) || fail "$log"$'\n'"The build could not be set up; the lines above say why."
  fi
  touch "build/$flavour/began"
  (cd "build/$flavour" && ninja -j "$(nproc)" "$@") || status=$?
  # What was edited meanwhile is made newer than the objects: some were compiled from its old text and ended after it.
  find CMakeLists.txt cmake content src tests tools bench -newer "build/$flavour/began" -type f -exec touch {} +
  ((status)) || return 0
  need_disk 1
  fail "The build failed; the lines above say why."
}
