import Collection

CardGrid { hint: "Search your cards"; emptyText: "You have no such cards yet." }
