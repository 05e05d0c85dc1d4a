#pragma once
#include "api/record.h"

// Small files that only this installation can read, such as the session.
class FileEncryptor {
 public:
  static bool Write(const QString& path, const QByteArray& data);
  // Nothing when the file is missing. One that can't be deciphered is as good as missing, and deleted.
  static std::optional<QByteArray> Read(const QString& path);

  // The same for a record.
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
