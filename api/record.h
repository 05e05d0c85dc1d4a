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

// What travels between app and server is a plain struct whose fields are named like their JSON keys:
//
//   struct Score {
//     FIELD(int, coins)
//     FIELD(QString, badge, "rookie")   // with a default
//   };
//
//   std::optional<Score> score = FromJson<Score>(text);   // none: the text is no JSON object at all
//   QByteArray text = ToJson(*score);                     // in the order of the fields
//
// A field may hold a bool, a number, an enumeration, a text, another such struct, a list of these
// (std::vector, QList, QStringList), or a std::optional where a caller has to know whether the part was
// there. Reading never fails over a part: numbers, texts and bools turn into each other, unknown keys are
// passed over, and what is missing or does not fit keeps its default.
#define FIELD(type, name, ...) type name = (NoteField<type>(#name, &this->name), type(__VA_ARGS__));

struct RecordField;

// How one C++ type stands in JSON. Lists and optionals are holders: things are put into them one by one.
struct WireType {
  enum Kind { Bool, Int, Long, Float, Double, Text, List, Optional, Record } kind;
  const std::vector<RecordField>& (*fields)() = nullptr;
  const WireType* held = nullptr;
  void* (*add)(void* holder) = nullptr;
  void (*removeLast)(void* holder) = nullptr;
  void (*clear)(void* holder) = nullptr;
  size_t (*count)(const void* holder) = nullptr;
  const void* (*at)(const void* holder, size_t index) = nullptr;
};

struct RecordField {
  std::string_view key;
  size_t offset;
  const WireType* type;
};

// A struct can't be asked for its fields, but each field's initialiser runs in their order. So the first
// object of a type is built under notes, and tells.
class RecordNotes {
 public:
  template <class T>
  static std::vector<RecordField> Of() {
    alignas(T) char place[sizeof(T)];
    RecordNotes notes(place, sizeof(T));
    (new (place) T)->~T();
    return notes.fields;
  }
  void Note(const char* key, void* field, size_t size, const WireType& type);

  static inline constinit thread_local RecordNotes* open = nullptr;

 private:
  RecordNotes(char* begin, size_t size) : begin(begin), next(begin), end(begin + size) { open = this; }
  ~RecordNotes() { open = nullptr; }

  const char *begin, *next, *end;
  std::vector<RecordField> fields;
};

template <class T>
struct WireTypeOf {
  static const std::vector<RecordField>& Fields() {
    static const std::vector<RecordField> fields = RecordNotes::Of<T>();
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
      static_assert(std::is_aggregate_v<T>, "not a type that JSON knows");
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
      .held = &WireTypeOf<typename List::value_type>::value,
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
      .held = &WireTypeOf<T>::value,
      .add = [](void* maybe) -> void* { return &static_cast<Maybe*>(maybe)->emplace(); },
      .removeLast = [](void* maybe) { static_cast<Maybe*>(maybe)->reset(); },
      .clear = [](void* maybe) { static_cast<Maybe*>(maybe)->reset(); },
      .count = [](const void* maybe) -> size_t { return static_cast<const Maybe*>(maybe)->has_value(); },
      .at = [](const void* maybe, size_t) -> const void* { return &**static_cast<const Maybe*>(maybe); }};
};

template <class T>
void NoteField(const char* key, void* field) {
  if (RecordNotes::open) [[unlikely]]
    RecordNotes::open->Note(key, field, sizeof(T), WireTypeOf<T>::value);
}

// False when the text is no JSON, or not of the record's kind (an object; an array for a list).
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
