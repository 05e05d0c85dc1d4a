/*
 * Converts records and Qt strings to and from free-form JSON, and JSON to text. AsJson() passes a
 * record's type description to RecordAsJson(), and the serializer below lets a QString be used
 * directly as a JSON value.
 */
#pragma once
#include <nlohmann/json.hpp>

#include "api/record.h"

// Free-form JSON, for data without a record type of its own:
//
//   Json{{"promo_code", code}, {"attributes", AsJson(record)}}
using Json = nlohmann::ordered_json;

// The record is untyped here, so `type` must describe exactly what `record` points to. AsJson()
// ensures this by deriving both from T.
Json RecordAsJson(const WireType& type, const void* record);

template <class T>
Json AsJson(const T& record) {
  return RecordAsJson(WireTypeOf<T>::value, &record);
}

// Writes everything on one line and leaves non-ASCII characters unescaped. Invalid UTF-8 is
// replaced instead of throwing an exception.
inline QByteArray JsonText(const Json& json) {
  return QByteArray::fromStdString(json.dump(-1, ' ', false, Json::error_handler_t::replace));
}

template <>
struct nlohmann::adl_serializer<QString> {
  template <class AnyJson>
  static void to_json(AnyJson& json, const QString& text) {
    json = text.toStdString();
  }
  template <class AnyJson>
  static void from_json(const AnyJson& json, QString& text) {
    // Accepts values that aren't strings: the number 12 becomes "12", and null becomes a null
    // string.
    text = json.is_string() ? QString::fromStdString(json.template get_ref<const std::string&>())
           : json.is_null() ? QString()
                            : QString::fromStdString(json.dump());
  }
};
