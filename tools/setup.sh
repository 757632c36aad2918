# Brings what the game needs onto this machine and builds it. Read by ./play and ./check, which stand beside
# the sources: `source tools/setup.sh`, then `install_what_is_missing [further package…]` and
# `build FOLDER [cmake option…]`, which builds all, or the `targets` that are set.

say() { printf '%s\n' "$*" >&2; }

as_root() {
    if [ "$(id -u)" = 0 ]; then "$@"
    elif command -v sudo >/dev/null; then sudo "$@"
    else say "Please run this as root once: $*"; exit 1
    fi
}

install_what_is_missing() {
    local wanted missing
    wanted=$(grep -v '^#' tools/packages.txt; printf '%s\n' "$@")
    # A machine may have node from elsewhere: then Debian's is not needed.
    if command -v node >/dev/null && command -v npm >/dev/null; then
        wanted=$(printf '%s\n' "$wanted" | grep -vxE 'nodejs|npm')
    fi
    missing=$(comm -23 <(printf '%s\n' "$wanted" | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort -u))
    if [ -n "$missing" ]; then
        say "Installing: $(echo $missing)"
        as_root apt-get update -qq
        as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null
    fi
    if ! cmp -s package-lock.json node_modules/.installed-for; then
        say "Installing the pictures' source"
        npm ci --silent
        cp package-lock.json node_modules/.installed-for
    fi
}

build() {
    local folder=$1 quiet=--quiet; shift
    [ -t 1 ] && quiet=  # whoever looks on sees how far it is
    [ -f "$folder/build.ninja" ] || cmake -S . -B "$folder" -G Ninja "$@" >/dev/null
    cmake --build "$folder" --target ${targets:-all} -- $quiet
}
