#pragma once
#include "api/record.h"

// Reads and writes small encrypted files, such as the session. Only this installation of the app can decrypt
// them.
class FileEncryptor {
 public:
  // If the file can be downloaded again, set `isDownload` to save it without waiting for the disk.
  static bool Write(const QString& path, const QByteArray& data, bool isDownload = false);

  // Reads a record that is stored as JSON. Returns nullopt if the file is missing or unreadable. Renames an
  // unreadable file, because it may hold the only key to a guest's account. If `isDownload` is set, it keeps
  // its name, and the next download replaces it.
  template <class Record>
  static std::optional<Record> ReadRecord(const QString& path, bool isDownload = false) {
    const std::optional<QByteArray> text = Read(path);
    std::optional<Record> record = text ? FromJson<Record>(*text) : std::nullopt;
    if (text && !record && !isDownload) SetAside(path);
    return record;
  }

  static QByteArray EncryptPlainTextToBytes(const QByteArray& text);
  static std::optional<QByteArray> DecryptCipherBytesToPlainText(const QByteArray& bytes);
  // Returns whether a file that contains a record was encrypted with this pass phrase.
  static bool IsEncryptedWith(const QString& passPhrase, const QString& path);

 private:
  // Returns nullopt if the file can't be opened, and an empty text if it can't be decrypted.
  static std::optional<QByteArray> Read(const QString& path);
  static void SetAside(const QString& path);
};
