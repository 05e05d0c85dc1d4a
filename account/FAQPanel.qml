pragma ComponentBehavior: Bound
import QtQuick
import Account
import Shell
import Ui

BaseView {
  Page {
    title: "FAQ"
    Repeater {
      model: [
        { question: "How do I get new cards?", answer: "Open packs from the store, make trades, or win cards in games. And don't miss the free packs on the home screen." },
        { question: "What are coins for?", answer: "Spend them on packs, boxes and entry fees. You'll get some every day, plus more from quests and achievements." },
        { question: "I'm playing as a guest. Are my cards safe?", answer: "Yes, but guests have no login. If you sign up, you can sign out and come back to your cards anytime." },
        { question: "What do I need an account for?", answer: "You need one to offer trades, and for auctions, contests, mini games, the Mystery Box, SOCIAL, your vault and your showcase. Signing up is free, and you'll keep everything you have." },
        { question: "I forgot my password.", answer: "On the sign-in screen, tap FORGOT PASSWORD? and enter your email. We'll send you a new password." },
        { question: "How do I trade?", answer: "Open the trade screen, pick the cards you want and the ones you'll give up, and send your offer. Cards in your vault are off the table. And watch the multiplier: collectors count a 2X card as four regular ones." },
        { question: "How do I show off a card?", answer: "Open it in your album and tap the star to put it front and center on your profile." },
        { question: "Someone is bothering me. What can I do?", answer: "Find them in SOCIAL under PLAYERS, swipe left on them, and tap BLOCK. They can't message you, follow you or offer you trades unless you unblock them in Settings." },
        { question: "Can I come back after deactivating my account?", answer: "Yes. Sign back in, and pick up where you left off. Deleted accounts can't be restored." }
      ]
      FAQCellItem {
        required property var modelData
        question: modelData.question
        answer: modelData.answer
      }
    }
  }
}
