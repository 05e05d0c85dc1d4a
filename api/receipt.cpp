#include "api/receipt.h"

#include <QMessageAuthenticationCode>

QByteArray SignReceipt(const QByteArray& data, const QString& secret) {
  return QMessageAuthenticationCode::hash(data, "receipts of " + secret.toUtf8(), QCryptographicHash::Sha256)
      .toHex();
}
