import QtQuick
import Account
import Ui

TermsOfUseView {
  id: view
  Page {
    title: "TERMS OF USE"
    SettingsRow { caption: "PRIVACY POLICY"; icon: "eye"; onClicked: view.OnPrivacyAction() }
    LongText {
      text: "<b>Playing</b>
The game is for everybody who enjoys collecting. Be kind to those you meet: whoever insults or cheats others can lose the chat or the account.

<b>Cards, packs and coins</b>
They exist in this game only. You can collect, trade and use them here; they have no value in money and can't be paid out.

<b>Luck</b>
What is in a pack is decided by chance when you open it. The store tells what a pack can hold.

<b>Trades and auctions</b>
A trade that both sides have accepted is done and can't be taken back. So look twice before you tap.

<b>Your account</b>
Keep your password to yourself. You can deactivate or delete your account at any time in the settings.

<b>The league</b>
All teams and players are made up. Any likeness is chance."
    }
  }
}
