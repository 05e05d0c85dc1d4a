import Store

StoreCoinsItem {}
