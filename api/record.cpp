#include "api/record.h"

#include <charconv>
#include <cmath>
#include <cstring>
#include <limits>

#include "api/json.h"

void FieldCollector::Add(const char* key, void* field, size_t size, const WireType& type) {
  // Ignore the fields of nested records and of temporary objects, whose initializers also call this function.
  const char* at = static_cast<const char*>(field);
  if (at < next || at >= end) return;
  fields.push_back({key, size_t(at - begin), &type});
  next = at + size;
}

namespace {

// Uses memcpy, because writing to an enum field through an int pointer is undefined behavior.
template <class T>
bool Set(void* at, T value) {
  std::memcpy(at, &value, sizeof value);
  return true;
}

bool SetText(void* at, const QString& text) {
  *static_cast<QString*>(at) = text;
  return true;
}

// Each overload of Store() converts one type of JSON value to the field's type, and returns false if that
// isn't possible.
bool Store(const WireType& type, void* at, qint64 number) {
  switch (type.kind) {
    case WireType::Bool:
      return Set<bool>(at, number != 0);
    case WireType::Int:
      return number == int(number) && Set<int>(at, int(number));
    case WireType::Long:
      return Set<qint64>(at, number);
    case WireType::Float:
      return Set<float>(at, number);
    case WireType::Double:
      return Set<double>(at, number);
    case WireType::Text:
      return SetText(at, QString::number(number));
    default:
      return false;
  }
}

bool Store(const WireType& type, void* at, double number, const std::string& text) {
  switch (type.kind) {
    case WireType::Float:
      return std::isfinite(number) && Set<float>(at, number);
    case WireType::Double:
      return std::isfinite(number) && Set<double>(at, number);
    case WireType::Text:
      return SetText(at, QString::fromStdString(text));
    default:  // integer fields: drop the fraction
      return std::abs(number) < double(std::numeric_limits<qint64>::max()) && Store(type, at, qint64(number));
  }
}

bool Store(const WireType& type, void* at, bool value) {
  if (type.kind == WireType::Text) return SetText(at, value ? "true" : "false");
  return Store(type, at, qint64(value));
}

bool Store(const WireType& type, void* at, const std::string& text) {
  if (type.kind == WireType::Text) return SetText(at, QString::fromUtf8(text.data(), text.size()));
  if (type.kind == WireType::List) return ReadRecord(QByteArray::fromStdString(text), type, at);
  if (text == "true" || text == "false") return Store(type, at, text == "true");
  const char* end = text.data() + text.size();
  qint64 whole = 0;
  if (auto read = std::from_chars(text.data(), end, whole); read.ec == std::errc() && read.ptr == end)
    return Store(type, at, whole);
  double number = 0;
  if (auto read = std::from_chars(text.data(), end, number); read.ec == std::errc() && read.ptr == end)
    return Store(type, at, number, text);
  return false;
}

// Receives the JSON parser's events and writes the values directly into records, without building a tree
// first.
class RecordReader : public nlohmann::json_sax<Json> {
 public:
  RecordReader(const WireType& type, void* record) : next{record, &type} {}

  bool null() override { return !enclosing.empty(); }
  bool boolean(bool value) override { return Value(value); }
  bool number_integer(number_integer_t number) override { return Value(qint64(number)); }
  bool number_unsigned(number_unsigned_t number) override {
    const bool fits = number <= number_unsigned_t(std::numeric_limits<qint64>::max());
    return fits ? Value(qint64(number)) : Value(double(number), std::to_string(number));
  }
  bool number_float(number_float_t number, const string_t& text) override { return Value(number, text); }
  bool string(string_t& text) override { return Value(text); }
  bool binary(binary_t&) override { return false; }
  bool start_object(size_t) override { return Open(WireType::Record); }
  bool start_array(size_t) override { return Open(WireType::List); }
  bool end_object() override { return Close(); }
  bool end_array() override { return Close(); }
  bool parse_error(size_t, const std::string&, const nlohmann::detail::exception&) override { return false; }

  bool key(string_t& key) override {
    next = {};
    Destination& record = enclosing.back();
    if (!record.at) return true;
    // Keys usually arrive in the order of the fields, so start searching after the last field found.
    const std::vector<RecordField>& fields = record.type->fields();
    for (size_t tried = 0; tried < fields.size() && !next.at; ++tried) {
      const RecordField& field = fields[record.nextField];
      if (++record.nextField == fields.size()) record.nextField = 0;
      if (field.key == key)
        next = {static_cast<char*>(record.at) + field.offset, field.type,
                field.type->kind == WireType::Optional};
    }
    return true;
  }

