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
This game is for everyone who loves collecting. Be kind: anyone who insults or cheats others can lose access to the chat or their account.

<b>Cards, packs and coins</b>
They exist only in this game. You can collect, trade and use them here, but they have no cash value and can't be cashed out.

<b>Luck</b>
What's in a pack is decided by chance when you get it. The store shows what each pack can contain.

<b>Trades and auctions</b>
Once both sides accept a trade, it's final. So double-check before you tap.

<b>Your account</b>
Keep your password to yourself. You can deactivate or delete your account in the settings at any time.

<b>The league</b>
All teams and players are fictional. Any resemblance to real ones is purely coincidental."
    }
  }
}
