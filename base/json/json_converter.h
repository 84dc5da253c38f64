#pragma once
#include <functional>
#include "base/json/parse_json.h"
#include "base/values/record.h"

namespace Vantrel {

// Gives one type of record a JSON form of its own: ToJson(clan, JsonForm::Compact, {&converter}).
class JsonConverter {
public:
    using Json = nlohmann::ordered_json;
    // The usual form of any record, for what a converter leaves as it is.
    using UsualWriter = std::function<Json(const Record& record)>;
    using UsualReader = std::function<Ref<Record>(const Json& json, const RecordTable& type)>;

    virtual ~JsonConverter() = default;
    virtual const RecordTable& Type() const = 0;
    virtual Json Write(const Record& record, const UsualWriter& write) const = 0;
    virtual Ref<Record> Read(const Json& json, const UsualReader& read) const = 0;  // one of this type, or none
};

}
