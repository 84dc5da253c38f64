#pragma once
#include <string>
#include <vector>
#include "common/triggers/triggers_db.h"

namespace Kestrova::Client {

// Finds conditions that name an event, a parameter or a trigger that the database doesn't declare.
class TriggersDBValidator {
public:
    bool IsValid(const TriggersDB& db);
    String ValidationError;  // what is wrong and where, "block>trigger>AND_LEFT"; absent when nothing is

private:
    void Validate(const Ref<TriggersDB::Condition>& condition);
    void ValidateOperand(const char* mark, const Ref<TriggersDB::Condition>& operand);
    template <class Names> void Expect(const Names& declared, const String& name, const std::string& kind);

    const TriggersDB* db = nullptr;
    std::vector<std::string> path;
};

}
