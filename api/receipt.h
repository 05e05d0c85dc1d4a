#pragma once
#include <QByteArray>
#include <QString>

// Signs a purchase the way the platform's store does. `data` is compact JSON with the keys "orderId",
// "productId" and "accountId" (the buyer). The server rejects receipts without a valid signature. Rewards for
// offers and videos are signed in the same way.
QByteArray SignReceipt(const QByteArray& data, const QString& appSecret);
