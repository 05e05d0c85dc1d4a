import Store

StoreDealItem {}
