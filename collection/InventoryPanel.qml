import Collection

InventoryPackView {}
