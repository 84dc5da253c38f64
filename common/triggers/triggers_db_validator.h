#pragma once
#include <string>
#include <vector>
#include "common/triggers/triggers_db.h"

namespace Kestrova::Client {

// Finds conditions that name an event, a parameter or a trigger that the database doesn't declare.
class TriggersDBValidator {
public:
    using Lines = std::vector<std::string>;

    bool IsValid(const TriggersDB& db);
    Lines ValidationErrors;  // what is wrong and where, "block>trigger>AND_LEFT"; an event's place is told backwards
    String ValidationError;  // all of them in one; absent when nothing is wrong

private:
    void Validate(const Ref<TriggersDB::Condition>& condition);
    void ValidateOperand(const char* mark, const Ref<TriggersDB::Condition>& operand);
    template <class Names> void Expect(const Names& declared, const String& name, const std::string& kind);

    const TriggersDB* db = nullptr;
    Lines path;
};

}
