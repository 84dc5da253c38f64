#!/bin/sh
# build.sh test|play|debug|threads [targets and options of ninja]
# Builds below build/: for tests, to play, to play in a debugger, or to look for races between threads.
set -e
cd "$(dirname "$0")"
flavour=$1
case $flavour in
    test)
        options="-DSANITIZE=address"
        find engine framework common client server -name '*.cpp' | xargs tools/own_names ;;
    threads) options="-DSANITIZE=thread" ;;
    play) options="-DCMAKE_BUILD_TYPE=Release" ;;
    debug) options="-DCMAKE_BUILD_TYPE=Debug" ;;
    *) sed -n 2,3p "$0"; exit 1 ;;
esac
shift
[ -e build/$flavour/build.ninja ] || cmake -S . -B build/$flavour -G Ninja $options >/dev/null
exec ninja -C build/$flavour "$@"
