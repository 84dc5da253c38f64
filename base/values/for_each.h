#pragma once

// FOR_EACH(use, extra, a, b, c) becomes use(extra, a) use(extra, b) use(extra, c), for up to 128 arguments.
// FOR_EACH_LIST puts commas between them.
#define FOR_EACH(use, extra, ...) __VA_OPT__(EXPAND(FOR_EACH_1(NOTHING, use, extra, __VA_ARGS__)))
#define FOR_EACH_LIST(use, extra, ...) __VA_OPT__(EXPAND(FOR_EACH_1(COMMA, use, extra, __VA_ARGS__)))

// Eight at a time, since each round of EXPAND costs the compiler a look at all that stands there so far.
#define FOR_EACH_1(mark, use, extra, a, ...) \
    use(extra, a) __VA_OPT__(mark() FOR_EACH_2(mark, use, extra, __VA_ARGS__))
#define FOR_EACH_2(mark, use, extra, a, ...) \
    use(extra, a) __VA_OPT__(mark() FOR_EACH_3(mark, use, extra, __VA_ARGS__))
#define FOR_EACH_3(mark, use, extra, a, ...) \
    use(extra, a) __VA_OPT__(mark() FOR_EACH_4(mark, use, extra, __VA_ARGS__))
#define FOR_EACH_4(mark, use, extra, a, ...) \
    use(extra, a) __VA_OPT__(mark() FOR_EACH_5(mark, use, extra, __VA_ARGS__))
#define FOR_EACH_5(mark, use, extra, a, ...) \
    use(extra, a) __VA_OPT__(mark() FOR_EACH_6(mark, use, extra, __VA_ARGS__))
#define FOR_EACH_6(mark, use, extra, a, ...) \
    use(extra, a) __VA_OPT__(mark() FOR_EACH_7(mark, use, extra, __VA_ARGS__))
#define FOR_EACH_7(mark, use, extra, a, ...) \
    use(extra, a) __VA_OPT__(mark() FOR_EACH_8(mark, use, extra, __VA_ARGS__))
#define FOR_EACH_8(mark, use, extra, a, ...) \
    use(extra, a) __VA_OPT__(mark() FOR_EACH_AGAIN PARENS(mark, use, extra, __VA_ARGS__))
#define FOR_EACH_AGAIN() FOR_EACH_1
#define NOTHING()
#define COMMA() ,
#define PARENS ()

#define EXPAND(...) EXPAND1(EXPAND1(EXPAND1(__VA_ARGS__)))
#define EXPAND1(...) EXPAND0(EXPAND0(EXPAND0(EXPAND0(__VA_ARGS__))))
#define EXPAND0(...) __VA_ARGS__

// A field is written (type) name. These take it apart.
#define FIELD_DECLARATION(field) FIELD_KEEP field
#define FIELD_NAME(field) FIELD_DROP field
#define FIELD_TEXT(field) FIELD_TEXT_OF(FIELD_DROP field)
#define FIELD_TEXT_OF(...) FIELD_TEXT_IS(__VA_ARGS__)
#define FIELD_TEXT_IS(...) #__VA_ARGS__
#define FIELD_KEEP(...) __VA_ARGS__
#define FIELD_DROP(...)
