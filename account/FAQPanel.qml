pragma ComponentBehavior: Bound
import QtQuick
import Account
import Shell
import Ui

BaseView {
  Page {
    title: "QUESTIONS"
    Repeater {
      model: [
        { question: "How do I get new cards?", answer: "Open packs from the store, trade with others, or win them in the games. A free pack waits for you regularly on the home screen." },
        { question: "What are coins for?", answer: "They buy packs, boxes and places in games. You get some every day, and more for quests and achievements." },
        { question: "I play as a guest. Are my cards safe?", answer: "They stay on this device. Sign up, and you find them on every device on which you sign in." },
        { question: "I forgot my password.", answer: "On the sign-in form, tap FORGOT PASSWORD? and enter your e-mail address. We send you a new one." },
        { question: "How do I trade?", answer: "Open the trade screen, choose what you want and what you give for it, and send your offer. Cards in your vault are never offered." },
        { question: "How do I put a card on show?", answer: "Open it in your album and tap the star. Everybody who visits your profile sees it first." },
        { question: "Somebody bothers me.", answer: "Find him in SOCIAL under PLAYERS, pull his row to the left, and tap BLOCK. He can't write to you, follow you or offer you trades until you unblock him in the settings." },
        { question: "Can I come back after I deactivated my account?", answer: "Yes. Sign in again, and all is as you left it. A deleted account can't be brought back." }
      ]
      FAQCellItem {
        required property var modelData
        question: modelData.question
        answer: modelData.answer
      }
    }
  }
}
