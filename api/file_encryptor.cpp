#include "api/file_encryptor.h"

#include <openssl/evp.h>

#include <QCryptographicHash>
#include <QDebug>
#include <QFile>
#include <memory>

#include "api/settings.h"
#include "engine/crash_reporter.h"
#include "engine/files.h"

namespace {

// Encrypts or decrypts with two-key Triple DES, for compatibility with existing files.
std::optional<QByteArray> Cipher(const QByteArray& data, bool encrypt) {
  const QByteArray key = QCryptographicHash::hash(Settings::PassPhrase().toUtf8(), QCryptographicHash::Md5);
  const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                &EVP_CIPHER_CTX_free);
  QByteArray result(data.size() + 8, Qt::Uninitialized);
  auto* out = reinterpret_cast<uchar*>(result.data());
  int first = 0, last = 0;
  if (!EVP_CipherInit_ex(context.get(), EVP_des_ede_ecb(), nullptr,
                         reinterpret_cast<const uchar*>(key.constData()), nullptr, encrypt) ||
      !EVP_CipherUpdate(context.get(), out, &first, reinterpret_cast<const uchar*>(data.constData()),
                        int(data.size())) ||
      !EVP_CipherFinal_ex(context.get(), out + first, &last))
    return std::nullopt;
  result.truncate(first + last);
  return result;
}

QString WithSuffix(const QString& path) {
  const QString suffix = Settings::FileSuffix();
  return path.contains(suffix) ? path : path + suffix;
}

}  // namespace

bool FileEncryptor::Write(const QString& path, const QByteArray& data) {
  const bool written = Files::Write(WithSuffix(path), EncryptPlainTextToBytes(data));
  if (!written) qWarning().noquote() << WithSuffix(path) + " failed to write";
  return written;
}

std::optional<QByteArray> FileEncryptor::Read(const QString& path) {
  const std::optional<QByteArray> bytes = Files::Read(WithSuffix(path));
  std::optional<QByteArray> text = bytes ? DecryptCipherBytesToPlainText(*bytes) : std::nullopt;
  if (bytes && !text) Discard(path);
  return text;
}

void FileEncryptor::Discard(const QString& path) {
  CrashReporter::Log("FileEncryptor", "unreadable file " + path);
  QFile::remove(WithSuffix(path));
}

QByteArray FileEncryptor::EncryptPlainTextToBytes(const QByteArray& text) { return *Cipher(text, true); }

std::optional<QByteArray> FileEncryptor::DecryptCipherBytesToPlainText(QByteArray bytes) {
  if (bytes.isEmpty()) return bytes;
  bytes.append((8 - bytes.size() % 8) % 8, '\0');
  return Cipher(bytes, false);
}
