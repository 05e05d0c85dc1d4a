#pragma once
#include "api/record.h"

// Reads and writes small encrypted files, such as the session. Only this installation of the app can decrypt
// them.
class FileEncryptor {
 public:
  static bool Write(const QString& path, const QByteArray& data);
  // Returns nullopt if the file is missing or can't be decrypted. Deletes it in the latter case.
  static std::optional<QByteArray> Read(const QString& path);

  // Reads a record that is stored as JSON. Deletes the file if it can't be parsed.
  template <class Record>
  static std::optional<Record> ReadRecord(const QString& path) {
    const std::optional<QByteArray> text = Read(path);
    std::optional<Record> record = text ? FromJson<Record>(*text) : std::nullopt;
    if (text && !record) Discard(path);
    return record;
  }

  static QByteArray EncryptPlainTextToBytes(const QByteArray& text);
  static std::optional<QByteArray> DecryptCipherBytesToPlainText(QByteArray bytes);

 private:
  static void Discard(const QString& path);
};