 private:
  struct Destination {
    void* at = nullptr;  // nullptr if the value should be ignored
    const WireType* type = nullptr;
    // true for lists and optionals, which must create an element before a JSON value can be stored in them
    bool isContainer = false;
    size_t nextField = 0;
  };

  const Destination& Target() const {
    return !enclosing.empty() && enclosing.back().isContainer ? enclosing.back() : next;
  }

  template <class... Parts>
  bool Value(const Parts&... value) {
    if (enclosing.empty()) return false;
    const Destination& target = Target();
    if (!target.at) return true;
    if (!target.isContainer)
      Store(*target.type, target.at, value...);
    else if (!Store(*target.type->element, target.type->add(target.at), value...))
      target.type->removeLast(target.at);
    return true;
  }

  bool Open(WireType::Kind kind) {
    const Destination target = Target();
    const WireType* type = target.isContainer ? target.type->element : target.type;
    next = {};
    if (!target.at || type->kind != kind) {
      if (enclosing.empty()) return false;
      enclosing.push_back({});
      return true;
    }
    void* at = target.isContainer ? target.type->add(target.at) : target.at;
    if (kind == WireType::List) type->clear(at);
    enclosing.push_back({at, type, kind == WireType::List});
    return true;
  }

  bool Close() {
    enclosing.pop_back();
    return true;
  }

  std::vector<Destination> enclosing;  // the records and lists that enclose the next value, outermost first
  Destination next;                    // the field that the next value belongs to; not used inside a list
};

// Feeds a parsed JSON tree to the reader, as if the parser were reading it from text.
bool ReplayTree(const Json& json, RecordReader& reader) {
  switch (json.type()) {
    case Json::value_t::object:
      if (!reader.start_object(json.size())) return false;
      for (const auto& [key, value] : json.items()) {
        std::string name = key;
        reader.key(name);
        ReplayTree(value, reader);
      }
      return reader.end_object();
    case Json::value_t::array:
      if (!reader.start_array(json.size())) return false;
      for (const Json& value : json) ReplayTree(value, reader);
      return reader.end_array();
    case Json::value_t::string: {
      std::string text = json.get_ref<const std::string&>();
      return reader.string(text);
    }
    case Json::value_t::boolean:
      return reader.boolean(json.get<bool>());
    case Json::value_t::number_integer:
      return reader.number_integer(json.get<qint64>());
    case Json::value_t::number_unsigned:
      return reader.number_unsigned(json.get<quint64>());
    case Json::value_t::number_float:
      return reader.number_float(json.get<double>(), json.dump());
    default:
      return reader.null();
  }
}

template <class T>
T Get(const void* at) {
  T value;
  std::memcpy(&value, at, sizeof value);
  return value;
}
}  // namespace

bool ReadRecord(const QByteArray& text, const WireType& type, void* record) {
  RecordReader reader(type, record);
  return Json::sax_parse(text.cbegin(), text.cend(), &reader);
}

bool ReadRecord(const Json& json, const WireType& type, void* record) {
  RecordReader reader(type, record);
  return ReplayTree(json, reader);
}

Json RecordAsJson(const WireType& type, const void* at) {
  switch (type.kind) {
    case WireType::Bool:
      return Get<bool>(at);
    case WireType::Int:
      return Get<int>(at);
    case WireType::Long:
      return Get<qint64>(at);
    case WireType::Float:
      return Get<float>(at);
    case WireType::Double:
      return Get<double>(at);
    case WireType::Text:
      return *static_cast<const QString*>(at);
    case WireType::Optional:
      return type.count(at) ? RecordAsJson(*type.element, type.at(at, 0)) : Json();
    case WireType::List: {
      Json list = Json::array();
      for (size_t i = 0; i < type.count(at); ++i) list.push_back(RecordAsJson(*type.element, type.at(at, i)));
      return list;
    }
    case WireType::Record:
      break;
  }
  Json object = Json::object();
  auto& members = object.get_ref<Json::object_t&>();
  for (const RecordField& field : type.fields()) {
    Json value = RecordAsJson(*field.type, static_cast<const char*>(at) + field.offset);
    // Omit empty optionals, because they stand for missing keys.
    if (!value.is_null()) members.push_back({std::string(field.key), std::move(value)});
  }
  return object;
}

QByteArray WriteRecord(const WireType& type, const void* record) {
  return JsonText(RecordAsJson(type, record));
}
