#!/bin/sh
# build.sh test|play|bench|threads [ninja's arguments]: builds one flavour below build/
set -e
cd "$(dirname "$0")"
flavour=$1
shift
case $flavour in
    test) options="-DSANITIZE=address" ;;
    threads) options="-DSANITIZE=thread" ;;
    *) options="-DCMAKE_BUILD_TYPE=Release" ;;
esac
[ -e build/$flavour/build.ninja ] || cmake -S . -B build/$flavour -G Ninja $options >/dev/null
exec ninja -C build/$flavour "$@"
