import Collection

CommonFilterAndSort {}
