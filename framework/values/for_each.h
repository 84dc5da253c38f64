#pragma once

// FOR_EACH(use, extra, a, b, c) becomes use(extra, a) use(extra, b) use(extra, c), for up to 256 arguments.
#define FOR_EACH(use, extra, ...) __VA_OPT__(EXPAND(FOR_EACH_STEP(use, extra, __VA_ARGS__)))
#define FOR_EACH_STEP(use, extra, first, ...) use(extra, first) __VA_OPT__(FOR_EACH_AGAIN PARENS(use, extra, __VA_ARGS__))
#define FOR_EACH_AGAIN() FOR_EACH_STEP

// The same with commas between the results.
#define FOR_EACH_LIST(use, extra, ...) __VA_OPT__(EXPAND(FOR_EACH_LIST_STEP(use, extra, __VA_ARGS__)))
#define FOR_EACH_LIST_STEP(use, extra, first, ...) \
    use(extra, first) __VA_OPT__(, FOR_EACH_LIST_AGAIN PARENS(use, extra, __VA_ARGS__))
#define FOR_EACH_LIST_AGAIN() FOR_EACH_LIST_STEP

#define PARENS ()
#define EXPAND(...) EXPAND3(EXPAND3(EXPAND3(EXPAND3(__VA_ARGS__))))
#define EXPAND3(...) EXPAND2(EXPAND2(EXPAND2(EXPAND2(__VA_ARGS__))))
#define EXPAND2(...) EXPAND1(EXPAND1(EXPAND1(EXPAND1(__VA_ARGS__))))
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
