#pragma once
#include <QByteArray>
#include <QString>

// The seal that the platform's store puts on what it sold: over the purchase data as compact JSON, with the
// keys "orderId", "productId" and "accountId", the buyer. The server believes no receipt without it. Who pays
// for offers and films seals what was earned alike.
QByteArray SignReceipt(const QByteArray& data, const QString& appSecret);
