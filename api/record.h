#pragma once
#include <QByteArray>
#include <QList>
#include <QString>
#include <cstddef>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string_view>
#include <type_traits>
#include <vector>

// Data exchanged with the server is stored in plain structs ("records") whose fields have the same names as
// their JSON keys:
//
//   struct Score {
//     FIELD(int, coins)
//     FIELD(QString, badge, "rookie")   // with a default value
//   };
//
//   std::optional<Score> score = FromJson<Score>(text);   // nullopt if the text isn't a JSON object
//   QByteArray text = ToJson(*score);                     // has the keys in the order of the fields
//
// A field can be a bool, a number, an enum, a QString, another record, or a list of these (std::vector,
// QList, QStringList). Use std::optional if callers need to know whether the key was present. Unexpected
// values don't make parsing fail. Numbers, strings and bools are converted to the field's type; a string is
// converted to a list if it contains one as JSON. Unknown keys are ignored. If a value is missing or can't be
// converted, the field keeps its default.
#define FIELD(type, name, ...) type name = (CollectField<type>(#name, &this->name), type(__VA_ARGS__));

struct RecordField;

// Describes how a C++ type is represented in JSON. For lists and optionals, `element` is the type of their
// elements, and the function pointers from `add` to `at` access them.
struct WireType {
  enum Kind { Bool, Int, Long, Float, Double, Text, List, Optional, Record } kind;
  const std::vector<RecordField>& (*fields)() = nullptr;
  const WireType* element = nullptr;
  void* (*add)(void* container) = nullptr;
  void (*removeLast)(void* container) = nullptr;
  void (*clear)(void* container) = nullptr;
  size_t (*count)(const void* container) = nullptr;
  const void* (*at)(const void* container, size_t index) = nullptr;
};

struct RecordField {
  std::string_view key;
  size_t offset;
  const WireType* type;
};

// Finds out which fields a struct has. C++ can't list them, but it runs their initializers in order of
// declaration. So the first time a record type is used, an object is constructed just to collect its fields.
class FieldCollector {
 public:
  template <class T>
  static std::vector<RecordField> Of() {
    alignas(T) char memory[sizeof(T)];
    FieldCollector collector(memory, sizeof(T));
    (new (memory) T)->~T();
    return collector.fields;
  }
  void Add(const char* key, void* field, size_t size, const WireType& type);

  static inline constinit thread_local FieldCollector* active = nullptr;

 private:
  FieldCollector(char* begin, size_t size) : begin(begin), next(begin), end(begin + size) { active = this; }
  ~FieldCollector() { active = nullptr; }

  const char *begin, *next, *end;
  std::vector<RecordField> fields;
};

template <class T>
struct WireTypeOf {
  static const std::vector<RecordField>& Fields() {
    static const std::vector<RecordField> fields = FieldCollector::Of<T>();
    return fields;
  }
  static constexpr WireType Make() {
    if constexpr (std::is_same_v<T, bool>)
      return {WireType::Bool};
    else if constexpr (std::is_same_v<T, float>)
      return {WireType::Float};
    else if constexpr (std::is_same_v<T, double>)
      return {WireType::Double};
    else if constexpr (std::is_same_v<T, QString>)
      return {WireType::Text};
    else if constexpr (std::is_class_v<T>) {
      static_assert(std::is_aggregate_v<T>, "this type can't be converted to JSON");
      return {WireType::Record, &Fields};
    } else {
      static_assert(sizeof(T) == 4 || sizeof(T) == 8);
      return {sizeof(T) == 4 ? WireType::Int : WireType::Long};
    }
  }
  static constexpr WireType value = Make();
};

template <class List>
struct ListType {
  static constexpr WireType value = {
      .kind = WireType::List,
      .element = &WireTypeOf<typename List::value_type>::value,
      .add = [](void* list) -> void* { return &static_cast<List*>(list)->emplace_back(); },
      .removeLast = [](void* list) { static_cast<List*>(list)->pop_back(); },
      .clear = [](void* list) { static_cast<List*>(list)->clear(); },
      .count = [](const void* list) { return size_t(static_cast<const List*>(list)->size()); },
      .at = [](const void* list, size_t i) -> const void* { return &(*static_cast<const List*>(list))[i]; }};
};
template <class T>
struct WireTypeOf<std::vector<T>> : ListType<std::vector<T>> {};
template <class T>
struct WireTypeOf<QList<T>> : ListType<QList<T>> {};

template <class T>
struct WireTypeOf<std::optional<T>> {
  using Maybe = std::optional<T>;
  static constexpr WireType value = {
      .kind = WireType::Optional,
      .element = &WireTypeOf<T>::value,
      .add = [](void* maybe) -> void* { return &static_cast<Maybe*>(maybe)->emplace(); },
      .removeLast = [](void* maybe) { static_cast<Maybe*>(maybe)->reset(); },
      .clear = [](void* maybe) { static_cast<Maybe*>(maybe)->reset(); },
      .count = [](const void* maybe) -> size_t { return static_cast<const Maybe*>(maybe)->has_value(); },
      .at = [](const void* maybe, size_t) -> const void* { return &**static_cast<const Maybe*>(maybe); }};
};

template <class T>
void CollectField(const char* key, void* field) {
  if (FieldCollector::active) [[unlikely]]
    FieldCollector::active->Add(key, field, sizeof(T), WireTypeOf<T>::value);
}

// Parses JSON into `record`. Returns false if the JSON is invalid, or isn't an object (or an array, if `type`
// is a list).
bool ReadRecord(const QByteArray& text, const WireType& type, void* record);
bool ReadRecord(const nlohmann::ordered_json& json, const WireType& type, void* record);
QByteArray WriteRecord(const WireType& type, const void* record);

template <class T>
std::optional<T> FromJson(const QByteArray& text) {
  std::optional<T> record(std::in_place);
  if (!ReadRecord(text, WireTypeOf<T>::value, &*record)) record.reset();
  return record;
}

template <class T>
bool FromJson(const nlohmann::ordered_json& json, T& record) {
  return ReadRecord(json, WireTypeOf<T>::value, &record);
}

template <class T>
QByteArray ToJson(const T& record) {
  return WriteRecord(WireTypeOf<T>::value, &record);
}

// Converts a record to another type by copying all fields that have the same name in both.
template <class T>
T ConvertTo(const auto& record) {
  return FromJson<T>(ToJson(record)).value_or(T());
}
