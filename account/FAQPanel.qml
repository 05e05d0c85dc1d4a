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
        { question: "How do I get new cards?", answer: "Open packs from the store, trade for them, or win them in games. And check the home screen for free packs." },
        { question: "What are coins for?", answer: "Spend them on packs, boxes and game entries. You get some every day, and more for quests and achievements." },
        { question: "I'm playing as a guest. Are my cards safe?", answer: "Only as long as you have this device. Sign up to use them on any device." },
        { question: "I forgot my password.", answer: "On the sign-in screen, tap FORGOT PASSWORD? and enter your email address. We'll send you a new one." },
        { question: "How do I trade?", answer: "Open the trade screen, pick the cards you want and the ones you'll give up, and send your offer. Cards in your vault are never offered." },
        { question: "How do I show off a card?", answer: "Open it in your album and tap the star. It's the first thing people see on your profile." },
        { question: "Someone is bothering me. What can I do?", answer: "Find them in SOCIAL under PLAYERS, swipe their row left, and tap BLOCK. They can't message you, follow you or offer you trades until you unblock them in the settings." },
        { question: "Can I come back after deactivating my account?", answer: "Yes. Sign in again, and everything is just as you left it. Deleted accounts can't be restored." }
      ]
      FAQCellItem {
        required property var modelData
        question: modelData.question
        answer: modelData.answer
      }
    }
  }
}
