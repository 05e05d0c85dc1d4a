import Collection

CardGrid { hint: "Search your cards"; emptyText: "No cards here yet." }
