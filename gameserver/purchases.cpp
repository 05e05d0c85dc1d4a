#include "gameserver/purchases.h"

#include "api/receipt.h"
#include "gameserver/account.h"
#include "gameserver/ledger.h"
#include "gameserver/store.h"

namespace {

// Returns a product that is sold for real money. Rejects the request if there is no such product, or if it is
// a one-time offer that `buyer` has already bought. Contest entries aren't included, because they have their
// own requests.
Json FindProduct(ServerCall& call, const QString& type, const QString& item, int buyer) {
  Json product;
  if (type == "pack" || type == "box") product = FindOffer(call, type, item);
  if (type == "coins") product = call.db.Row("select * from bundle where _id = ?", {item});
  if (type == "deal")
    product = call.db.Row(
        R"(select *, oneTimeOffer as one_time_per_user, rules as "rules[]" from deal where _id = ?)", {item});
  if (product.is_null()) Refuse("This item isn't available.", 404);
  if (Number(product, "one_time_per_user") && HasBought(call, buyer, item))
    Refuse("You can only buy this once.");
  return product;
}

Reply ReserveItem(ServerCall& call) {
  const Json& request = call.Attributes();
  const QString type = Text(request, "item_type"), item = Text(request, "item_id");
  if (type != "contest") {
    const Json product = FindProduct(call, type, item, call.user);
    if (type == "pack" || type == "box") CheckSale(call, product, 1);
    if (type == "deal" && !DealsLeft(call, item)) Refuse("You can't buy this deal again today.");
  }
  call.db.Run("insert or replace into hold values (?, ?, ?)", {call.user, item, call.now + 900});
  return {};
}

// If this is an invited user's first purchase and it costs enough, gives coins to both that user and the
// friend who invited them. Returns how many coins the invited user gets.
int ReferralBonus(ServerCall& call, double price) {
  const qint64 friendId = call.db.Number("select referred_user from user where id = ?", {call.user});
  if (!friendId || price < kReferralPrice ||
      call.db.Number("select count(*) from receipt where user = ?", {call.user})) {
    return 0;
  }
  Give(call, int(friendId), "coins", kReferralCoins);
  Give(call, call.user, "coins", kInvitedCoins);
  return kInvitedCoins;
}

Reply BuyWithMoney(ServerCall& call, const QString& secret) {
  call.durability = Durability::BackedUp;
  const Json& request = call.Attributes();
  const Json& receipt = CheckReceipt(call, secret);
  const QString order = Text(receipt, "orderId");
  // If the receipt has already been used, returns the same reply again without delivering anything.
  const Json earlier =
      call.db.Row("select user, answer as \"answer[]\" from receipt where order_id = ?", {order});
  if (!earlier.is_null()) {
    call.RequireSelf(Text(earlier, "user"));
    return earlier["answer"];
  }
  const QString item = Text(request, "item_id");
  const Json product = call.db.Row("select * from product where app_bundle = ? and item_id = ?",
                                   {Text(receipt, "productId"), item});
  if (order.isEmpty() || product.is_null()) Refuse("We couldn't match your payment to an item.");
  const double price = product["price"].get<double>();
  const QString type = Text(product, "product_type");
  // One-time offers are limited per paying account, not per calling user: if a guest paid and then signed in
  // to an account that had already bought the product, it must still be delivered.
  const Json sold = FindProduct(call, type, item, Text(receipt, "accountId").toInt());
  const int bonus = ReferralBonus(call, price);
  Json answer = {{"purchase_type", product["product_type"]},
                 {"user_id", std::to_string(call.user)},
                 {"referralData", {{"ben_coins", bonus}}}};
  if (type == "pack" || type == "box") {
    answer.update(Deliver(call, type, sold, 1));
  } else {
    if (type == "coins") Give(call, call.user, "coins", int(Number(sold, "no_of_coins")));
    for (const Json& rule : sold.value("rules", Json::array()))
      Give(call, call.user, Text(rule, "typ"), int(Number(rule, "cnt")), Text(rule, "pm_id"));
    RecordSale(call, sold, 1);
  }
  call.db.Run("insert into receipt values (?, ?, ?)", {order, call.user, JsonText(answer)});
  return answer;
}

}  // namespace

const Json& VerifySignedBody(const ServerCall& call, const QString& secret) {
  const auto receipt = call.body.find("data");
  if (receipt == call.body.end() || !receipt->is_object() ||
      SignReceipt(JsonText(*receipt), secret) != Text(call.body, "signature").toLatin1()) {
    Refuse("This receipt isn't valid.");
  }
  return *receipt;
}

const Json& CheckReceipt(const ServerCall& call, const QString& secret) {
  const Json& receipt = VerifySignedBody(call, secret);
  // The user may have paid as a guest and then signed in to this account, so receipts of guest accounts that
  // were merged into it are accepted, too.
  const bool isJoined = call.db.Number("select count(*) from user where id = ? and joined = ?",
                                       {Text(receipt, "accountId"), call.user});
  if (!isJoined) call.RequireSelf(Text(receipt, "accountId"));
  return receipt;
}

void AddPurchases(Calls& calls) {
  calls.db.CreateTables(R"(
    create table if not exists hold (user integer, item text, until integer, primary key (user, item));
    create table if not exists receipt (order_id text primary key, user integer, answer text);
    create table if not exists purchase_report (user integer, time integer, order_id text, error text);
  )");
  calls.db.IncludeInMerge({"receipt"});
  calls.db.ExcludeFromMerge({"hold", "purchase_report"});
  calls.Get("{remoteConfigURLForStaging}/v3/appBundle", [](ServerCall& call) -> Reply {
    return call.db.Rows(
        "select item_id, item_name, 'cash' as price_type, price, app_bundle, product_type from product");
  });
  calls.Post("{remoteConfigURLForIAPReserve}", ReserveItem);
  calls.Delete("{remoteConfigURLForIAPReserve}", [](ServerCall& call) -> Reply {
    call.db.Run("delete from hold where user = ? and item = ?",
                {call.user, Text(call.Attributes(), "item_id")});
    return {};
  });
  calls.Put("{remoteConfigURLForIAPReserve}", [](ServerCall& call) -> Reply {
    const Json& report = call.Attributes();
    call.db.Run("insert into purchase_report values (?, ?, ?, ?)",
                {call.user, call.now, Text(report, "order_id"),
                 Text(report.value("extra_data", Json::object()), "error")});
    return {};
  });
  calls.Post("{remoteConfigURLForIAPPurchase}/purchase",
             [secret = calls.secret](ServerCall& call) { return BuyWithMoney(call, secret); });
}
