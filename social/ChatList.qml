import Social

ChatListBase { clip: true }
