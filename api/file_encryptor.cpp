/*
 * Encrypts data on its way to disk and decrypts it on the way back, with a key derived from the
 * pass phrase in Settings. Write() and Read() add the file suffix and go through the same Cipher()
 * function, which works in either direction. ReadRecord() in the header builds on Read(), and
 * calls SetAside() for a file whose text doesn't yield a record. IsEncryptedWith() tries a given
 * pass phrase instead of the one in Settings.
 */
#include "api/file_encryptor.h"

#include <openssl/evp.h>

#include <QCryptographicHash>
#include <QDateTime>
#include <QDebug>
#include <QFileInfo>
#include <memory>

#include "api/settings.h"
#include "engine/crash_reporter.h"
#include "engine/files.h"

namespace {

// Encrypts or decrypts with two-key Triple DES, for compatibility with existing files.
std::optional<QByteArray> Cipher(const QByteArray& data, bool encrypt, const QString& passPhrase) {
  // MD5 yields 16 bytes, exactly the two 8-byte keys that this cipher takes. Another hash or text
  // encoding would make existing files unreadable.
  const QByteArray key = QCryptographicHash::hash(passPhrase.toUtf8(), QCryptographicHash::Md5);
  const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                &EVP_CIPHER_CTX_free);
  // Padding adds 1 to 8 bytes when encrypting: 5 bytes become 8, and 8 become 16. OpenSSL also
  // needs a spare block of room when decrypting.
  QByteArray result(data.size() + 8, Qt::Uninitialized);
  auto* out = reinterpret_cast<uchar*>(result.data());
  int first = 0, last = 0;
  // ECB mode takes no initialization vector, hence the null pointer. When decrypting, the final
  // step checks the padding, so a wrong key or damaged data usually ends here with nullopt.
  if (!EVP_CipherInit_ex(context.get(), EVP_des_ede_ecb(), nullptr,
                         reinterpret_cast<const uchar*>(key.constData()), nullptr, encrypt) ||
      !EVP_CipherUpdate(context.get(), out, &first, reinterpret_cast<const uchar*>(data.constData()),
                        int(data.size())) ||
      !EVP_CipherFinal_ex(context.get(), out + first, &last))
    return std::nullopt;
  // The buffer was sized for the worst case, so it is cut to the bytes actually produced by the
  // two steps.
  result.truncate(first + last);
  return result;
}

// Empty input gives an empty text, not nullopt.
std::optional<QByteArray> Decrypt(QByteArray bytes, const QString& passPhrase) {
  if (bytes.isEmpty()) return bytes;
  // Fills up the last block with zeros, since the cipher rejects a partial one: 13 bytes get 3
  // more, and 16 get none.
  bytes.append((8 - bytes.size() % 8) % 8, '\0');
  return Cipher(bytes, false, passPhrase);
}

// Leaves a path that already contains the suffix unchanged, so callers can pass either form.
QString WithSuffix(const QString& path) {
  const QString suffix = Settings::FileSuffix();
  return path.contains(suffix) ? path : path + suffix;
}

}  // namespace

bool FileEncryptor::Write(const QString& path, const QByteArray& data, bool isDownload) {
  const auto write = isDownload ? Files::WriteDownload : Files::Write;
  const bool written = write(WithSuffix(path), EncryptPlainTextToBytes(data));
  if (!written) qWarning().noquote() << WithSuffix(path) + " failed to write";
  return written;
}

std::optional<QByteArray> FileEncryptor::Read(const QString& path) {
  const std::optional<QByteArray> bytes = Files::Read(WithSuffix(path));
  if (!bytes) return std::nullopt;
  // A failed decryption becomes an empty text, because ReadRecord() takes nullopt to mean that
  // there was no file to read, and wouldn't set the file aside.
  return DecryptCipherBytesToPlainText(*bytes).value_or(QByteArray());
}

void FileEncryptor::SetAside(const QString& path) {
  CrashReporter::Log("FileEncryptor", "unreadable file " + path);
  const QString file = WithSuffix(path);
  // The size is also 0 if the file doesn't exist. Either way there is nothing worth keeping.
  if (!QFileInfo(file).size()) {
    QFile::remove(file);
    return;
  }
  // If the name is taken, QFile::rename() fails, and the file would be overwritten later.
  qint64 time = QDateTime::currentMSecsSinceEpoch();
  // Captures `time` by reference, so each increment in the loop yields a new name: if the one
  // ending in 1000 is taken, 1001 is tried next.
  const auto newName = [&] { return file + ".unreadable-" + QString::number(time); };
  while (QFile::exists(newName())) ++time;
  QFile::rename(file, newName());
}

bool FileEncryptor::IsEncryptedWith(const QString& passPhrase, const QString& path) {
  // Uses the path as given, without adding the suffix as Read() does. A missing file counts as
  // empty, so the result is false.
  const std::optional<QByteArray> text = Decrypt(Files::Read(path).value_or(QByteArray()), passPhrase);
  // A wrong key can pass the padding check by chance, so the text must also begin like a JSON
  // object.
  return text && text->startsWith('{');
}

QByteArray FileEncryptor::EncryptPlainTextToBytes(const QByteArray& text) {
  return *Cipher(text, true, Settings::PassPhrase());
}

std::optional<QByteArray> FileEncryptor::DecryptCipherBytesToPlainText(const QByteArray& bytes) {
  return Decrypt(bytes, Settings::PassPhrase());
}
